#pragma once

#include "core/corelib/SingletonMonoBehaviour.h"
#include "engine/base/Callback.h"

namespace Corvanto::Core {

// The application's pauses and its end, for code that is no component.
class ApplicationEvents final : public SingletonMonoBehaviour<ApplicationEvents> {
 public:
  Engine::CallbackList<bool> Paused;  // true: to the background
  Engine::CallbackList<> Quitting;

  void OnApplicationPause(bool paused) override { Paused(paused); }
  void OnApplicationQuit() override { Quitting(); }
};

}  // namespace Corvanto::Core
