/*
 * Steps by hand through the objects of a theme: next and previous move a counter that wraps around
 * the list, and the other buttons show, hide or reset. The list must hold at least one object,
 * since the counter is taken modulo its size.
 */
#pragma once

#include <vector>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "liveops/renovation/RenovationStepObjectController.h"

namespace LiveOps {

// For whoever draws a theme: goes through its step objects, without the saved record.
class RenovateTemporaryDebug final : public Engine::Component {
 public:
  std::vector<Engine::Ref<RenovationStepObjectController>> steps;
  Engine::Ref<Engine::Button> next, previous, unlock, show, hide, reset;
  Engine::Ref<Engine::Label> step;

  void OnCreate() override {
    next->onClick.Add(this, [this] { MoveTo(_counter + 1); });
    // The size is added first because the counter is unsigned: with 16 objects, 0 becomes 15 and
    // not a huge number.
    previous->onClick.Add(this, [this] { MoveTo(_counter + steps.size() - 1); });
    unlock->onClick.Add(this, [this] { steps[_counter]->Show(true); });
    show->onClick.Add(this, [this] { steps[_counter]->Show(false); });
    hide->onClick.Add(this, [this] { steps[_counter]->Hide(); });
    reset->onClick.Add(this, &RenovateTemporaryDebug::Reset);
  }
  void OnStart() override { Reset(); }

 private:
  void Reset() {
    for (const auto& object : steps)
      object->Hide();
    MoveTo(0);
    steps.front()->Show(true);
  }
  void MoveTo(std::size_t index) {
    _counter = index % steps.size();
    step->text = std::to_string(_counter);
  }

  std::size_t _counter = 0;
};

}  // namespace LiveOps
