/*
 * Holds what a steady rotation needs: the rectangle to turn and the speed, which may change at any
 * time because each update reads it afresh.
 */
#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

class RotateImageForEver final : public Engine::Component {
 public:
  // The one that Update turns. It must be set, as Update doesn't check it.
  Engine::Ref<Engine::Rectangle> m_ImageRT;
  Engine::Ref<Engine::Picture> m_Image;
  float m_RotationSpeed = 0;  // degrees a second, in game time

  Engine::Ref<Engine::Rectangle> RotatingImageRTTransform() const { return m_ImageRT; }
  Engine::Ref<Engine::Picture> ImageRotating() const { return m_Image; }
  void SetRotationSpeed(float speed) { m_RotationSpeed = speed; }
  void Update() override;
};

}  // namespace Presentation
