#pragma once

#include <map>
#include <memory>

#include "ads/clients/IAdClient.h"
#include "ads/units/AdTimer.h"
#include "engine/values/DateTime.h"

namespace Ads {

enum class LoadingState { None = 0, Requested = 1, Failed = 2, Loaded = 3 };
BOOST_DESCRIBE_ENUM(LoadingState, None, Requested, Failed, Loaded)

class AdTimersHandler;

// A unit as its timers see it.
class IAdTimesReporter {
 public:
  virtual ~IAdTimesReporter() = default;

  Engine::CallbackList<> OnAdRequested;

  // 0 or less: no such timer.
  virtual float RefreshTimeInSeconds() const = 0;
  virtual float TryAgainTimeInSeconds() const = 0;
  virtual void RequestAd() = 0;
  virtual const AdTimersHandler& Timers() const = 0;
};

// How far a unit's loading is, and the timers that make it load again. A member of that unit.
class AdTimersHandler final : public Engine::Mortal {
 public:
  AdTimersHandler(std::string name, const std::shared_ptr<IAdClientCallbacks>& client,
                  IAdTimesReporter& adTimesReporter);

  // Absent without a period.
  std::unique_ptr<AdTimer> RefreshTimer, TryAgainTimer;

  ::Ads::LoadingState LoadingState() const { return _state; }
  // When each state was last entered, in UTC; the earliest date: never.
  const std::map<::Ads::LoadingState, Engine::DateTime>& LastTimesMap() const { return _lastTimes; }
  // Of a period that began when that state was last entered.
  double SecondsLeft(::Ads::LoadingState since, double period) const;
  std::string ToString() const;

  void SetClient(const std::shared_ptr<IAdClientCallbacks>& client);  // none: only lets go
  void CreateTimers();
  void CleanupTimers();
  void Dispose();

 private:
  std::unique_ptr<AdTimer> MakeTimer(float seconds, const char* suffix);
  void OnRequested();
  void OnLoaded(std::int64_t loadingTime, const std::string&);
  void OnFailed(const std::string&, std::int64_t loadingTime, bool);
  void Enter(::Ads::LoadingState state);
  std::string DateText(::Ads::LoadingState state) const;
  std::string LoadTimeText() const;

  std::string _name;
  IAdTimesReporter& _adTimesReporter;
  std::weak_ptr<IAdClientCallbacks> _client;
  ::Ads::LoadingState _state = LoadingState::None;
  std::map<::Ads::LoadingState, Engine::DateTime> _lastTimes{
      {LoadingState::Requested, {}}, {LoadingState::Failed, {}}, {LoadingState::Loaded, {}}};
  std::int64_t _successLoadingDurationTime = 0, _failureLoadingDurationTime = 0;  // milliseconds
};

}  // namespace Ads
