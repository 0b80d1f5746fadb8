/*
 * Runs the weekly gem challenge, from activation through collecting and claiming to the report of
 * its end. Activation resets the saved record and marks it as owing a report; collected gems raise
 * one running total, from which the state of all three chests is worked out on demand. A full
 * chest blocks further gems until it is claimed, and claiming the last one completes the period.
 * Buttons, main panel and notch keep no truth of their own: they are refreshed from the record
 * after a change.
 */
#include "liveops/gems/GemChallengeController.h"

#include <algorithm>

#include "analytics/events/AnalyticStrings.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/gems/GemChallengeHomeButton.h"
#include "liveops/gems/GemChallengeProgressNotch.h"
#include "liveops/gems/GemChallengeRewardManager.h"
#include "liveops/gems/GemChallengeViewMain.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/collectables/CollectablesManager.h"
#include "metagame/time/AppTime.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

using Analytics::AnalyticStrings;
using Metagame::CollectablesManager;
using Metagame::DataManager;

namespace {

// The first levels of a period are sure to show gems.
constexpr int GenerousLevels = 3, GenerousGems = 2;

ChallengeReporter GemReport() {
  return {AnalyticStrings::GEM_STATE, AnalyticStrings::GEM_NAME};
}

}  // namespace

// --- the period ---

void GemChallengeController::Initialise(Screens::ButtonScreenManager* home,
                                        Screens::ButtonScreenManager* results) {
  // A repeated call must stop here, or the notch would be added and the days and levels followed
  // twice.
  if (Initialised) return;
  BaseChallengeController::Initialise(home, results);
  Screens::LoomwickView::Get()->AddNotchToBoosterPanel<GemChallengeProgressNotch>(progressNotchPrefab, *this);
  // Fired after the notch is added, so that a notch which has subscribed by then gets its first
  // update.
  OnEventInitialise();
  GemReport().SetStateOfNewcomer();
  FollowDays();
  FollowLevels(*this);
}

void GemChallengeController::UpdateDateData() {
  // The window comes first, because the update below decides by whether the period is active.
  ApplyWeeklyWindow(GetCastProperties().DateHandler());
  UpdateEventData();
}

void GemChallengeController::UpdateEventData() {
  // Out of the period with nothing left to report, the panels close. If a report is still due they
  // are left alone, and the button stays on so that the player can reach it.
  if (!IsEventPeriodActive() && !Data().isExpired) {
    LogEvent("failed to update data because " + GetChallengeName() + " remaining time is less than 0");
    CloseAllPanels(false);
  } else if (IsEventPeriodActive() && IsVisible()) {
    // An open panel is not refreshed under the player's eyes, so views and buttons stay as they
    // are too.
    return LogEvent("failed to update data because " + GetChallengeName() + " is on screen");
  }
  UpdateView(true, false);
  const bool collecting = IsEventPeriodActive() && !Data().firstTimeShowing && !Data().isCompleted;
  collecting || MustReportEnd() ? EnableButtonsOnScreen() : DisableButtonsOnScreen();
}

// An end that is due goes before a new activation, since activating resets the record and the old
// period's result would be lost.
Presentation::IPopup* GemChallengeController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  CatchUpWithCalendar();
  if (MustReportEnd()) return GetEndedPanel();
  if (!CanActivatorBeShown()) return nullptr;
  LogEvent("will now show activator of " + GetChallengeName());
  return GetActivatorPanel();
}

// The order of the checks is the order of precedence: a due end, a period that is over, a full
// chest, and only then a panel. A tap on a full chest claims it without opening the main panel.
void GemChallengeController::OnShowButtonClick() {
  if (MustReportEnd()) return ShowEndedPanel();
  if (!IsEventPeriodActive()) return UpdateDateData();
  if (ShouldShowForGift()) return ClaimReward();
  CanActivatorBeShown() ? ShowActivatorPanel() : ShowMainPanel();
}

std::string GemChallengeController::FindCurrentActivePeriod() const {
  return EventWindow::Weekly(GetCastProperties().DateHandler(), Now(), WeekShift::OnSunday)
      .ActivePeriod(Now(), GetChallengeName());
}

void GemChallengeController::OnActivateChallenge() {
  // Looked up before the record is touched: outside the window this throws, and the saved data
  // stays unchanged.
  const std::string period = FindCurrentActivePeriod();
  // The limit is inclusive, hence the - 1: activated at level index 40 it is 42, so 40, 41 and 42
  // are generous. Collecting counts from an hour ago, which leaves the first gems some slack if
  // the clock moves back a little.
  Data().Activate(DataManager::Get()->GlobalLevelIndex() + GenerousLevels - 1,
                  HomeNow().AddHours(-1).Ticks());
  UpdateView(true, true);
  OnEventReset();
  EnableButtonsOnScreen();

  const ChallengeReporter report = GemReport();
  report.SetPeriod(period);
  report.SetState(AnalyticStrings::ACTIVE);
  report.Start();
}

void GemChallengeController::OnComplete() {
  // Clears the debt of a report, so that the period is not reported a second time as expired.
  Data().isExpired = false;
  Data().SetIsCompleted(true);
  DisableButtonsOnScreen();
  ReportEnd(AnalyticStrings::COMPLETED);
}

void GemChallengeController::OnExpired() {
  // Must precede the check below: if this claims the gold chest, OnComplete reports the period as
  // completed and clears isExpired, and no expiry is reported on top.
  ClaimReward();  // a full chest that was not tapped in time
  if (Data().isExpired) ReportEnd(AnalyticStrings::EXPIRED);
  EndPeriod();
  UpdateDateData();
}

