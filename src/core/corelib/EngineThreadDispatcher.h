#pragma once

#include "core/threading/MainThreadQueue.h"
#include "engine/base/Callback.h"
#include "engine/objects/Component.h"

namespace Corvanto::Core {

// Runs what other threads ask for on the main thread: everything that is there, once a frame.
class EngineThreadDispatcherRuntime final : public Engine::Component {
 public:
  QuillonCore::MainThreadQueue actions;

  void Update() override { actions.Run(QuillonCore::MainThreadQueue::All); }
  void OnDestroy() override { actions.Close(); }
};

// From any thread; NullReferenceError before the start-up step ran.
class EngineThreadDispatcher {
 public:
  static bool IsMainThread();
  static bool IsMainThreadKnown();
  // With `runImmediately` the main thread runs it at once; otherwise it waits for the next dispatch.
  static void Invoke(Engine::Callback<> action, bool runImmediately);
  // Blocks any other thread until the main thread has run it; CancelledError when the run ends before.
  static void InvokeAndWait(Engine::Callback<> action);

  // Start-up step: before the first scene.
  static void Initialize();
};

}  // namespace Corvanto::Core
