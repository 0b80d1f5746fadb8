#pragma once

#include "engine/draw/Camera.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerHandlers.h"

namespace Screens {

// A hand that bounces towards something in the world. Template "TutorialPointer".
class TutorialPointerModule final : public Engine::Component, public Engine::IPointerClick {
 public:
  enum class PointerDirection { UP, DOWN, LEFT, RIGHT };
  enum class PointerOffset { NONE, SMALL, BIG };

  Engine::Ref<Engine::SceneObject> pointerTransform;
  Engine::Ref<Engine::Picture> pointerImage;
  // World units that it keeps from the sides of the screen: on common screens, and on tall ones.
  float pointerWidthInWorldPositionOn916 = 0.36f, pointerWidthInWorldPositionOn920 = 0.27f;

  void OnCreate() override;
  void OnPointerClick(const Engine::PointerEvent& event) override;

  void Play(const Engine::SceneObject& clickTarget, PointerDirection direction,
            const Engine::Camera& targetCamera, PointerOffset offset = PointerOffset::NONE, float speed = 1,
            Engine::Border rayCastPadding = {});
  void Stop();
  void SetCallback(Engine::Callback<> action) { _callbackOnClick = std::move(action); }
  void OnCompleteStep();

 private:
  Engine::Vector3 KeepInSight(Engine::Vector3 point, const Engine::Camera& camera) const;

  Engine::Border _defaultRayCastPadding;
  Engine::Tween _currentAnimation;
  Engine::Callback<> _callbackOnClick;
};

}  // namespace Screens
