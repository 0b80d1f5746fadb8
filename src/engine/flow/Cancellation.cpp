/*
 * Tokens and sources share one state by pointer, and the first Cancel sets its flag and then
 * raises the registered callbacks. A linked source registers a callback with each parent that
 * cancels its own state, and takes these back when that state goes.
 */
#include "engine/flow/Cancellation.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"

namespace Engine {

struct CancellationState {
  std::atomic<bool> cancelled{false};
  CallbackList<> onCancel;
  // Where a linked source is registered; left when it goes, or long-lived parents would grow without end.
  std::vector<std::pair<CancellationToken, Callback<>>> links;

  ~CancellationState() {
    for (auto& [parent, link] : links) {
      parent.Unregister(link);
    }
  }
  void Cancel() {
    // The exchange lets only the first caller raise the callbacks.
    if (!cancelled.exchange(true)) {
      onCancel.Take().RaiseGuarded([](std::exception_ptr error) { Log::Exception(error, "cancellation"); });
    }
  }
};

bool CancellationToken::IsCancelled() const {
  return _state && _state->cancelled.load(std::memory_order_acquire);
}

void CancellationToken::ThrowIfCancelled() const {
  if (IsCancelled()) {
    throw CancelledError();
  }
}

void CancellationToken::Register(Callback<> callback) const {
  if (!_state) {
    return;
  }
  // Added before the flag is looked at: if Cancel comes in between, either it takes the callback
  // or TryRemove gets it back, so it is neither lost nor called twice.
  _state->onCancel.Add(callback);
  if (IsCancelled() && _state->onCancel.TryRemove(callback)) {  // not told by Cancel itself
    callback();
  }
}

void CancellationToken::Unregister(const Callback<>& callback) const {
  if (_state) {
    _state->onCancel.Remove(callback);
  }
}

CancellationSource::CancellationSource() : _state(std::make_shared<CancellationState>()) {}

CancellationSource CancellationSource::Linked(const std::vector<CancellationToken>& parents) {
  CancellationSource source;
  // Weak, so that a parent's callback doesn't keep the child's state alive.
  std::weak_ptr<CancellationState> child = source._state;
  for (const CancellationToken& parent : parents) {
    if (!parent.CanBeCancelled()) {
      continue;
    }
    Callback<> link([child] {
      if (auto state = child.lock()) {
        state->Cancel();
      }
    });
    source._state->links.emplace_back(parent, link);
    parent.Register(link);
  }
  return source;
}

void CancellationSource::Cancel() {
  _state->Cancel();
}

}  // namespace Engine
