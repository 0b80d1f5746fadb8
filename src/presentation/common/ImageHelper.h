#pragma once

#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"

namespace Presentation {

class ImageHelper {
 public:
  // The largest size with the picture's own shape that lies inside the rectangle.
  static void FitAspectRatioInsideAnotherRect(Engine::Picture& image, const Engine::Rectangle& fillableRect);
  // The factor from the picture's own size to that one; 1 without a picture.
  static float GetScaleDifference(const Engine::Picture& image, const Engine::Rectangle& fillableRect);
};

}  // namespace Presentation
