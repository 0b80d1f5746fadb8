#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"

namespace Corvanto::Core {

class TimeOutListener {
 public:
  virtual ~TimeOutListener() = default;
  virtual void OnTimeOut(const std::string& timeoutId) = 0;
};

// Tells its listener once when its time is over, in game time. It can be started again at any moment.
class TimeOut {
 public:
  explicit TimeOut(std::string id) : _id(std::move(id)) {}
  ~TimeOut() { StopTimeOut(); }
  TimeOut(const TimeOut&) = delete;
  TimeOut& operator=(const TimeOut&) = delete;

  void SetComponent(Engine::Component* component) { _component = component; }  // it hosts the waiting
  void SetTimeOutListener(TimeOutListener* listener) { _listener = listener; }
  void SetTimeOutSeconds(float seconds) { _timeoutSeconds = seconds; }  // counts from the next start on

  void StartTimeOut();
  void StopTimeOut();

 private:
  Engine::Routine Wait(float seconds);

  float _timeoutSeconds = 30;
  std::string _id;
  Engine::Ref<Engine::Component> _component;
  Engine::Ref<TimeOutListener> _listener;
  Engine::RoutineHandle _timeoutCoroutine;
};

}  // namespace Corvanto::Core
