#pragma once

#include <memory>
#include <vector>

#include "engine/base/Callback.h"

namespace Engine {

struct CancellationState;

// Says whether work is still wanted. Copies share one state; safe from any thread.
class CancellationToken {
 public:
  CancellationToken() = default;  // never cancelled
  bool IsCancelled() const;
  void ThrowIfCancelled() const;  // CancelledError
  // Called once at cancellation, at once when that has happened. Remove with the same callback.
  void Register(Callback<> callback) const;
  void Unregister(const Callback<>& callback) const;
  bool CanBeCancelled() const { return _state != nullptr; }

 private:
  friend class CancellationSource;
  explicit CancellationToken(std::shared_ptr<CancellationState> state) : _state(std::move(state)) {}
  std::shared_ptr<CancellationState> _state;
};

// Copies share one state, too.
class CancellationSource {
 public:
  CancellationSource();
  // Cancelled as soon as one of `parents` is.
  static CancellationSource Linked(const std::vector<CancellationToken>& parents);

  CancellationToken Token() const { return CancellationToken(_state); }
  bool IsCancelled() const { return Token().IsCancelled(); }
  void Cancel();

 private:
  std::shared_ptr<CancellationState> _state;
};

}  // namespace Engine
