#include "framework/extensions/Texture2DHelper.h"

#include <cmath>

#include "engine/base/Errors.h"

namespace Quillon {

using Engine::Color;
using Engine::Pixels;

namespace {

Pixels Empty(int width, int height) {
  return {width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width) * height)};
}

// `x` and `y` in pixels, counted from a corner.
Color Blend(const Pixels& source, float x, float y) {
  const int left = static_cast<int>(x), top = static_cast<int>(y);
  const int right = std::min(left + 1, source.width - 1), bottom = std::min(top + 1, source.height - 1);
  const Color upper = Engine::Lerp(source.At(left, top), source.At(right, top), x - left);
  const Color lower = Engine::Lerp(source.At(left, bottom), source.At(right, bottom), x - left);
  return Engine::Lerp(upper, lower, y - top);
}

}  // namespace

Pixels Texture2DHelper::ScaleTexture(const Pixels& source, int targetWidth, int targetHeight) {
  if (targetWidth <= 0 || targetHeight <= 0) throw Engine::OutOfRangeError("targetWidth, targetHeight");
  Pixels target = Empty(targetWidth, targetHeight);
  for (int y = 0; y < targetHeight; ++y) {
    for (int x = 0; x < targetWidth; ++x) {
      target.Set(x, y,
                 Blend(source, static_cast<float>(x) * source.width / targetWidth,
                       static_cast<float>(y) * source.height / targetHeight));
    }
  }
  return target;
}

void Texture2DHelper::ReplaceTexturePart(Pixels& baseTexture, const Pixels& replaceTexture, int offsetX,
                                         int offsetY) {
  const int top = baseTexture.height - offsetY - replaceTexture.height;
  if (offsetX < 0 || offsetY < 0 || top < 0 || offsetX + replaceTexture.width > baseTexture.width) {
    throw Engine::ArgumentError("The replacement reaches beyond the picture.");
  }
  for (int y = 0; y < replaceTexture.height; ++y) {
    for (int x = 0; x < replaceTexture.width; ++x) {
      baseTexture.Set(offsetX + x, top + y, replaceTexture.At(x, y));
    }
  }
}

}  // namespace Quillon
