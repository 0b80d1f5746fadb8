/*
 * Counts what the player does and sends a conversion event once when a remotely configured rule
 * first holds. Counters, waiting names and fired names live in `_data`, which is saved, while the
 * rules come from the remote config into `_config`. Game events, sessions and a timed loop all
 * lead to `CheckTriggers`, which moves a rule's name from the configuration to the waiting list.
 * From there it is marked as triggered and sent once Firebase and Facebook are ready.
 */
#include "analytics/customevents/CustomEventLib.h"

#include <algorithm>

#include "analytics/attribution/IAppsFlyerManager.h"
#include "analytics/facebook/IFacebookManager.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "engine/values/Utf16.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/IEventManager.h"
#include "framework/firebase/IFirebaseAnalytics.h"
#include "platform/crashes/CrashReports.h"

namespace Quillon::CustomEvents {

using Engine::DateTime;
using Engine::Preferences;
using Engine::Text::Format;

Engine::Ref<ICustomEventLib> ICustomEventLib::Current() {
  return CustomEventLib::Instance();
}

// --- starting ---

void CustomEventLib::Initialize(IRemoteConfig& remoteConfig,
                                std::shared_ptr<ICustomEventLibDataProvider> dataProvider,
                                IEventManager& eventManager, IFirebaseAnalytics& firebaseAnalytics,
                                Analytics::IFacebookManager& facebookManager,
                                Analytics::IAppsFlyerManager& appsFlyerManager) {
  // Set ahead of the guard below, so a repeated call still swaps the three services but neither
  // reloads the data nor subscribes twice.
  _firebaseAnalytics = &firebaseAnalytics;
  _facebookManager = &facebookManager;
  _appsFlyerManager = &appsFlyerManager;
  if (std::exchange(_initialized, true)) return;
  _remoteConfig = &remoteConfig;
  _dataProvider = std::move(dataProvider);
  // The saved record has to be loaded before anything is counted, because each `IncreaseEvent`
  // saves and would otherwise overwrite it with a fresh one.
  _data = LoadData().value_or(CustomEvents::Data());

  // While the status is below `FetchingError` the rules wait for the fetch event. From that value
  // on they are applied at once, from whatever the remote config can give.
  if (remoteConfig.Status() < RemoteConfigStatus::FetchingError) {
    remoteConfig.OnConfigFetched.Add(this, [this] { ApplyConfigAsync().Detach(); });
  } else {
    ApplyConfigAsync().Detach();
  }
  eventManager.GameRoundFinished.Add(
      this, [this](const std::string&, int) { IncreaseEvent(CustomEventTrigger::EndGame, 1, true); });
  eventManager.GameRoundStarted.Add(this, [this](const std::string&) { RegisterStartGame(); });
  StartRoutine(CheckTriggersLoop());
  Platform::CrashReports::Current().Log("Cel init");
  // Comes last because it counts, saves and checks the rules, which needs the record and the
  // services set above.
  RegisterStartSession();
}

Engine::Task<void> CustomEventLib::ApplyConfigAsync() {
  const auto record = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<RemoteConfiguration>(
      *_remoteConfig, RemoteConfigKey, "CEL");
  // Without a usable record a default configuration takes over.
  _config = record.value_or(RemoteConfiguration{});
  std::erase_if(_config.Conditions, [](const ComposedRule& rule) { return rule.Name.empty(); });  // no event
  for (ComposedRule& rule : _config.Conditions)
    rule.Name = ValidateConditionName(rule.Name);
  Save();
  // Counters may already satisfy the new rules, so they are checked without waiting for the next
  // event.
  CheckTriggers();
}

std::string CustomEventLib::ValidateConditionName(const std::string& name) {
  // Counts UTF-16 units, not bytes. A name at the limit stays whole and a longer one ends up one
  // unit below it: with a limit of 40, 40 units stay 40 and 41 become 39. Fired names are stored
  // in this form, so another cut would make long rules look new and fire again.
  return Engine::Text::Utf16Length(name) <= RuleNameMaxLength
             ? name
             : Engine::Text::LeftUtf16(name, RuleNameMaxLength - 1);
}

// --- counting ---

int CustomEventLib::NumDaysSinceInstallation() const {
  // When the clock reads earlier than the installation, the first day counts as day 0: five daily
  // sessions give 4, and none gives 0 instead of -1.
  const DateTime now = DateTime::UtcNow();
  if (now >= _data.InstalationDate) return (now - _data.InstalationDate).Days();
  // By a clock that was wrong, then or now: what is left to go by are the days on which the game was started.
  return static_cast<int>(std::max<std::int64_t>(0, TotalDailySessions() - 1));
}

void CustomEventLib::RegisterStartSession() {
  // The day is counted first, so the check that follows the session's own count sees both.
  CountNewDay();
  IncreaseEvent(CustomEventTrigger::StartSession, 1, true);
}

// The game may stay open for weeks. An evening across midnight is one day.
void CustomEventLib::RegisterStartGame() {
  const auto longestEvening = Engine::TimeSpan::FromHours(16);
  // With the last day stamped at 20:00, a game at 00:30 is 4.5 hours away and adds no day; one at
  // 13:00 is 17 hours away and reaches the date check. `Abs` covers a clock that was set back.
  if ((DateTime::UtcNow() - _data.DailySessionTimeStamp).Abs() > longestEvening) CountNewDay();
  IncreaseEvent(CustomEventTrigger::StartGame, 1, true);
}

void CustomEventLib::CountNewDay() {
  const DateTime now = DateTime::UtcNow(), last = _data.DailySessionTimeStamp;
  if (now.Day() == last.Day() && now.Month() == last.Month()) return;
  // The stamp moves before the count, so the save inside `IncreaseEvent` comes after both are up
  // to date.
  _data.DailySessionTimeStamp = now;
  IncreaseEvent(CustomEventTrigger::DailySession, 1, true);
}

void CustomEventLib::Update() {
  if (!_initialized) return;
  // A step of 0 seconds adds nothing. Saving is left to the timed loop and to quitting.
  if (const int seconds = _playtime.Step()) IncreasePlaytime(seconds);
}

void CustomEventLib::OnApplicationQuit() {
  if (_initialized) Save();
}

// Touches the log and the record in memory; saving and checking are up to the caller. The log
// grows until `CheckTriggers` prints and empties it.
void CustomEventLib::Count(CustomEventTrigger trigger, std::int64_t amount) {
  _log += Format("IncreaseEvent: {0} amount {1} Time {2}\n", Engine::EnumName(trigger), amount,
                 static_cast<float>(Engine::Time::Now()));
  _data.Increase(trigger, amount);
}

void CustomEventLib::IncreaseEvent(CustomEventTrigger trigger, std::int64_t amount, bool checkEvents) {
  Count(trigger, amount);
  // Saved before the check, so the count is kept whatever the rules lead to.
  Save();
  if (checkEvents) CheckTriggers();
}

// --- checking the rules ---

Engine::Routine CustomEventLib::CheckTriggersLoop() {
  while (true) {
    co_await Engine::RealSeconds(CheckTriggersIntervalSeconds);
    // Without focus the round is skipped: nothing is saved or checked until a later round finds
    // the focus back.
    if (!Engine::Application::Current().HasFocus()) continue;
    Save();  // the time of play: every five seconds would keep the disk awake
    CheckTriggers();
  }
}

void CustomEventLib::CheckTriggers() {
  // The order matters. Rules already dealt with go first, so they aren't evaluated again. New
  // names are saved while still waiting, so if the game closes before they are sent, the next run
  // finds them in the queue. The second clearing keeps them from being printed as untriggered as
  // well as pending.
  ClearTriggeredConditions();
  PrintEventsCounters();
  if (QueueRulesThatHold()) {
    Save();
    ClearTriggeredConditions();
  }
  SendAwaitingEvents();
  PrintConditions();
  Debug::Log("CEL " + std::exchange(_log, {}));
}

void CustomEventLib::ClearTriggeredConditions() {
  // Goes by name against the saved record, so a rule that fired in an earlier run is dropped again
  // whenever the configuration brings it back.
  std::erase_if(_config.Conditions, [&](const ComposedRule& rule) {
    return _data.IsWaiting(rule.Name) || _data.IsTriggered(rule.Name);
  });
}

bool CustomEventLib::QueueRulesThatHold() {
  bool any = false;
  for (const ComposedRule& rule : _config.Conditions) {
    // The first test matters for two rules of one name in the same pass: the first to hold queues
    // the name and the second is skipped, so the event is not queued twice.
    if (_data.IsWaiting(rule.Name) || !rule.Check(*this)) continue;
    _data.WaitingToBeSentEvents.push_back(rule.Name);
    Debug::Log("Add to awaiting list: " + rule.Name);
    any = true;
  }
  return any;
}

void CustomEventLib::PrintEventsCounters() {
  _log += Format(
      "EventCounters:\nTotalMinutesPlayed {0}\nTotalDailySessions {1}\nNumSessionsPlayedSinceInstallation "
      "{2}\nTotalEndGame {3}\nNumDaysSinceInstallation {4}\nInterstitialRatio {5}\nAllAdsRatio {6}\n",
      TotalMinutesPlayed(), TotalDailySessions(), NumSessionsPlayedSinceInstallation(), TotalEndGame(),
      NumDaysSinceInstallation(), InterstitialRatio(), AllAdsRatio());
}

void CustomEventLib::PrintConditions() {
  const auto print = [&](const char* state, const std::vector<std::string>& names) {
    _log += Format("{0} Conditions {1}:\n", state, names.size());
    for (const std::string& name : names)
      _log += name + "\n";
  };
  std::vector<std::string> untriggered;
  for (const ComposedRule& rule : _config.Conditions)
    untriggered.push_back(rule.Name);
  print("Untriggered", untriggered);
  print("Pending", _data.WaitingToBeSentEvents);
  print("Triggered", _data.TriggeredConditions);
  _log += Format("Focus {0}", Engine::Application::Current().HasFocus());
}

// --- sending ---

bool CustomEventLib::AreFrameworksReady() const {
  // `_initialized` is tested first because the service pointers are set in `Initialize`. AppsFlyer
  // is not asked, so the queue doesn't wait for it.
  return _initialized && _firebaseAnalytics->IsReady() && _facebookManager->IsReady();
}

void CustomEventLib::SendAwaitingEvents() {
  // While the services aren't ready the names stay queued, and a later `CheckTriggers` tries
  // again.
  if (_data.WaitingToBeSentEvents.empty() || !AreFrameworksReady()) return;
  // Takes the whole queue out before the loop, so each name leaves the waiting list as it is
  // marked triggered.
  for (const std::string& name : std::exchange(_data.WaitingToBeSentEvents, {})) {
    // Catches a name that stands in the queue twice or was already marked in the loaded record.
    if (_data.IsTriggered(name)) continue;
    Debug::Log("Send event: " + name);
    _data.MarkTriggered(name);  // also when it fails: a conversion must not count twice
    try {
      SendEvent(name, static_cast<float>(CumulativeLtv()), "USD");
    } catch (const std::exception& error) {
      Debug::LogError("[CEL] F. e " + name);
      Debug::LogException(error);
    }
  }
  Save();
}

void CustomEventLib::SendEvent(const std::string& eventName, float revenueInMicros,
                               const std::string& currency) {
  if (!_initialized) throw Engine::InvalidOperationError("The custom events have not started.");
  const auto announce = [&](const char* service) {
    Debug::Log(Format("[CEL] sending to {0} `{1}`", service, eventName));
  };
  std::vector<Parameter> revenue;
  // Converts micros to whole units: 2,500,000 becomes 2.5. The revenue goes to Firebase alone, and
  // with the switch off its parameter list is empty too.
  if (_config.ShouldSendLtvParam) revenue = {{"value", revenueInMicros * 1e-6f}, {"currency", currency}};
  announce("Firebase");
  _firebaseAnalytics->LogEventAsync(eventName, revenue).Detach();
  announce("Facebook");
  _facebookManager->LogAppEventAsync(eventName).Detach();
  announce("AppsFlyer");
  _appsFlyerManager->SendEvent(eventName, {});
}

// --- the saved record ---

std::optional<Data> CustomEventLib::LoadData() {
  // Tries the record in three steps: nothing stored gives none, a readable text gives the full
  // data, and a text that fails to parse is read again as `PartialData`, so that what can be
  // rescued is kept. The caller starts afresh on none.
  const auto text = DataCache::LoadString(DataId);
  if (!text) return std::nullopt;
  try {
    return DataCache::Deserialize<std::optional<CustomEvents::Data>>(*text);
  } catch (const Engine::Error&) {
    Platform::CrashReports::Current().Log("CEL data fixed when deserializing");
  }
  auto rescued = DataCache::LoadData<PartialData>(DataId);  // sets aside what is beyond repair
  return rescued ? std::optional(CustomEvents::Data(std::move(*rescued))) : std::nullopt;
}

void CustomEventLib::SaveData(const CustomEvents::Data& data) {
  // Each save also stamps the version, which is how `Converter::GetVersion` recognises the present
  // format and leaves it alone.
  Preferences::SetInt(VersionPrefs, CurrentVersion);
  DataCache::SaveData(DataId, data, true);
}

void CustomEventLib::ClearData() {
  // The version goes together with the data; left behind, it would claim a record that no longer
  // exists.
  Preferences::Delete(VersionPrefs);
  DataCache::RemoveData(DataId);
}

bool CustomEventLib::HasCustomEventsData() {
  return DataCache::HasData(DataId);
}

std::optional<int> CustomEventLib::GetStoredVersion() {
  return Preferences::Has(VersionPrefs) ? std::optional(Preferences::GetInt(VersionPrefs)) : std::nullopt;
}

}  // namespace Quillon::CustomEvents
