#pragma once

#include "engine/draw/Camera.h"
#include "engine/ui/Rectangle.h"

namespace LoomwickCommon::Extensions {

class TransformExtensions {
 public:
  static void SetLayerRecursively(Engine::SceneObject& parent, int layer);
  // At once, the last one first.
  static void DestroyChildren(Engine::SceneObject& parent, const Engine::SceneObject* exceptFor = nullptr);
  static void ScaleToZero(Engine::SceneObject& object) { object.SetLocalScale(0); }
  // Where a point of the world is seen on a canvas, from its middle.
  static Engine::Vector2 WorldToCanvasPosition(Engine::Vector3 position, const Engine::Rectangle& canvasRect,
                                               const Engine::Camera& camera);
  static Engine::Vector2 CanvasToCanvasPosition(Engine::Vector3 position, const Engine::Rectangle& canvasRect,
                                                const Engine::Camera& camera) {
    return WorldToCanvasPosition(position, canvasRect, camera);
  }
};

}  // namespace LoomwickCommon::Extensions
