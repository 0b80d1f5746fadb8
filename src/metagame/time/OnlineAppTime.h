#pragma once

#include <memory>
#include <string>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "engine/values/DateTime.h"
#include "metagame/time/RealTimeCarry.h"

namespace Metagame {

class OnlineTimeManager;

// A clock that the player can't set: fetched once a run, then advanced by real time. AppTime owns it.
class OnlineAppTime final : public Engine::Mortal {
 public:
  static constexpr const char* InitializingString = "Initializing...";
  static constexpr const char* OnlineTimeKeyName = "device-online-time";
  static constexpr double RetrySeconds = 10;

  OnlineAppTime();
  ~OnlineAppTime() override;

  // Local time, by the time zone that the device is in now.
  Engine::DateTime CurrentTime() const { return _universalTime.ToLocalTime(); }
  Engine::CallbackList<bool> OnConnectionStatusChanged;  // also after every failed attempt

  void Initialise();  // tries until it has a time
  void UpdateTime() { AddSecondsToCurrentTime(_realTime.TakeSeconds()); }
  void AddSecondsToCurrentTime(double seconds) { _universalTime = _universalTime.AddSeconds(seconds); }
  bool HasTried() const { return _hasTried; }  // the first attempt has ended, one way or the other
  bool IsConnected() const { return _gotOnlineTime && !_debugInternetOff; }
  void RefreshOnlineTimeOnAppFocus();

  void DebugInternetOff(bool off);
  const std::string& DebugGetFetchedURL() const { return _fetchedURL; }

  // As a custom key of crash reports.
  static void ReportTime(const std::string& key, Engine::DateTime time);

 private:
  Engine::Task<void> GetOnlineTime();

  std::unique_ptr<OnlineTimeManager> _manager;
  Engine::DateTime _universalTime;
  RealTimeCarry _realTime;
  std::string _fetchedURL = InitializingString;
  bool _gotOnlineTime = false, _debugInternetOff = false, _skipDelay = false, _hasTried = false;
};

}  // namespace Metagame
