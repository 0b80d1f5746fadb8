#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"

namespace Puzzle {

// Sits beside an Animator and runs an action, once, when its clip says so.
class ExecuteActionOnAnimationAlert : public Engine::Component {
 public:
  static constexpr const char* Alert = "Hit";  // the clip's event

  Engine::Callback<> OnEventFired;

  void SetAction(Engine::Callback<> actionToExecute) { OnEventFired = std::move(actionToExecute); }
  void ExecuteAction();

  void OnCreate() override;
};

}  // namespace Puzzle