// The result is the highest claimed tier, from 0 for none to 3 for gold; the gems held go along as
// the state and as the extra.
void GemChallengeController::ReportEnd(const std::string& reason) const {
  GemReport().Conclude({.state = TokensHeld(),
                        .result = GetStateFromChests(),
                        .reason = reason,
                        .resultExtra = std::to_string(TokensHeld())});
}

void GemChallengeController::DevelopmentReset() {
  Data().Reset();
  UpdateView(true, true);
  OnEventReset();
}

// --- gems ---

// A full chest takes no more until it is opened.
bool GemChallengeController::HandlesTokens() const {
  return IsEventPeriodActive() && IsUnlocked() && !ShouldShowForGift();
}

Engine::Record<Metagame::Collectable> GemChallengeController::GetCollectable() {
  return CollectablesManager::CollectablesDatabase().gemCollectable;
}

std::vector<Metagame::CollectableGameplayData> GemChallengeController::GetCollectablesGameplayData() {
  if (!HasOnlineTime() || !IsActive()) return {};
  int amount = GetCastProperties().gemsAmountProbability.GetRandomAmount();
  // Raises a poor draw only: in a generous level 0 or 1 becomes 2, while 4 stays 4.
  if (Data().levelToKeepForcingMinimumTokens >= DataManager::Get()->GlobalLevelIndex())
    amount = std::max(amount, GenerousGems);
  return {{.Collectable = GetCollectable(), .AmountToInstantiate = amount}};
}

// A clock that was set back collects nothing.
void GemChallengeController::CollectGems(int amount, bool instant) {
  // Equal ticks pass, so gems picked up at the same moment all count.
  if (IsEventPeriodActive() && HomeNow().Ticks() >= Data().lastTimeTokenCollected)
    IncreaseToken(amount, instant);
}

void GemChallengeController::IncreaseToken(int amount, bool instant) {
  Data().tokensHeld += amount;
  // Gems beyond a full bronze or silver chest are dropped. With shares of 10 and bronze claimed,
  // 18 held plus 5 is cut from 23 to 20, so gold begins at 0. Gold has no successor to protect;
  // its surplus stays in the total and Tiers() clamps it for display.
  if (const auto tier = CurrentTier(); tier && tier->origin != Metagame::AnimationOrigin::GEM_GOLD)
    Data().tokensHeld =
        std::min(TokensHeld(), tier->gemsBefore + tier->chest.requiredGems);  // the next starts empty
  Data().SetLastTimeTokenCollected(HomeNow().Ticks());
  GemReport().SetState(TokensHeld());
  UpdateView(instant, false);
}

// --- chests ---

std::array<GemTier, 3> GemChallengeController::Tiers() const {
  using enum Metagame::AnimationOrigin;
  // The total is split over the chests from the bottom up. With shares of 10, 20 and 30 and 25
  // gems held, the tiers start at 0, 10 and 30 and hold 10, 15 and 0.
  int shares = 0;
  const auto next = [&](const GemChest& chest, Metagame::AnimationOrigin origin, bool& claimed) {
    const int before = std::exchange(shares, shares + chest.requiredGems);
    return GemTier{chest, origin, claimed, before,
                   std::min(std::max(0, TokensHeld() - before), chest.requiredGems)};
  };
  const GemChallengeProperties& gems = GetCastProperties();
  // The calls share the running sum, so their order matters; a braced list is evaluated from left
  // to right. Each tier refers to the chest in the properties and to the flag in the record, and
  // must not outlive them.
  return {next(gems.bronzeChest, GEM_BRONZE, Data().bronzeClaimed),
          next(gems.silverChest, GEM_SILVER, Data().silverClaimed),
          next(gems.goldChest, GEM_GOLD, Data().goldClaimed)};
}

// The tier is a copy, but its references still lead to the record. Empty once all three chests are
// claimed.
std::optional<GemTier> GemChallengeController::CurrentTier() const {
  for (const GemTier& tier : Tiers()) {
    if (!tier.claimed) return tier;
  }
  return std::nullopt;
}

bool GemChallengeController::ShouldShowForGift() const {
  const auto tier = CurrentTier();
  return tier && tier->Missing() <= 0;
}

float GemChallengeController::GetFillAmount() const {
  const auto tier = CurrentTier();
  return tier ? tier->Fill() : 0;
}

// Doubles as the index of the chest being filled: 0 is bronze, 1 silver, 2 gold, and 3 means none
// is left.
int GemChallengeController::GetStateFromChests() const {
  return Data().goldClaimed ? 3 : Data().silverClaimed ? 2 : Data().bronzeClaimed ? 1 : 0;
}

// Reward, claim and completion are all of one frame; only the show takes longer.
void GemChallengeController::ClaimReward() {
  if (ShouldShowForGift()) {
    // Kept in a local, because CurrentTier() moves on to the next chest as soon as this one is
    // marked claimed.
    const GemTier tier = *CurrentTier();
    GemChallengeRewardManager::ShowVisualReward(tier.origin, tier.chest).Detach();
    // The tier is const, but this member is a reference, so the write lands in the saved record.
    tier.claimed = true;
    Data().Save();
    if (!CurrentTier()) OnComplete();
  }
  // Runs without a gift as well; skipping the animation makes even a button with a pending flight
  // redraw.
  UpdateView(true, true);
}

void GemChallengeController::UpdateView(bool instant, bool skipAnimation) {
  for (auto* button : Buttons<GemChallengeHomeButton>()) {
    // Only the button shown after a win may animate; the others are brought up to date at once.
    const bool seenFirst = button == ButtonAfterWin<GemChallengeHomeButton>();
    button->UpdateView(instant || !seenFirst, GetFillAmount(), skipAnimation);
  }
  if (auto* main = dynamic_cast<GemChallengeViewMain*>(GetMainPanel())) main->UpdateMainPanel();
}

}  // namespace LiveOps
