/*
 * Resizes pictures and pastes one into another. Callers count y from the lower edge, while the
 * pixel rows are stored from the top, so both methods turn y round before they touch a row.
 */
#include "framework/extensions/Texture2DHelper.h"

#include <cmath>

#include "engine/base/Errors.h"

namespace Quillon {

using Engine::Color;
using Engine::Pixels;

namespace {

// Widens the width first, so that the product isn't computed as an int. Pixels start at zero.
Pixels Empty(int width, int height) {
  return {width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width) * height)};
}

// `x` and `y` in pixels from the lower left corner.
Color Blend(const Pixels& source, float x, float y) {
  // The neighbours stop at the last column and the top row. In a source 2 wide, x = 1.5 gives left
  // 1 and right 1, so the edge colour repeats.
  const int left = static_cast<int>(x), right = std::min(left + 1, source.width - 1);
  const int below = source.height - 1 - static_cast<int>(y), above = std::max(below - 1, 0);
  const Color lower = Engine::Lerp(source.At(left, below), source.At(right, below), x - left);
  const Color upper = Engine::Lerp(source.At(left, above), source.At(right, above), x - left);
  return Engine::Lerp(lower, upper, y - std::floor(y));
}

}  // namespace

Pixels Texture2DHelper::ScaleTexture(const Pixels& source, int targetWidth, int targetHeight) {
  if (targetWidth <= 0 || targetHeight <= 0) throw Engine::OutOfRangeError("targetWidth, targetHeight");
  Pixels target = Empty(targetWidth, targetHeight);
  for (int y = 0; y < targetHeight; ++y) {
    for (int x = 0; x < targetWidth; ++x) {
      target.Set(x, targetHeight - 1 - y,
                 Blend(source, static_cast<float>(x) * source.width / targetWidth,
                       static_cast<float>(y) * source.height / targetHeight));
    }
  }
  return target;
}

void Texture2DHelper::ReplaceTexturePart(Pixels& baseTexture, const Pixels& replaceTexture, int offsetX,
                                         int offsetY) {
  // First stored row to overwrite: a base 100 high, an offset of 10 and a part 20 high give 70,
  // which leaves 10 rows below. Negative means the part sticks out at the top.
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
