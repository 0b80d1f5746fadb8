#pragma once

#include <vector>

#include "engine/motion/Tween.h"
#include "engine/objects/Component.h"
#include "engine/ui/Button.h"
#include "play/RuvTooltip.h"
#include "puzzle/LevelController.h"

namespace Play {

// The power-ups below the board: a button takes one in hand, the next tap on a piece uses it, a second press
// puts it back.
class PowerUpBar final : public Engine::Component {
 public:
  struct Slot {
    Puzzle::PowerUpType powerUp{};
    Engine::Ref<Engine::Button> button;
    std::string descriptionKey;
  };

  std::vector<Slot> slots;
  Engine::Ref<RuvTooltip> hint;  // what to do with the one in hand
  std::string noTargetKey;
  Engine::Ref<RUV::Core::LevelController> levelController;

  void OnCreate() override;
  void Update() override;

 private:
  void Press(int slot);
  void TakeInHand(int slot);
  void PutBack();
  Engine::Routine HideHintLater();

  int _inHand = -1;
  Engine::Tween _swing;
  Engine::RoutineHandle _hiding;
};

}  // namespace Play
