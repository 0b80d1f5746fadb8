/*
 * Counts launches and the time spent in the focused game, and sends both as events and a user
 * property. OnStart raises and saves the launch count before reporting it. Update feeds the
 * seconds credited by FocusedTime into SetPlayedTime, which reports only when a whole minute has
 * been passed. The record itself lives in Data, shared by all calls.
 */
#include "analytics/trackers/PlaytimeTracker.h"

#include "analytics/core/Config.h"
#include "analytics/core/Manager.h"
#include "analytics/core/StepIdLong.h"
#include "analytics/trackers/Data.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"

namespace Analytics::AutoTrackers {

namespace {

const StepIdLong EventAppSession{
    GroupAutoTracker,
    "qz_app_session_{0}",
    {1, 2, 3, 4, 5, 10, 20, 30, 50, 100, 200, 300, 400, 500, 1000, 2000, 5000, 10000}};
const StepIdLong EventPlayedMinutes{GroupAutoTracker, "qz_played_{0}_minutes", {1, 2, 3, 4, 5, 10, 30}};
const StepIdLong EventPlayedHours{
    GroupAutoTracker, "qz_played_{0}_hours", {1, 2, 3, 4, 5, 10, 30, 50, 100, 500, 1000, 5000}};

std::string NetworkWord() {
  // Indexed by the network's enumerator, so its values must be 0 to 2 in this order.
  constexpr const char* words[] = {"offline", "mobile", "wifi"};
  return words[static_cast<int>(Engine::Device::Current().network)];
}

}  // namespace

void PlaytimeTracker::OnStart() {
  // The exchange reads the flag and clears it in one step, so this branch runs once per record.
  if (std::exchange(Data::Get().FirstLaunch, false)) SetPlayedTime(0);
  ++Data::Get().LaunchNumber;
  Data::Save();
  ReportLaunch();
}

void PlaytimeTracker::ReportLaunch() {
  const int number = Data::Get().LaunchNumber;
  _manager->SendEvent(GroupAutoTracker, "qz_app_launch", false,
                      {{"internet", NetworkWord()}, {"number", number}});
  if (!Config::SendDuplicatedSingleEvents) return;
  _manager->SendEvent(GroupAutoTracker, "qz_app_launch_internet_" + NetworkWord(), false);
  EventAppSession.TrySend(*_manager, number);
}

void PlaytimeTracker::Update() {
  // Step returns 0 in most frames, which skips the call.
  if (const int seconds = _time.Step()) SetPlayedTime(Data::Get().PlayedSeconds + seconds);
}

void PlaytimeTracker::OnApplicationQuit() {
  // Play since the last full minute hasn't been saved yet.
  Data::Save();
}

void PlaytimeTracker::SetPlayedTime(std::int64_t seconds) {
  const std::int64_t minutesBefore = std::exchange(Data::Get().PlayedSeconds, seconds) / 60;
  const std::int64_t minutes = seconds / 60;
  // From 55 to 60 seconds the minute goes from 0 to 1 and is reported; from 60 to 65 it stays 1,
  // and nothing is saved or sent.
  if (minutes == minutesBefore) return;
  Quillon::Debug::Log(
      Engine::Text::Format("Send {0} minutes. Time {1}", minutes, static_cast<float>(Engine::Time::Now())));
  Data::Save();
  _manager->SetUserProperty("qz_played_minutes", std::to_string(minutes));
  if (!Config::SendDuplicatedSingleEvents) return;
  EventPlayedMinutes.TrySend(*_manager, minutes);
  // Only when the hour changes too: at 3600 seconds the minutes go from 59 to 60, and the hours
  // from 0 to 1.
  if (minutes / 60 != minutesBefore / 60) EventPlayedHours.TrySend(*_manager, minutes / 60);
}

}  // namespace Analytics::AutoTrackers
