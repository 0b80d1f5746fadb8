/*
 * Shows how far the tier streak has come and how long its gift lasts. OnCreate fetches the rule
 * and the timer, EnablePanel draws the state through Setup and opens, and the timer then keeps the
 * texts current until Close unsubscribes. When the time runs out, Setup draws everything anew.
 */
#include "screens/streak/WinningStreakTierInfoPanel.h"

#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/TestDevice.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/CountdownText.h"
#include "screens/streak/WinningStreakTierInfoDebug.h"

namespace Screens {

namespace {

// Gives the two largest units at most: 3725 seconds become 1h 2m, 125 become 2m 5s and 40 become
// 40s.
std::string WithPlainUnits(Engine::TimeSpan time) {
  using Engine::Text::Format;
  if (time.Hours() > 0) return Format("{0}h {1}m", time.Hours(), time.Minutes());
  return time.Minutes() > 0 ? Format("{0}m {1}s", time.Minutes(), time.Seconds())
                            : Format("{0}s", time.Seconds());
}

}  // namespace

void WinningStreakTierInfoPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  _rule = StreakQueries::TierRule();
  // Without a rule the panel stays inert, because EnablePanel refuses to open it.
  if (!_rule) {
    return Quillon::Debug::LogError(
        "WinningStreakTierInfoPanel: WinningStreakBehaviour is not WinningStreakTierAndTimeBehaviour");
  }
  _timer = Metagame::DataManager::Get()->GetUnlimitedTimerOf(Metagame::ConstantsLWK::WINNING_STREAK_KEY);
  closeButton->onClick.Add(this, &WinningStreakTierInfoPanel::Close);
  // Comes after the lookups above, because the rule and the timer are dereferenced here.
  if (debugPrefab && Quillon::TestDevice::Instance().IsEnabled())
    Engine::Instantiate<WinningStreakTierInfoDebug>(debugPrefab, container)
        .Initialize(*closeButton, *_timer, *_rule);
}

void WinningStreakTierInfoPanel::EnablePanel() {
  if (!_rule) return;
  Setup();
  ShowPanel();
}

void WinningStreakTierInfoPanel::Setup() {
  const int tiers = _rule->GetTierCompleted();
  const bool completed = tiers >= _rule->MaxStreak;
  completedView->SetActive(completed);
  inProgressView->SetActive(!completed);
  activeBoostersView->SetActive(!completed);
  activeBoosterRunning->SetActive(_timer->IsRunning());
  noActiveBooster->SetActive(!_timer->IsRunning());
  // Setup runs again from OnTimeOver while the panel is open, so these subscriptions are reached
  // more than once before Close.
  _timer->onTimeRemainingUpdate.AddOnce(this, &WinningStreakTierInfoPanel::ShowTime);
  _timer->onTimerComplete.AddOnce(this, &WinningStreakTierInfoPanel::OnTimeOver);
  ShowTime(_timer->TimeRemaining());
  // The countdowns are set by now, and the completed view needs one; the description, crowns and
  // bar belong to the view that is hidden.
  if (completed) return;

  descriptionTMP->UpdateParameters({std::to_string(_rule->GetLevelsToUnlock(tiers))}, true);
  progress.ShowCrowns(*_rule, tiers, _rule->GetCurrentWinningStreak());
  progress.ShowBar(*_rule);
}

void WinningStreakTierInfoPanel::ShowTime(Engine::TimeSpan left) {
  using namespace Brisoka::Localization::Helpers;
  timeRemainingTMP->SetText(WithPlainUnits(left));
  activeBoosterTimeRemainingTMP->SetText(CountdownText::Of(left, CountdownStyle::HoursToSeconds));
}

void WinningStreakTierInfoPanel::Close() {
  _timer->onTimeRemainingUpdate.Remove(this, &WinningStreakTierInfoPanel::ShowTime);
  _timer->onTimerComplete.Remove(this, &WinningStreakTierInfoPanel::OnTimeOver);
  HidePanel();
}

}  // namespace Screens
