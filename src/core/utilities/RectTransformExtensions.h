#pragma once

#include "engine/ui/Rectangle.h"

namespace QuillonCore::Utilities::Extensions {

class RectTransformExtensions {
 public:
  // Screen pixels in the units of a canvas.
  static float TranslatePixelsToRectUnits(const Engine::Rectangle& canvas, float pixels, float screenHeight) {
    return canvas.Height() / screenHeight * pixels;
  }
};

}  // namespace QuillonCore::Utilities::Extensions
