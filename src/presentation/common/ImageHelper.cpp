/*
 * Fits a picture's box into a rectangle without changing the picture's shape.
 */
#include "presentation/common/ImageHelper.h"

#include <algorithm>

namespace Presentation {

void ImageHelper::FitAspectRatioInsideAnotherRect(Engine::Picture& image,
                                                  const Engine::Rectangle& fillableRect) {
  if (image.image) {
    image.Box().SetSize(image.image.Size() * GetScaleDifference(image, fillableRect));
  }
}

float ImageHelper::GetScaleDifference(const Engine::Picture& image, const Engine::Rectangle& fillableRect) {
  if (!image.image) {
    return 1;
  }
  // A 200 by 100 picture in a 100 by 100 rectangle gives 0.5 and 1; the smaller makes it 100 by
  // 50, the larger would overflow the width.
  const Engine::Vector2 factors = fillableRect.Size() / image.image.Size();
  return std::min(factors.x, factors.y);
}

}  // namespace Presentation
