/*
 * Merges the fetched online time, the device's clock and a time set by testers into one reading,
 * _now, which serves the date getters. Initialize has to run first: it picks the starting time and
 * compares it with the saved day. Tick then carries the sources forward, rebuilds _now and tells
 * subscribers when the hour or date has changed. Testers' moves write _now themselves and set the
 * flags by which Tick goes on using CurrentFakeTime. When the online time connects, the clock is
 * ticked before the connectables hear of it, and OnSettled comes last.
 */
#include "metagame/time/AppTime.h"

#include <algorithm>
#include <array>

#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "metagame/progress/SavedRecords.h"
#include "metagame/time/OnlineAppTime.h"

namespace Metagame {
namespace {

using Engine::DateTime;
using Engine::Preferences;

constexpr const char* SubscriberFailed = "A subscriber of the clock failed";

DateTime Compose(DateTime date, DateTime hour, DateTime minute) {
  return DateTime(date.Date().Ticks()) + Engine::TimeSpan(hour.Hour(), minute.Minute(), minute.Second());
}

DateTime WholeSeconds(DateTime time) {
  return Compose(time, time, time);
}

int DaysFrom(DateTime start, Engine::DayOfWeek to) {
  return static_cast<int>(to) - static_cast<int>(start.DayOfWeek());
}

}  // namespace

AppTime& AppTime::Get() {
  static Engine::RunLocal<AppTime> clock;
  return *clock;
}

AppTime::AppTime() : _online(std::make_unique<OnlineAppTime>()) {}
AppTime::~AppTime() = default;

void AppTime::Initialize() {
  _online->OnConnectionStatusChanged.AddOnce(this, &AppTime::UpdateConnectables);
  _realTime.Restart();
  _sleepSeen = Engine::Clock::Current().SecondsAsleep();
  _online->Initialise();
  CurrentFakeTime = RestoreDebugValues();
  _now = WholeSeconds(CurrentFakeTime);
  // Load compares the stored day with today, so it must come before Save overwrites that day.
  Load();
  Tick();
  Save();
  _initialized = true;
  OnlineAppTime::ReportTime(LocalTimeKeyName, DateTime::Now());
}

void AppTime::Tick() {
  // Whole seconds are taken: of 2.7 asleep, 2 are added now and 0.7 stays in the difference for a
  // later tick.
  if (const int asleep = static_cast<int>(Engine::Clock::Current().SecondsAsleep() - _sleepSeen);
      asleep > 0) {
    _sleepSeen += asleep;
    ForceAddSecondsToTime(static_cast<float>(asleep));
    _secondsAsleep += asleep;
    _wokeInFrame = Engine::Time::Frame();
  }
  _online->UpdateTime();
  CurrentFakeTime = CurrentFakeTime.AddSeconds(_realTime.TakeSeconds());
  if (!UseDebugValuesDate) _debugCurrentDeviceTimeOffset = {};

  const DateTime live = CurrentOnlineTime();
  const bool fakeHour = UseDebugValuesDate && UseDebugValuesHour;
  const DateTime next =
      Compose(UseDebugValuesDate ? CurrentFakeTime : live, fakeHour ? CurrentFakeTime : live,
              fakeHour && UseDebugValuesMinute ? CurrentFakeTime : live);
  const DateTime before = CurrentDateTime();
  // At midnight the new hour is announced under the old date: going from 23:59:59 on 1 May to
  // 00:00:00 on 2 May, _now first reads 00:00:00 on 1 May. Meanwhile _dateIsOld keeps IsSettled
  // false.
  _now = Compose(before, next, next);
  _dateIsOld = next.Date() != before.Date();
  if (next.Hour() != before.Hour()) Raise(hourChangedTimeEvent, OnHourChangedEvent);
  // A subscriber may have caused a Tick of its own that finished the day change and cleared the
  // flag; the day is then not announced twice.
  if (!std::exchange(_dateIsOld, false)) return;

  _now = next;
  Raise(dayChangedTimeEvent, OnDayChangedEvent);
}

void AppTime::Raise(DateTimeEvent& channel, const Engine::CallbackList<DateTime>& subscribers) {
  // A copy, so that the channel and the list get the same time even if a subscriber moves the
  // clock.
  const DateTime time = _now;
  channel.Invoke(time, this);
  Quillon::TellAll(SubscriberFailed, subscribers, time);
}

DateTime AppTime::CurrentDateTime() const {
  return _now == DateTime() ? WholeSeconds(DateTime::Now()) : _now;
}

// The date itself doesn't say which of the two hours it is that read the same when summer time ends.
DateTime AppTime::CurrentMoment() const {
  // For a 02:30 that comes twice, an offset of two hours gives 00:30 UTC and an offset of one hour
  // gives 01:30.
  return (CurrentDateTime() - CurrentOnlineTime().LocalOffset()).WithKind(Engine::DateTimeKind::Utc);
}

DateTime AppTime::CurrentHomeTime() {
  const int here = static_cast<int>(CurrentOnlineTime().LocalOffset().TotalSeconds());
  // Stored once the time is settled, and not replaced here afterwards: with 3600 kept, a player
  // who travels to an offset of 7200 still gets UTC plus one hour. Until then the present offset
  // serves without being stored.
  if (IsSettled() && !Preferences::Has(HomeOffsetKey)) Preferences::SetInt(HomeOffsetKey, here);
  return DateTime(CurrentMoment().Ticks()).AddSeconds(Preferences::GetInt(HomeOffsetKey, here));
}

std::string AppTime::CurrentDayString() const {
  static constexpr std::array Names{"Sunday",   "Monday", "Tuesday", "Wednesday",
                                    "Thursday", "Friday", "Saturday"};
  return Names[static_cast<std::size_t>(CurrentDateTime().DayOfWeek())];
}

Engine::TimeSpan AppTime::TimeUntilNextFriday() const {
  return TimeUntilSpecified(GetNextWeekday(CurrentDateTime(), Engine::DayOfWeek::Friday));
}

// DaysFrom lies between -6 and 6, so adding 6 keeps the remainder from going negative, and the
// result is 1 to 7 days. For Friday, a Wednesday gives (2 + 6) % 7 + 1 = 2, and a Friday gives 7.
DateTime AppTime::GetNextWeekday(DateTime start, Engine::DayOfWeek day) {
  return start.Date().AddDays((DaysFrom(start, day) + 6) % 7 + 1);
}

// The result may lie after the start: asked for Friday on a Wednesday, it gives the day two days
// on.
DateTime AppTime::GetLastWeekday(DateTime start, Engine::DayOfWeek day) {
  return start.Date().AddDays(DaysFrom(start, day));
}

int AppTime::GetWeekNumberOfYear(DateTime date) {
  return date.WeekOfYear(Engine::WeekRule::FirstFullWeek, Engine::DayOfWeek::Monday);
}

// --- online time ---

DateTime AppTime::CurrentOnlineTime() const {
  return _online->IsConnected() ? _online->CurrentTime() : DateTime::Now();
}

bool AppTime::OnlineTimeConnected() const {
  return _online->IsConnected();
}

bool AppTime::IsSettled() const {
  return !_dateIsOld && (_online->HasTried() || UseDebugValuesDate);
}

void AppTime::TellWhenSettled() {
  // The flag is set before OnSettled runs, so a subscriber that moves the clock doesn't raise it
  // again.
  if (IsSettled() && !std::exchange(_toldSettled, true)) OnSettled();
}

std::string AppTime::GetOnlineTimeFetchedURL() const {
  return _online->DebugGetFetchedURL();
}

void AppTime::RegisterToOnlineAppTimeStatusChange(IConnectable* connectable) {
  if (std::find(_connectables.begin(), _connectables.end(), connectable) == _connectables.end()) {
    _connectables.emplace_back(connectable);
  }
}

void AppTime::RemoveFromOnlineAppTimeStatusChange(IConnectable* connectable) {
  std::erase_if(_connectables, [&](const auto& one) { return !one || one == connectable; });
}

void AppTime::UpdateConnectables(bool status) {
  if (status && _initialized) Tick();  // who hears "online" must not read the device's time any more
  for (const auto& connectable : std::vector(_connectables)) {  // they may leave when they are told
    if (connectable)
      Quillon::Guarded(SubscriberFailed, [&] { connectable->ChangeConnectivityStatus(status); });
  }
  TellWhenSettled();
}

void AppTime::RefreshOnlineTimeOnAppFocus() {
  _online->RefreshOnlineTimeOnAppFocus();
}

// --- the day of the last launch ---

void AppTime::Save() {
  SavedRecords::Write(SAVE_KEY, CurrentDate());
}

void AppTime::Load() {
  const auto saved = SavedRecords::Read<SimplifiedDateStruct>(SAVE_KEY);
  _dayPassedSinceLastLaunch = saved && saved->CheckAtLeastADayPassedSince(CurrentDate());
}

bool AppTime::CheckSaveExists() const {
  return Preferences::Has(SAVE_KEY);
}

// --- for testers ---

void AppTime::MoveByDay(int days) {
  Move(TimeSpan::FromDays(days), true, true);
}

void AppTime::MoveByHour(int hours) {
  // Without this flag the next Tick would take the hour from the live time and undo the move.
  UseDebugValuesHour = true;
  Move(TimeSpan::FromHours(hours), false, true);
}

void AppTime::MoveByMinute(int minutes) {
  UseDebugValuesHour = UseDebugValuesMinute = true;
  Move(TimeSpan::FromMinutes(minutes), false, false);
}

void AppTime::Move(TimeSpan by, bool announceDay, bool announceHour) {
  const DateTime before = CurrentDateTime();
  CurrentFakeTime = _now = before + by;
  _debugCurrentDeviceTimeOffset += by;
  UseDebugValuesDate = true;
  // Here _now is already complete, so the day can be told before the hour. Twenty minutes added to
  // 23:50 give 00:10 on the next day, and both events are raised although MoveByMinute forces
  // neither.
  const bool newDay = _now.Date() != before.Date(), newHour = _now.Hour() != before.Hour();
  if (announceDay || newDay) Raise(dayChangedTimeEvent, OnDayChangedEvent);
  if (announceHour || newDay || newHour) Raise(hourChangedTimeEvent, OnHourChangedEvent);
  TellWhenSettled();
}

void AppTime::DebugInternetOff(bool off) {
  _online->DebugInternetOff(off);
}

void AppTime::ForceAddSecondsToTime(float seconds) {
  _online->AddSecondsToCurrentTime(seconds);
  AddSecondsToFakeCurrentTime(seconds);
}

void AppTime::SaveDebugValues() const {
  Preferences::SetInt("fakeYear", CurrentYear());
  Preferences::SetInt("fakeMonth", CurrentMonth());
  Preferences::SetInt("fakeDay", CurrentDay());
  Preferences::SetInt("fakeHour", CurrentHour());
  Preferences::SetInt("fakeMinute", CurrentMinute());
  Preferences::SetInt("debugDays", UseDebugValuesDate);
  Preferences::SetInt("debugHours", UseDebugValuesHour);
  Preferences::SetInt("debugMinutes", UseDebugValuesMinute);
}

// The time to start from.
DateTime AppTime::RestoreDebugValues() {
  UseDebugValuesDate = UseDebugValuesHour = UseDebugValuesMinute = false;
  if (Preferences::GetInt(SaveTimeValuesKey) != 1) return CurrentOnlineTime();
  try {
    // Built before the flags are read, so numbers that DateTime refuses leave all three flags
    // false, and the clock starts from the online or device time.
    const DateTime kept(Preferences::GetInt("fakeYear"), Preferences::GetInt("fakeMonth"),
                        Preferences::GetInt("fakeDay"), Preferences::GetInt("fakeHour"),
                        Preferences::GetInt("fakeMinute"), 0);
    UseDebugValuesDate = Preferences::GetInt("debugDays") == 1;
    UseDebugValuesHour = Preferences::GetInt("debugHours") == 1;
    UseDebugValuesMinute = Preferences::GetInt("debugMinutes") == 1;
    return kept;
  } catch (const Engine::ArgumentError&) {
    SavedRecords::SetAside(SaveTimeValuesKey, std::current_exception());
    return CurrentOnlineTime();
  }
}

void AppTime::Log(const std::string& message) {
  Quillon::Debug::Log("[AppTime]: " + message);
}

}  // namespace Metagame
