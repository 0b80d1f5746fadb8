/*
 * Supplies the platform's answers to whether a reminder is wanted, and the services they rest on.
 * On iOS the settings are put together from the app's record and the remote configuration, then
 * handed to the day schedule. A popup or dot needs both: a player for whom it is wanted, and a day
 * on which it is due.
 */
#include "ads/reminder/Providers.h"

#include "ads/VipHelper.h"
#include "ads/consent/ConsentManager.h"
#include "ads/tracking/AttManager.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/InstallationInfo.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "platform/bridge/Bridge.h"

namespace Ads::Reminder {

// The app's record is used unchecked, so it must be available before this is called.
Services Services::OfThisGame() {
  const auto* app = Quillon::AppDeclinationManager::AppDeclination();
  return {.attManager = &AttManager::Instance(),
          .remoteConfig = &Quillon::RemoteConfig::Instance(),
          .inventory = Quillon::Inventory::Instance(),
          .declination = app,
          .appIcon = app->DefaultIcon(),
          .firstInstallationDateTime =
              Quillon::InstallationInfo::FirstInstallationDateTime().ToLocalTime().Date()};
}

// A bool cannot say that it was left out, so it is taken over as it is, but an empty list can. Own
// days {3, 7} stay with an empty remote list and become {5} with a remote {5}; lists are replaced,
// not merged.
void Settings::Fill(const Settings& other) {
  IsEnabled = other.IsEnabled;
  if (!other.ReminderDaysIndexes.empty()) ReminderDaysIndexes = other.ReminderDaysIndexes;
}

void AndroidProvider::OpenOsSettings() {
  Quillon::Debug::LogWarning("Redirecting to native settings is not available on Android");
}

// The installation date is read from the member, which is declared before _days and so is ready;
// the parameter has been moved from. With no days and _isEnabled false, nothing is due until
// ReadSettings has run.
IosProvider::IosProvider(Services services)
    : _services(std::move(services)), _days(StoreKey, {}, _services.firstInstallationDateTime) {
  _services.remoteConfig->Follow({this, &IosProvider::ReadSettings});
}

void IosProvider::ReadSettings() {
  // Each reading starts from the app's record again, so values of an earlier remote configuration
  // do not linger.
  Settings settings{_services.declination->EnableReminder, _services.declination->ReminderDays};
  if (const auto remote = Quillon::DeserializedRemoteConfigExtensions::Deserialize<Settings>(
          *_services.remoteConfig, Settings::RemoteConfigKey, "REMINDER"))
    settings.Fill(*remote);
  _isEnabled = settings.IsEnabled;
  _days.UpdateDaysReminder(settings.ReminderDaysIndexes);
}

// Either refusal is enough: tracking declined in the system, or no consent for ads. Without an
// inventory only an active VIP status counts as free of ads.
bool IosProvider::IsWanted() const {
  const bool hasRefused = _services.attManager->CurrentAttStatus() == AttStatus::Declined ||
                          !ConsentManager::Instance().Ads().IsConsentGiven();
  const bool isFreeOfAds =
      VipHelper::IsVipActive() ||
      (_services.inventory && Quillon::InventoryAdsExtension::HasNoAdsItem(*_services.inventory));
  return _isEnabled && hasRefused && !isFreeOfAds;
}

void IosProvider::OpenOsSettings() {
  Platform::Bridge::Current().Call("com.quillon.NativeUtility", "OpenAppSettings");
}

std::string IosProvider::GetInfo() const {
  return Engine::Text::Format("Enabled: {0}\nWanted: {1}\nPopups shown: {2}\nReminder day: {3}", _isEnabled,
                              IsWanted(), _days.PopupShownCount(), _days.IsReminderDay());
}

}  // namespace Ads::Reminder
