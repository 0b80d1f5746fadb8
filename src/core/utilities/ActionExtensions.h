#pragma once

#include <exception>
#include <functional>
#include <type_traits>

#include "engine/base/Callback.h"
#include "engine/base/Log.h"

namespace QuillonCore::Utilities::Extensions {

class ActionExtensions {
 public:
  using ErrorHandler = std::function<void(std::exception_ptr)>;

  // Calls every subscriber on its own: one that fails is logged and the rest are still called.
  template <class... Args>
  static void SafeInvoke(const Engine::CallbackList<Args...>& action, std::type_identity_t<Args>... args) {
    action.RaiseGuarded([](std::exception_ptr error) { Engine::Log::Exception(error); }, args...);
  }
  // The same with a handler instead of the log: SafeInvokeOr(onError, changed, 5). A failing handler ends the
  // call and reaches the caller.
  template <class... Args>
  static void SafeInvokeOr(const ErrorHandler& onException, const Engine::CallbackList<Args...>& action,
                           std::type_identity_t<Args>... args) {
    onException ? action.RaiseGuarded(onException, args...) : SafeInvoke(action, args...);
  }
};

}  // namespace QuillonCore::Utilities::Extensions
