#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"

namespace LiveOps {

// Celebrates the bonus of the whole picture.
class PuzzleSaleBigCoinReward final : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Button> confirmButton;
  Engine::Ref<Engine::SceneObject> circleHolder;

  void OnCreate() override { confirmButton->onClick.Add(this, &PuzzleSaleBigCoinReward::Confirm); }
  void ShowReward();
  void Hide();  // at once

 private:
  void Confirm();

  Engine::Tween _motion;
};

}  // namespace LiveOps
