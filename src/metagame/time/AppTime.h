#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "core/events/GameEvents.h"
#include "metagame/progress/IDataPersistable.h"
#include "metagame/time/IConnectable.h"
#include "metagame/time/RealTimeCarry.h"
#include "metagame/time/SimplifiedDateStruct.h"

namespace Metagame {

class OnlineAppTime;

// The meta-game's clock, in local time and whole seconds: online time once it is fetched, else the device's,
// with a tester's moves on top. LoomwickController initializes it and ticks it every frame.
class AppTime final : public IDataPersistable, public Engine::Mortal {
 public:
  using DateTime = Engine::DateTime;
  using TimeSpan = Engine::TimeSpan;
  using DateTimeEvent = LoomwickCommon::ScriptableEventSystem::GameEvents::DateTimeEvent;

  static constexpr const char* SAVE_KEY = "APP_TIME_SAVE_KEY";
  static constexpr const char* LocalTimeKeyName = "device-local-time";
  static constexpr const char* SaveTimeValuesKey = "saveTimeValues";
  static constexpr const char* HomeOffsetKey = "home_time_offset";  // in seconds ahead of UTC

  static AppTime& Get();
  AppTime();
  ~AppTime() override;

  // The channel is raised first. At midnight the hour comes first, still with the old date.
  DateTimeEvent dayChangedTimeEvent{"dayChangedTimeEvent"}, hourChangedTimeEvent{"hourChangedTimeEvent"};
  Engine::CallbackList<DateTime> OnDayChangedEvent, OnHourChangedEvent;

  void Initialize();
  void Tick();
  bool Initialized() const { return _initialized; }

  // --- the time; before Initialize that of the device ---
  DateTime CurrentDateTime() const;
  // The same in UTC, for moments that are saved and measured from: a traveller takes them along.
  DateTime CurrentMoment() const;
  // For such moments where records hold local time: by the time zone in which it was first asked for.
  DateTime CurrentHomeTime();
  std::int64_t CurrentDateTicks() const { return CurrentDateTime().Ticks(); }
  SimplifiedDateStruct CurrentDate() const { return SimplifiedDateStruct(CurrentDateTime()); }
  int CurrentYear() const { return CurrentDateTime().Year(); }
  int CurrentMonth() const { return CurrentDateTime().Month(); }
  int CurrentDay() const { return CurrentDateTime().Day(); }
  int CurrentHour() const { return CurrentDateTime().Hour(); }
  int CurrentMinute() const { return CurrentDateTime().Minute(); }
  int CurrentSecond() const { return CurrentDateTime().Second(); }
  std::string CurrentDayString() const;  // "Sunday"
  // For persistent timers: never online time, but moved by a tester too. The first is UTC, and so goes on
  // evenly when the player travels.
  DateTime CurrentDeviceMoment() const { return DateTime::UtcNow() + _debugCurrentDeviceTimeOffset; }
  DateTime CurrentDeviceTime() const { return CurrentDeviceMoment().ToLocalTime(); }

  // Goes on evenly, through the machine's sleep too, whatever becomes of the clocks. Means nothing in itself.
  double SecondsLived() const { return Engine::Clock::Current().SteadySeconds() + _secondsAsleep; }
  bool HasJustWoken() const { return Engine::Time::Frame() <= _wokeInFrame + 1; }  // the machine

  TimeSpan TimeUntilTomorrow() const { return TimeUntilSpecified(CurrentDateTime().Date().AddDays(1)); }
  TimeSpan TimeUntilNextFriday() const;
  TimeSpan TimeUntilSpecified(DateTime time) const { return time - CurrentDateTime(); }
  std::int64_t TimeUntilSpecified(std::int64_t ticks) const { return ticks - CurrentDateTicks(); }

  // --- weeks ---
  static DateTime GetNextWeekday(DateTime start, Engine::DayOfWeek day);  // midnight, after the start's day
  static DateTime GetLastWeekday(DateTime start, Engine::DayOfWeek day);  // in its week from Sunday on
  static int GetWeekNumberOfYear(DateTime date);
  int GetCurrentWeekIndex() const { return GetWeekNumberOfYear(CurrentDateTime()); }
  int GetSpecifiedWeekIndex(DateTime date) const { return GetWeekNumberOfYear(date); }

  // --- online time ---
  DateTime CurrentOnlineTime() const;  // the device's while not connected
  bool OnlineTimeConnected() const;
  // Whether the time is as good as it gets: the time service has answered, or failed once, or a tester has
  // set the date. Before that nothing that depends on the date may be rolled over, reset or saved.
  bool IsSettled() const;
  Engine::CallbackList<> OnSettled;  // once a run, after all who follow the clock have heard of its new time
  std::string GetOnlineTimeFetchedURL() const;
  void RegisterToOnlineAppTimeStatusChange(IConnectable* connectable);
  void RemoveFromOnlineAppTimeStatusChange(IConnectable* connectable);
  void RefreshOnlineTimeOnAppFocus();

  // --- the day of the last launch ---
  void Save() override;
  void Load() override;
  bool CheckSaveExists() const;
  bool DayPassedSinceLastLaunch() const { return _dayPassedSinceLastLaunch; }

  // --- for testers ---
  bool UseDebugValuesDate = false, UseDebugValuesHour = false, UseDebugValuesMinute = false;
  DateTime CurrentFakeTime;
  void MoveByDay(int days);
  void MoveByHour(int hours);
  void MoveByMinute(int minutes);
  void DebugMoveByDays(int days) { MoveByDay(days); }
  void DebugMoveHours(int hours) { MoveByHour(hours); }
  void DebugMoveMinutes(int minutes) { MoveByMinute(minutes); }
  void DebugInternetOff(bool off);
  void ForceAddSecondsToTime(float seconds);
  void AddSecondsToFakeCurrentTime(float seconds) { CurrentFakeTime = CurrentFakeTime.AddSeconds(seconds); }
  void SaveDebugValues() const;  // the next launch starts from them when SaveTimeValuesKey is 1

  static void Log(const std::string& message);

 private:
  DateTime RestoreDebugValues();
  void Move(TimeSpan by, bool announceDay, bool announceHour);
  void Raise(DateTimeEvent& channel, const Engine::CallbackList<DateTime>& subscribers);
  void UpdateConnectables(bool status);
  void TellWhenSettled();

  std::unique_ptr<OnlineAppTime> _online;
  DateTime _now;
  TimeSpan _debugCurrentDeviceTimeOffset;
  RealTimeCarry _realTime;
  double _sleepSeen = 0, _secondsAsleep = 0;  // since the machine started, and since the game did
  std::int64_t _wokeInFrame = -2;
  std::vector<Engine::Ref<IConnectable>> _connectables;
  bool _dateIsOld = false;  // while the first hour of a new day is announced
  bool _initialized = false, _toldSettled = false, _dayPassedSinceLastLaunch = false;
};

}  // namespace Metagame
