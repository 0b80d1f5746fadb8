#pragma once

#include <type_traits>

#include "core/threading/ThreadManager.h"
#include "engine/base/Callback.h"

namespace Extensions {

class ActionExtensions {
 public:
  // From any thread: the action runs on the main thread with copies of the arguments as they are now. Its
  // subscribers are guarded one by one. Without a subscriber nothing is queued.
  template <class... Args>
  static void InvokeOnMainThread(const Engine::CallbackList<Args...>& action,
                                 const std::type_identity_t<std::decay_t<Args>>&... args) {
    Engine::CallbackList<> calls;
    for (const auto& entry : action.Entries()) {
      calls.Add([entry, args...]() mutable { entry(args...); });
    }
    if (!calls.Empty()) QuillonCore::ThreadManager::RunOnMainThread(std::move(calls));
  }
  template <class... Args>
  static void InvokeOnMainThread(const Engine::Callback<Args...>& action,
                                 const std::type_identity_t<std::decay_t<Args>>&... args) {
    if (!action) return;
    QuillonCore::ThreadManager::RunOnMainThread(
        Engine::Callback<>([action, args...]() mutable { action(args...); }));
  }
};

}  // namespace Extensions
