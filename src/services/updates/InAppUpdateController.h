#pragma once

#include <limits>
#include <memory>
#include <optional>

#include "framework/IRemoteConfig.h"
#include "framework/Module.h"
#include "services/updates/IDateTimeProvider.h"
#include "services/updates/IPlatform.h"
#include "services/updates/InAppUpdateStrategy.h"

namespace Quillon::Modules::InAppUpdates {

struct InAppUpdateConfigData {
  bool ShouldInitialize = true;
  std::vector<int> DaysToShow{3, 7, 7};
};
BOOST_DESCRIBE_STRUCT(InAppUpdateConfigData, (), (ShouldInitialize, DaysToShow))

// Asks the store for a newer version at each start, and offers it a few times. What was downloaded is
// installed after the next level.
class InAppUpdateController final : public Module<InAppUpdateController> {
 public:
  static constexpr const char* RemoteConfigKey = "InAppUpdatesConfig";
  static constexpr const char* LastUpdateDetectedDateKey = "InAppUpdates-LastUpdateDetectedDate";
  static constexpr const char* LastCheckedVersionKey = "InAppUpdates-LastCheckedVersion";
  static constexpr int DistractionPriority = std::numeric_limits<int>::max();

  void Initialize(IRemoteConfig& remoteConfig);
  bool UseInternalStatus() const override { return true; }

  IPlatform& StorePlatform() const;              // once it is ready
  std::optional<int> DaysSinceDetected() const;  // whole ones; none while no version is known

  // For testers: the days pass in seconds, and a reminder comes when it is due, not only at the next start.
  void HurryReminders(bool on);
  bool AreRemindersHurried() const { return _hurriedReminders.IsRunning(); }

 private:
  Engine::Task<void> ApplyRemoteConfigAsync();
  void Start(std::vector<int> daysToShow);
  void OnCheckIfUpdateAvailable(bool isAvailable, int newVersion);
  void RemindIfDue();
  Engine::Routine KeepReminding();
  void OnUpdateDownloaded(UpdateState state);
  bool TryCompletePendingUpdate() { return _platform->TryCompletePendingUpdate(); }
  void SaveData(int version);
  void DeleteData();

  IRemoteConfig* _remoteConfig = nullptr;
  std::unique_ptr<IPlatform> _platform;
  InAppUpdateStrategy _inAppUpdateStrategy{std::vector<int>()};
  std::unique_ptr<IDateTimeProvider> _timeProvider = std::make_unique<SystemDateTimeProvider>();
  Engine::RoutineHandle _hurriedReminders;
};

}  // namespace Quillon::Modules::InAppUpdates
