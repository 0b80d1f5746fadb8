#pragma once

#include <optional>
#include <vector>

#include "engine/base/Ray.h"
#include "engine/draw/Painter.h"
#include "engine/objects/Component.h"

namespace Engine {

// Sees the world in perspective, straight along +z with y up. Screen points are pixels from the lower left,
// distances are measured along z from the camera.
class Camera final : public Component {
 public:
  float fieldOfView = 60;  // from top to bottom, degrees
  float nearDistance = 0.1f;
  std::optional<float> aspect;  // width over height; none: the screen's own
  Color background = Color::Hex(0x2a3372);
  std::vector<Painter::Stop> gradient;  // from top to bottom, in place of the plain background
  Image backdrop;                       // fills any screen, in place of both

  // The first one that is active; none when there is no camera.
  static Camera* Main();

  float Aspect() const;
  Ray ScreenToRay(Vector2 point) const;
  Vector3 WorldToScreen(Vector3 point) const;  // z: the distance, below zero when it lies behind
  Vector3 ScreenToWorld(Vector2 point, float distance) const;
  Vector2 WorldSizeAt(float distance) const;  // what can be seen there

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace Engine
