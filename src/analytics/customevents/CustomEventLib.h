/*
 * Keeps one record of play counts and answers the figures that the rules ask for. Session, game
 * and playtime figures come from the record, while the two ratios and the revenue are passed
 * through from a data provider. The record lives in memory: changes made through Data or SetData
 * reach storage only with Save. The rules come from the remote configuration and are held apart
 * from the record, so either can be replaced without the other.
 */
#pragma once

#include <memory>

#include "analytics/customevents/Data.h"
#include "analytics/customevents/Rules.h"
#include "analytics/trackers/FocusedTime.h"
#include "engine/flow/Task.h"
#include "framework/Module.h"

namespace Analytics {
class IAppsFlyerManager;
class IFacebookManager;
}  // namespace Analytics
namespace Quillon {
class IEventManager;
class IFirebaseAnalytics;
class IRemoteConfig;
}  // namespace Quillon

namespace Quillon::CustomEvents {

// Counts how much the player plays, and sends the conversion events that remote rules define over those
// counts: each once an installation, straight to the three services, past sampling and the group filter.
class CustomEventLib final : public Module<CustomEventLib>,
                             public ICustomEventLib,
                             public ICustomEventLibIosMig {
 public:
  static constexpr const char* RemoteConfigKey = "custom_events_config";
  static constexpr const char* VersionPrefs = "custom_event_lib_version";
  static constexpr const char* DataId = "custom_event_lib_data";
  static constexpr int CurrentVersion = 1;
  static constexpr int CheckTriggersIntervalSeconds = 60;
  static constexpr std::size_t RuleNameMaxLength = 40;

  // Only the data provider may be null; the services come as references. Without a provider the
  // three advertising figures read 0.
  void Initialize(IRemoteConfig& remoteConfig, std::shared_ptr<ICustomEventLibDataProvider> dataProvider,
                  IEventManager& eventManager, IFirebaseAnalytics& firebaseAnalytics,
                  Analytics::IFacebookManager& facebookManager,
                  Analytics::IAppsFlyerManager& appsFlyerManager);

  // --- counts ---
  int NumDaysSinceInstallation() const override;
  std::int64_t TotalDailySessions() const override { return _data.CountOf(CustomEventTrigger::DailySession); }
  // Whole minutes only: 119 seconds give 1, and the remaining 59 stay in the count for later.
  std::int64_t TotalMinutesPlayed() const override {
    return _data.CountOf(CustomEventTrigger::SecondsPlayed) / 60;
  }
  std::int64_t NumSessionsPlayedSinceInstallation() const override {
    return _data.CountOf(CustomEventTrigger::StartSession);
  }
  std::int64_t TotalStartGame() const override { return _data.CountOf(CustomEventTrigger::StartGame); }
  std::int64_t TotalEndGame() const override { return _data.CountOf(CustomEventTrigger::EndGame); }
  // A missing provider looks like a ratio of 0. That fails a rule with a minimum above 0, but
  // meets one that has only an upper bound.
  float InterstitialRatio() const override { return _dataProvider ? _dataProvider->InterstitialRatio() : 0; }
  float AllAdsRatio() const override { return _dataProvider ? _dataProvider->AllAdsRatio() : 0; }
  std::int64_t CumulativeLtv() const override { return _dataProvider ? _dataProvider->CumulativeLtv() : 0; }
  void IncreaseEvent(CustomEventTrigger trigger, std::int64_t amount,
                     bool checkEvents) override;  // and saves
  // Takes seconds, the unit the record keeps; minutes have to be multiplied by 60 first.
  void IncreasePlaytime(int seconds) { Count(CustomEventTrigger::SecondsPlayed, seconds); }

  // --- events ---
  const RemoteConfiguration& Config() const { return _config; }  // without the rules that have held
  void CheckTriggers();
  bool AreFrameworksReady() const;
  void SendEvent(const std::string& eventName, float revenueInMicros, const std::string& currency);
  // A name that is too long is cut to 39, not to 40: records hold such names.
  static std::string ValidateConditionName(const std::string& name);

  // --- the saved record ---
  CustomEvents::Data& Data() override { return _data; }
  // Replaces the whole record in memory. A reference obtained earlier from Data() stays valid and
  // then shows the new contents.
  void SetData(CustomEvents::Data data) { _data = std::move(data); }
  void Save() override { SaveData(_data); }
  static std::optional<CustomEvents::Data> LoadData();  // repaired where it can be
  static void SaveData(const CustomEvents::Data& data);
  static void ClearData();
  static bool HasCustomEventsData();
  static std::optional<int> GetStoredVersion();

  void Update() override;
  void OnApplicationQuit() override;

 private:
  Engine::Task<void> ApplyConfigAsync();
  void RegisterStartSession();
  void RegisterStartGame();
  void CountNewDay();
  void Count(CustomEventTrigger trigger, std::int64_t amount);
  Engine::Routine CheckTriggersLoop();
  void ClearTriggeredConditions();
  bool QueueRulesThatHold();
  void SendAwaitingEvents();
  void PrintEventsCounters();
  void PrintConditions();

  // Before a saved record is put in, this is a new one, so TotalDailySessions already answers 1.
  CustomEvents::Data _data;
  RemoteConfiguration _config;
  Analytics::FocusedTime _playtime;
  std::string _log;  // written out by the next check
  bool _initialized = false;

  IRemoteConfig* _remoteConfig = nullptr;
  std::shared_ptr<ICustomEventLibDataProvider> _dataProvider;
  // These raw pointers own nothing, so the services must outlive their use here; the data provider
  // is shared and is kept alive by this module.
  IFirebaseAnalytics* _firebaseAnalytics = nullptr;
  Analytics::IFacebookManager* _facebookManager = nullptr;
  Analytics::IAppsFlyerManager* _appsFlyerManager = nullptr;
};

}  // namespace Quillon::CustomEvents
