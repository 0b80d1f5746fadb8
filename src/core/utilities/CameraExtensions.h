#pragma once

#include "engine/draw/Camera.h"

namespace QuillonCore::Utilities::Extensions {

class CameraExtensions {
 public:
  // What the camera shows of the world's own plane, at depth 0.
  static Engine::Vector2 GetSizeOfScreenInWorldCoordinates(const Engine::Camera& camera) {
    return camera.WorldSizeAt(-camera.Object().Position().z);
  }
  static float TranslatePixelsToWorldUnits(const Engine::Camera& camera, float pixels, float screenHeight) {
    return GetSizeOfScreenInWorldCoordinates(camera).y * pixels / screenHeight;
  }
};

}  // namespace QuillonCore::Utilities::Extensions
