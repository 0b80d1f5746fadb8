/*
 * Shared half of the daily gift views: it wires the cells to the claim, draws their states, pays
 * out and counts down to the next gift. A concrete machine decides how many cells are claimed and
 * passes that to ShowCells, which also refreshes the controller's buttons. Initialize has to run
 * first, since the other steps read the record through Controller.
 */
#include "liveops/daily/ADailyRewardMachine.h"

#include "engine/values/Format.h"
#include "liveops/daily/DailyRewardController.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void ADailyRewardMachine::Initialize(DailyRewardController& controller) {
  Controller = controller;
  for (int id = 0; const auto& cell : dailyRewardContents) {
    cell->RewardId = id;
    // The id is captured by value; by reference, each cell would report a counter that has moved
    // on.
    cell->ClaimAction = {this, [this, id](std::int64_t ticks) { OnClaimGift(id, ticks); }};
    cell->NoRewardedAvailableAction = {&controller, &DailyRewardController::OnNoRewarded};
    ++id;
  }
}

bool ADailyRewardMachine::IsClaimedToday() const {
  return Controller->IsClaimedToday();
}

void ADailyRewardMachine::ShowCells(int claimed) {
  using enum DailyRewardState;
  // Counted without today, so the week doesn't turn on its last claim. Nine days before give 9 / 7
  // * 7 + 1 = 8, and the cells start at day 8.
  const int firstDay = Controller->Data().DaysBefore(Controller->Now()) / DaysOfWeek * DaysOfWeek + 1;
  for (const auto& cell : dailyRewardContents) {
    const int id = cell->RewardId;
    const DailyRewardState state = id < claimed                         ? Claimed
                                   : id == claimed && !IsClaimedToday() ? Highlight
                                                                        : Inactive;
    cell->Setup(firstDay + id, Controller->GetCastProperties().GetDayStreakReward(id), state);
  }
  nextRewardHolder->SetActive(IsClaimedToday());
  Controller->UpdateButtonsView(TodayDayNumber);
}

void ADailyRewardMachine::Pay(int rewardId, std::int64_t ticks, bool completesToday) {
  Controller->GrantRewards(Controller->GetCastProperties().GetDayStreakReward(rewardId));
  Controller->Data().Claim(Engine::DateTime(ticks), completesToday);
  Presentation::LwkAudioManager::Get()->ClaimDailyGift();
  Metagame::LoomwickEventsManager::Get()->OnClaimDailyGift(this);
}

void ADailyRewardMachine::Update() {
  if (!Controller || !mainPanel->IsOnScreen() || !IsClaimedToday()) return;
  // Time until the midnight after the last claim: claimed at 10:00 and seen at 21:30, it is 2h
  // 30m. A negative rest is shown as zero.
  const Engine::TimeSpan left =
      Controller->Data().LastClaim().Date() - Controller->Now() + Engine::TimeSpan::FromDays(1);
  actualTimeText->text = GetDateFormat(std::max(left, Engine::TimeSpan()));
}

std::string ADailyRewardMachine::GetDateFormat(Engine::TimeSpan time) {
  using Engine::Text::Format;
  if (time.Days() > 0) return Format("{0}d {1}h", time.Days(), time.Hours());
  if (time.Hours() > 0) return Format("{0}h {1}m", time.Hours(), time.Minutes());
  return Format("{0}m {1}s", time.Minutes(), time.Seconds());
}

}  // namespace LiveOps
