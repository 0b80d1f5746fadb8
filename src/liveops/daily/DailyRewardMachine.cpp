/*
 * Shows the streak as a week of cells, with one claim a day.
 */
#include "liveops/daily/DailyRewardMachine.h"

#include "liveops/daily/DailyRewardController.h"

namespace LiveOps {

void DailyRewardMachine::Initialize(DailyRewardController& controller) {
  ADailyRewardMachine::Initialize(controller);
  claimButton->onClick.Add(this, [this] { OnClaimGift(TodayDayNumber, Controller->Now().Ticks()); });
}

void DailyRewardMachine::UpdateView() {
  // Nine days before give cell 2, the third of the second week.
  TodayDayNumber = Controller->Data().DaysBefore(Controller->Now()) % DaysOfWeek;
  ShowCells(TodayDayNumber + IsClaimedToday());
  claimButton->Object().SetActive(!IsClaimedToday());
  alreadyClaimedText->SetActive(IsClaimedToday());
}

void DailyRewardMachine::OnClaimGift(int rewardId, std::int64_t ticks) {
  // The claim button and today's cell both lead here; whichever comes second pays nothing.
  if (IsClaimedToday()) return;
  Pay(rewardId, ticks, true);
  UpdateView();
}

}  // namespace LiveOps
