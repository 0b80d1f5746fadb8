#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"

namespace LiveOps {

// The short answer to a tap on the board: where more pieces come from.
class JigsawInformationPopup final : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> group;
  Engine::Ref<Engine::Button> myButton;  // plays the next level
  Engine::Ref<Engine::SceneObject> playMore, completedObject;

  void OnEnable() override { Hide(); }
  void OnShow(bool isCompleted);  // nothing while it is open
  void Hide();

 private:
  void SetPressable(bool pressable) { group->interactable = group->blocksTouches = pressable; }

  Engine::Tween _showing;
};

}  // namespace LiveOps
