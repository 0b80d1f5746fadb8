#pragma once

#include <functional>
#include <map>
#include <memory>

#include "core/utilities/ValueText.h"
#include "engine/base/Errors.h"

namespace Corvanto::Core {

template <class T, class K>
struct FSMState {
  using Function = std::function<void(const T&)>;

  K key{};
  Function onEnter, onExec, onFixedExec, onExit;
};

// A small state machine. Its owner registers states by key, gives it the target that their callbacks receive,
// and drives it. A copy shares the registered states but not the current one.
template <class T, class K>
class FSMObject {
 public:
  using Function = typename FSMState<T, K>::Function;

  T Target{};

  K State() const { return _state.key; }
  K PrevState() const { return _prevState.key; }

  // Leaves the current state, also for itself, and enters the new one. An unknown key leads to the empty
  // state.
  void SetState(const K& key) {
    _prevState = _state;
    Call(_prevState.onExit);
    if (!_states) {
      throw Engine::NullReferenceError();
    }
    auto found = _states->find(key);
    _state = found == _states->end() ? FSMState<T, K>() : found->second;
    Call(_state.onEnter);
  }

  void AddState(const K& key, Function onEnter, Function onExec = nullptr, Function onFixedExec = nullptr,
                Function onExit = nullptr) {
    if (!_states) {
      _states = std::make_shared<std::map<K, FSMState<T, K>>>();
    }
    FSMState<T, K> state{key, std::move(onEnter), std::move(onExec), std::move(onFixedExec),
                         std::move(onExit)};
    if (!_states->emplace(key, std::move(state)).second) {
      throw Engine::ArgumentError("An item with the same key has already been added. Key: " +
                                  QuillonCore::Utilities::ValueText(key));
    }
  }
  // The current state goes on until the next change.
  void RemoveState(const K& key) {
    if (_states) {
      _states->erase(key);
    }
  }

  void Update() { Call(_state.onExec); }
  void FixedUpdate() { Call(_state.onFixedExec); }

 private:
  // By value: the callback may change the state that holds it.
  void Call(Function function) {
    if (function) {
      function(Target);
    }
  }

  std::shared_ptr<std::map<K, FSMState<T, K>>> _states;
  FSMState<T, K> _state, _prevState;
};

}  // namespace Corvanto::Core
