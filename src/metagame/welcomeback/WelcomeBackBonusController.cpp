/*
 * Decides when a returning player is due a gift, pays it and plans a reminder. FollowVisits waits
 * for the clock, loads the saved visits and then watches for later visits to a game left open.
 * CheckWhenLoaded waits for that first Load and weighs the active days, the absence and the pause
 * since the last claim. A due gift goes to PopupManager; HandlePopupToShow makes its popup, and
 * OnPopupShown leads to Claim and SaveVisit. They share _data, and the token of _end stops their
 * waits.
 */
#include "metagame/welcomeback/WelcomeBackBonusController.h"

#include <algorithm>

#include "analytics/Analytics.h"
#include "engine/base/Application.h"
#include "engine/flow/Waits.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/notifications/LwkNotificationsManager.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"
#include "presentation/shared/IPopup.h"

namespace Metagame {
namespace {

using Engine::TimeSpan;

bool IsDate(std::int64_t ticks) {
  return ticks >= 0 && ticks <= Engine::DateTime::MaxValue().Ticks();
}

}  // namespace

WelcomeBackBonusController::WelcomeBackBonusController(Engine::Record<WelcomeBackBonusConfiguration> config,
                                                       Engine::Callback<const std::string&> setUserEngagement)
    : _config(std::move(config)), _setUserEngagement(std::move(setUserEngagement)) {}

const WelcomeBackBonusData& WelcomeBackBonusController::Rules() const {
  return _config->welcomeBackBonusData;
}

Engine::Task<void> WelcomeBackBonusController::FollowVisits() {
  if (!_config) co_return;
  co_await Engine::Until([] { return AppTime::Get().Initialized() && AppTime::Get().IsSettled(); },
                         _end.Token());
  Load();
  _initialized = true;
  // Counted from the initial 0, the whole life so far could pass for a break.
  _lastSeen = AppTime::Get().SecondsLived();
  while (true) {
    co_await Engine::Until([this] { return HasComeBack(); }, _end.Token());
    Load();
    ShowWelcomeBackBonus();
  }
}

// The game may stay open for weeks: who comes back to it on a later day counts as one who starts it.
bool WelcomeBackBonusController::HasComeBack() {
  constexpr double LongestBreak = 4 * 3600;  // an evening across midnight is one visit
  if (!Engine::Application::Current().HasFocus()) return false;
  const double now = AppTime::Get().SecondsLived();
  // Each call with focus moves _lastSeen on, so the difference grows only over a gap in such
  // calls. Without focus the return above leaves it alone, and the time away adds up.
  if (now - std::exchange(_lastSeen, now) < LongestBreak) return false;
  return Engine::DateTime(_data.LastActiveDateTicks).Date() < AppTime::Get().CurrentHomeTime().Date();
}

void WelcomeBackBonusController::Load() {
  const Engine::DateTime now = AppTime::Get().CurrentHomeTime();
  const auto saved = SavedRecords::Read<WelcomeBackSaveData>(SaveKey);
  // Ticks outside the range of a date count like a missing record: the player starts anew.
  if (!saved || !IsDate(saved->LastActiveDateTicks) || !IsDate(saved->LastClaimDateTicks)) {
    _data = {.LastActiveDateTicks = now.Ticks()};
    SavedRecords::Write(SaveKey, _data);
    return;
  }
  _data = *saved;
  if (AppTime::Get().OnlineTimeConnected()) {  // moments still to come are from a clock that was wrong
    _data.LastActiveDateTicks = std::min(_data.LastActiveDateTicks, now.Ticks());
    _data.LastClaimDateTicks = std::min(_data.LastClaimDateTicks, now.Ticks());
  }
  // A day counts once, however often the game is started on it.
  if (Engine::DateTime(_data.LastActiveDateTicks).Date() >= now.Date()) return;
  // Beyond the days that are needed the last activity stays, so that the absence before this visit counts.
  if (++_data.TotalActiveDaysBeforeInactivity <= Rules().activeDaysBeforeInactivity) {
    // With 3 days needed, visits on days 2 and 3 move the date on. One on day 7 makes the count 4
    // and leaves day 3, so 4 days of absence are found.
    _data.LastActiveDateTicks = now.Ticks();
  }
}

Engine::Task<void> WelcomeBackBonusController::CheckWhenLoaded() {
  if (!_config) co_return;
  co_await Engine::Until([this] { return _initialized; }, _end.Token());
  if (!Rules().enabled) co_return;

  if (_data.TotalActiveDaysBeforeInactivity >= Rules().activeDaysBeforeInactivity) {
    const std::int64_t now = AppTime::Get().CurrentHomeTime().Ticks();
    const TimeSpan absence = TimeSpan::FromHours(Rules().inactivityThresholdInHours);
    const TimeSpan pause =
        TimeSpan::FromDays(Rules().claimBonusEveryXDays) - TimeSpan(now - _data.LastClaimDateTicks);
    if (TimeSpan(now - _data.LastActiveDateTicks) >= absence && pause <= TimeSpan::Zero()) {
      // Leaves without SaveVisit, so the saved record still shows the absence if the game ends
      // before the claim.
      if (AppTime::Get().OnlineTimeConnected()) co_return SendMyselfToPopup();
      // The device's clock alone says so.
      co_await Engine::Until([] { return AppTime::Get().OnlineTimeConnected(); }, _end.Token());
      // Goes back to the saved record, so this day isn't counted twice, and lets the online time
      // correct it before everything is checked again.
      Load();
      co_return co_await CheckWhenLoaded();
    }
    if (const auto notifications = LwkNotificationsManager::Get()) {
      // This visit has begun the absence anew.
      notifications->ClearCustomScheduledNotificationWithId(NotificationId);
      // The later of the two limits counts: 2 days after a claim, a pause of 7 days has 5 left,
      // which is more than an absence of 72 hours.
      notifications->ScheduleCustomNotification(LocalNotificationLocalizationKey, NotificationId,
                                                std::max(absence, pause));
    }
  }
  SaveVisit();
}

void WelcomeBackBonusController::SaveVisit() {
  const std::int64_t now = AppTime::Get().CurrentHomeTime().Ticks();
  const bool isSure = AppTime::Get().OnlineTimeConnected();
  // Without online time the saved moment can't move back; with it, a moment too far ahead is put
  // right.
  _data.LastActiveDateTicks = isSure ? now : std::max(now, _data.LastActiveDateTicks);
  SavedRecords::Write(SaveKey, _data);
}

Engine::Task<void> WelcomeBackBonusController::ClaimWhenSeen(int currentLevel) {
  co_await Engine::Until([] { return Engine::Application::Current().HasFocus(); }, _end.Token());
  PopupManager::Instance().RemovePopupHandler(this);
  // Claim changes _data only in memory; the SaveVisit after it writes the claim down.
  Claim(currentLevel);
  SaveVisit();
}

void WelcomeBackBonusController::Claim(int currentLevel) {
  for (const WelcomeBackBonusReward& part : _config->welcomeBackBonusRewards)
    InventoryManager::Current()->Grant(part.reward);
  _data.LastClaimDateTicks = AppTime::Get().CurrentHomeTime().Ticks();
  _data.LastClaimLevel = currentLevel;
  // The day of the claim is the first of the new count.
  _data.TotalActiveDaysBeforeInactivity = 1;
  Analytics::Analytics::SendWelcomeBackClaimEvent(++_data.TotalClaims);
  if (Rules().setUserEngagementAfterClaiming) _setUserEngagement(Rules().userEngagementAfterClaiming);
}

void WelcomeBackBonusController::UpdateUserEngagement(int currentLevel) {
  // Before a first claim LastClaimLevel is no real level to count from.
  if (!_config || !Rules().enabled || !Rules().setUserEngagementAfterClaiming || _data.TotalClaims < 1)
    return;
  // A claim at level 40 with 25 levels to keep lasts up to level 64.
  const bool lasts = currentLevel - _data.LastClaimLevel < Rules().keepUserEngagementForXLevels;
  _setUserEngagement(lasts ? Rules().userEngagementAfterClaiming : "");
}

void WelcomeBackBonusController::SendMyselfToPopup() {
  PopupManager::Instance().RemovePopupHandler(this);  // a gift of an earlier visit may still wait
  PopupManager::Instance().AddPopupHandler(this);
  OnGiftIsDue();
}

Presentation::IPopup* WelcomeBackBonusController::HandlePopupToShow() {
  if (DataManager::Get()->CurrentState() != GameFlowState::Home) return nullptr;
  // Each call that gets this far makes a new popup.
  return &Engine::Instantiate<Presentation::IPopup>(_config->panelPrefab);
}

}  // namespace Metagame
