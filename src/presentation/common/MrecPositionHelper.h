#pragma once

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace LoomwickCommon::Helpers {

class MrecPositionHelper {
 public:
  // In the middle of the space between the reference and the lower edge of the canvas.
  static void CalculateMrecPosition(Engine::Rectangle& target, const Engine::Canvas& parentCanvas,
                                    const Engine::Rectangle& reference, bool isCanvasOverlay);
};

}  // namespace LoomwickCommon::Helpers
