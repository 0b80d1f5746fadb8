#pragma once

#include <utility>

#include "engine/flow/Waiter.h"

namespace Corvanto::Core {

// For code that needs no game state: what its tasks begin to await goes on wherever the awaited work ends,
// not back on the main thread.
//   auto scope = NoSynchronizationContextScope::Enter();
class NoSynchronizationContextScope {
 public:
  class [[nodiscard]] Disposable {
   public:
    explicit Disposable(bool synchronizationContext) : _synchronizationContext(synchronizationContext) {}
    ~Disposable() { Dispose(); }
    Disposable(const Disposable&) = delete;
    Disposable& operator=(const Disposable&) = delete;

    void Dispose() { Engine::Waiter::returnToMainThread = _synchronizationContext; }

   private:
    bool _synchronizationContext;
  };

  static Disposable Enter() { return Disposable(std::exchange(Engine::Waiter::returnToMainThread, false)); }
};

}  // namespace Corvanto::Core
