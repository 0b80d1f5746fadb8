#pragma once

#include "ads/reminder/DaysReminderManager.h"
#include "engine/base/Describe.h"
#include "engine/objects/Ref.h"
#include "framework/storage/IInventory.h"

namespace Quillon {
class IRemoteConfig;
struct AppDeclination;
}  // namespace Quillon

namespace Ads {
class IAttManager;
}

namespace Ads::Reminder {

// All of it outlives the reminder. The inventory may be absent.
struct Services {
  IAttManager* attManager = nullptr;
  Quillon::IRemoteConfig* remoteConfig = nullptr;
  Engine::Ref<Quillon::IInventory> inventory;
  const Quillon::AppDeclination* declination = nullptr;
  std::string appIcon;
  Engine::DateTime firstInstallationDateTime;

  static Services OfThisGame();
};

// The app's record gives the defaults; the remote one lies over them.
struct Settings {
  static constexpr const char* RemoteConfigKey = "PersonalizedAdsReminderData";

  bool IsEnabled = true;
  std::vector<int> ReminderDaysIndexes;

  void Fill(const Settings& other);  // no days: its own stay
};
BOOST_DESCRIBE_STRUCT(Settings, (), (IsEnabled, ReminderDaysIndexes))

class IPlatformProvider {
 public:
  virtual ~IPlatformProvider() = default;

  virtual bool ShouldInstantiatePopup() const = 0;
  virtual bool ShouldShowPopup() const = 0;
  virtual bool ShouldShowIndicator() const = 0;
  virtual void OpenOsSettings() = 0;
  virtual std::string GetInfo() const = 0;
  virtual void NotePopupShown() {}
};

// Android has no switch for tracking that the player could be sent to.
class AndroidProvider final : public IPlatformProvider {
 public:
  bool ShouldInstantiatePopup() const override { return false; }
  bool ShouldShowPopup() const override { return false; }
  bool ShouldShowIndicator() const override { return false; }
  void OpenOsSettings() override;
  std::string GetInfo() const override { return "The Personalized Ads Reminder is unavailable on Android"; }
};

// Reminds those who have refused tracking and still see advertisements, on the scheduled days.
class IosProvider final : public IPlatformProvider, public Engine::Mortal {
 public:
  static constexpr const char* StoreKey = "personalized_ads_reminder";

  explicit IosProvider(Services services);

  bool ShouldInstantiatePopup() const override { return true; }
  bool ShouldShowPopup() const override { return IsWanted() && _days.IsNextScheduledReminderDay(); }
  bool ShouldShowIndicator() const override { return IsWanted() && _days.IsReminderDay(); }
  void OpenOsSettings() override;
  std::string GetInfo() const override;
  void NotePopupShown() override { _days.UpdateData(); }

 private:
  void ReadSettings();
  bool IsWanted() const;

  Services _services;
  DaysReminderManager _days;
  bool _isEnabled = false;
};

}  // namespace Ads::Reminder
