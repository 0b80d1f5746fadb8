#pragma once

#include "engine/draw/Bounds.h"
#include "engine/draw/Camera.h"

namespace Play {

// Places the game camera so that a board fills the part of the screen that is free for it.
class CameraLevelFitter {
 public:
  struct Angles {
    float vertical = 0, horizontal = 0;  // radians
  };

  // `customAspectRatio`: width over height of the free area, as wide as the screen; 0 or less: the whole
  // screen. `padding`: a share of the board's size around it. `target`: an interface object, at whose height
  // on the screen the board's centre comes to lie.
  static void MoveCameraToLevel(Engine::Camera& camera, const Engine::Bounds& bounds, float customAspectRatio,
                                float padding, const Engine::SceneObject* target);
  static Angles GetPerspectiveCameraFovsInRad(const Engine::Camera& camera, float customAspectRatio);
  // `depth`: the z of the plane whose centre comes to lie there.
  static void SetOffsetBasedOnUi(Engine::Camera& camera, float depth, const Engine::SceneObject& target);
  static Engine::Vector2 GetWorldSizeAtDistance(const Engine::Camera& camera, float distanceFromCamera);
  static float Remap(float value, float minOutput, float maxOutput) {
    return (maxOutput - minOutput) * value + minOutput;
  }
};

}  // namespace Play
