/*
 * Holds the settings of the press effect and two callback lists, one called when the shrinking
 * starts and the other when the growing back has ended.
 */
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Math.h"
#include "engine/objects/Component.h"
#include "engine/ui/PointerHandlers.h"

namespace Presentation {

// Shrinks its object a little while it is pressed.
class ButtonClickScaleAnimation final : public Engine::Component,
                                        public Engine::IPointerDown,
                                        public Engine::IPointerUp {
 public:
  // A factor on the object's own scale: at 0.95 an object of scale 2 goes to 1.9.
  float scaleMultiplier = 0.95f;
  float scaleDuration = 0.1f;  // seconds
  Engine::CallbackList<> OnAnimationStart, OnAnimationEnd;

  float AnimationDuration() const { return scaleDuration; }

  void OnStart() override;
  void OnPointerDown(const Engine::PointerEvent& event) override;
  void OnPointerUp(const Engine::PointerEvent& event) override;

 private:
  Engine::Vector3 _initialScale = Engine::Vector3::One();
};

}  // namespace Presentation
