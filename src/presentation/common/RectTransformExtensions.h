#pragma once

#include "engine/draw/Camera.h"
#include "engine/ui/Rectangle.h"

namespace LoomwickCommon::Extensions {

enum class RectTransformWorldPos { Top = 0, Bottom = 1, Middle = 2, Left = 3, Right = 4 };

// Rectangles of a screen canvas, whose world coordinates are pixels.
class RectTransformExtensions {
 public:
  // Where an edge of the rectangle lies in the world that the camera shows, at depth 0. No camera: the main
  // one.
  static Engine::Vector3 GetWorldPosition(const Engine::Rectangle& rect,
                                          RectTransformWorldPos positionToRequest,
                                          const Engine::Camera* camera = nullptr, float pointsOffset = 0);
  static Engine::Rect GetWorldRect(const Engine::Rectangle& rect);
  static bool Overlap(const Engine::Rectangle& a, const Engine::Rectangle& b, float threshold);
  // -1 when a stands further to the right, else 0.
  static int OverlapFromSideX(const Engine::Rectangle& a, const Engine::Rectangle& b);
  // The distances from the edges of a rectangle's anchors.
  static void SetLeft(Engine::Rectangle& rect, float left);
  static void SetRight(Engine::Rectangle& rect, float right);
  static void SetTop(Engine::Rectangle& rect, float top);
  static void SetBottom(Engine::Rectangle& rect, float bottom);
  // The factor with which a rectangle fits inside another one.
  static float GetScaleDifference(const Engine::Rectangle* rect, const Engine::Rectangle& other);
};

}  // namespace LoomwickCommon::Extensions
