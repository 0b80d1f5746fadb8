#include "core/threading/PlayerLoopCallbacks.h"

#include <algorithm>

#include "core/threading/PlayerLoopUtils.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace QuillonCore::PlayerLoop {

void PhaseCallbacks::Add(Engine::Callback<> callback) {
  if (callback && std::find(_callbacks.begin(), _callbacks.end(), callback) == _callbacks.end()) {
    _callbacks.push_back(std::move(callback));
  }
}

void PhaseCallbacks::Remove(const Engine::Callback<>& callback) {
  auto found = std::find(_callbacks.begin(), _callbacks.end(), callback);
  if (found != _callbacks.end()) {
    _callbacks.erase(found);
  }
}

void PhaseCallbacks::Pump() {
  for (std::size_t i = 0; i < _callbacks.size(); ++i) {
    const Engine::Callback<> callback = _callbacks[i];
    try {
      callback();
    } catch (...) {
      Engine::Log::Exception(std::current_exception());
      // It may have changed the list before it failed.
      auto failed = std::find(_callbacks.begin(), _callbacks.end(), callback);
      if (failed == _callbacks.end()) {
        continue;
      }
      const std::size_t place = failed - _callbacks.begin();
      _callbacks.erase(failed);
      if (place <= i) {
        --i;
      }
    }
  }
}

PlayerLoopCallbacks& PlayerLoopCallbacks::Instance() {
  static Engine::RunLocal<PlayerLoopCallbacks> instance;
  return *instance;
}

PlayerLoopCallbacks::PlayerLoopCallbacks() {
  Engine::LoopNode loop = Engine::FrameLoop::Get();
  auto insert = [&]<class Phase>(Phase, PhaseCallbacks& callbacks, const std::string& name) {
    Engine::LoopNode node{typeid(PlayerLoopCallbacks), {}, [&callbacks] { callbacks.Pump(); }};
    if (!PlayerLoopUtils::InsertSystem<Phase>(loop, node, 0)) {
      Engine::Log::Error("Unable to inject PlayerLoopCallbacks into the " + name + " loop.");
    }
  };
  insert(Engine::UpdatePhase{}, Update, "Update");
  insert(Engine::FixedPhase{}, FixedUpdate, "FixedUpdate");
  insert(Engine::AfterLateUpdatePhase{}, LateUpdate, "LateUpdate");
  Engine::FrameLoop::Set(std::move(loop));
}

}  // namespace QuillonCore::PlayerLoop
