#include "metagame/welcomeback/WelcomeBackBonusController.h"

#include <algorithm>

#include "analytics/Analytics.h"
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

Engine::Task<void> WelcomeBackBonusController::LoadWhenTheTimeIsKnown() {
  if (!_config) co_return;
  co_await Engine::Until([] { return AppTime::Get().Initialized() && AppTime::Get().IsSettled(); },
                         _end.Token());
  Load();
  _initialized = true;
}

void WelcomeBackBonusController::Load() {
  const Engine::DateTime now = AppTime::Get().CurrentHomeTime();
  const auto saved = SavedRecords::Read<WelcomeBackSaveData>(SaveKey);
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
  if (Engine::DateTime(_data.LastActiveDateTicks).Date() >= now.Date()) return;
  // Beyond the days that are needed the last activity stays, so that the absence before this start counts.
  if (++_data.TotalActiveDaysBeforeInactivity <= Rules().activeDaysBeforeInactivity) {
    _data.LastActiveDateTicks = now.Ticks();
  }
}

Engine::Task<void> WelcomeBackBonusController::CheckWhenLoaded(int currentLevel) {
  if (!_config) co_return;
  co_await Engine::Until([this] { return _initialized; }, _end.Token());
  if (!Rules().enabled) co_return;

  const bool isSure = AppTime::Get().OnlineTimeConnected();
  const std::int64_t now = AppTime::Get().CurrentHomeTime().Ticks();
  if (_data.TotalActiveDaysBeforeInactivity >= Rules().activeDaysBeforeInactivity) {
    const TimeSpan absence = TimeSpan::FromHours(Rules().inactivityThresholdInHours);
    const TimeSpan pause =
        TimeSpan::FromDays(Rules().claimBonusEveryXDays) - TimeSpan(now - _data.LastClaimDateTicks);
    if (TimeSpan(now - _data.LastActiveDateTicks) >= absence && pause <= TimeSpan::Zero()) {
      if (!isSure) {  // the device's clock alone says so
        co_await Engine::Until([] { return AppTime::Get().OnlineTimeConnected(); }, _end.Token());
        Load();
        co_return co_await CheckWhenLoaded(DataManager::Get()->GlobalLevelIndex());
      }
      Claim(currentLevel);
    } else if (const auto notifications = LwkNotificationsManager::Get()) {
      // This visit has begun the absence anew.
      notifications->ScheduleCustomNotification(LocalNotificationLocalizationKey, NotificationId,
                                                std::max(absence, pause));
    }
  }
  _data.LastActiveDateTicks = isSure ? now : std::max(now, _data.LastActiveDateTicks);
  SavedRecords::Write(SaveKey, _data);
}

void WelcomeBackBonusController::Claim(int currentLevel) {
  for (const WelcomeBackBonusReward& part : _config->welcomeBackBonusRewards)
    InventoryManager::Current()->Grant(part.reward);
  SendMyselfToPopup();
  _data.LastClaimDateTicks = AppTime::Get().CurrentHomeTime().Ticks();
  _data.LastClaimLevel = currentLevel;
  _data.TotalActiveDaysBeforeInactivity = 1;
  Analytics::Analytics::SendWelcomeBackClaimEvent(++_data.TotalClaims);
  if (Rules().setUserEngagementAfterClaiming) _setUserEngagement(Rules().userEngagementAfterClaiming);
}

void WelcomeBackBonusController::UpdateUserEngagement(int currentLevel) {
  if (!_config || !Rules().enabled || !Rules().setUserEngagementAfterClaiming || _data.TotalClaims < 1)
    return;
  const bool lasts = currentLevel - _data.LastClaimLevel < Rules().keepUserEngagementForXLevels;
  _setUserEngagement(lasts ? Rules().userEngagementAfterClaiming : "");
}

void WelcomeBackBonusController::SendMyselfToPopup() {
  PopupManager::Instance().AddPopupHandler(this);
}

void WelcomeBackBonusController::RemoveMyselfFromPopup() {
  PopupManager::Instance().RemovePopupHandler(this);
}

Presentation::IPopup* WelcomeBackBonusController::HandlePopupToShow() {
  return &Engine::Instantiate<Presentation::IPopup>(_config->panelPrefab);
}

}  // namespace Metagame
