#pragma once

#include <vector>

#include "engine/ui/Rectangle.h"

namespace LoomwickCommon::Helpers {

class ScreenHelper {
 public:
  // The smallest area with all the points; infinitely small without any.
  static Engine::Rect CalculateTargetsBoundingBox(const std::vector<Engine::Vector2>& points);
  static float CalculateOrthographicSize(const Engine::Rect& box, float cameraAspect, float padding);
  // In pixels from the lower left corner.
  static Engine::Rect GetScreenCoordinates(const Engine::Rectangle& rect);
};

}  // namespace LoomwickCommon::Helpers
