#pragma once

#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/FrameLoop.h"

namespace QuillonCore::PlayerLoop {

// Plain callbacks of one phase. One that is there already is not added again; one that fails is logged and
// removed for good. A callback that is added during a turn runs in the same turn.
class PhaseCallbacks {
 public:
  void Add(Engine::Callback<> callback);
  void Remove(const Engine::Callback<>& callback);

 private:
  friend class PlayerLoopCallbacks;
  void Pump();

  std::vector<Engine::Callback<>> _callbacks;
};

// Lets code that is no component run every frame: before the components' updates, before their fixed steps,
// and at the frame's end, after their late updates.
class PlayerLoopCallbacks {
 public:
  static PlayerLoopCallbacks& Instance();

  PhaseCallbacks Update, FixedUpdate, LateUpdate;

  PlayerLoopCallbacks();  // through Instance
};

}  // namespace QuillonCore::PlayerLoop
