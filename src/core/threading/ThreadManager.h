#pragma once

#include "core/threading/InternalThreadManager.h"

namespace QuillonCore {

// The run's thread manager. From the first scene on, everything that is handed to the main thread waits for a
// later frame, also what the main thread itself hands over.
class ThreadManager {
 public:
  static InternalThreadManager& Instance();

  static void RunOnMainThread(Engine::Callback<> action) { Instance().RunOnMainThread(std::move(action)); }
  static void RunOnMainThread(Engine::CallbackList<> actions) {
    Instance().RunOnMainThread(std::move(actions));
  }

  // Start-up step: code loaded.
  static void InitializeAfterAssembliesLoaded();
  // Start-up step: after the first scene.
  static void InitializeAfterSceneLoad();
};

}  // namespace QuillonCore
