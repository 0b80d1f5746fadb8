/*
 * Listens to the Animator on the same object and runs the stored action when the alert event
 * arrives.
 */
#include "puzzle/effects/ExecuteActionOnAnimationAlert.h"

#include <utility>

#include "engine/motion/Animator.h"

namespace Puzzle {

void ExecuteActionOnAnimationAlert::OnCreate() {
  Need<Engine::Animator>().onEvent.Add(this, [this](const std::string& event) {
    if (event == Alert) {
      ExecuteAction();
    }
  });
}

void ExecuteActionOnAnimationAlert::ExecuteAction() {
  // Emptied before the call, so an action that sets a new one doesn't lose it.
  std::exchange(OnEventFired, {})();
}

}  // namespace Puzzle
