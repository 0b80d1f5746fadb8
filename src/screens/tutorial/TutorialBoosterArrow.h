#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerHandlers.h"

namespace Screens {

// The arrow that bounces at a booster, also while the game is paused. Look::AddBoosterArrow makes one.
class TutorialBoosterArrow final : public Engine::Component, public Engine::IPointerClick {
 public:
  enum class PointerDirection { UP, DOWN, LEFT, RIGHT };  // DOWN: from above

  Engine::Ref<Engine::SceneObject> arrow;
  Engine::Ref<Engine::Picture> arrowImage;

  void OnCreate() override;
  void OnPointerClick(const Engine::PointerEvent& event) override;

  void Play(const Engine::SceneObject& clickTarget, PointerDirection direction);
  void Stop();
  void SetCallback(Engine::Callback<> action) { _callbackOnClick = std::move(action); }
  void OnCompleteStep() { _callbackOnClick = {}; }

 private:
  Engine::Tween _currentAnimation;
  Engine::Callback<> _callbackOnClick;
};

}  // namespace Screens
