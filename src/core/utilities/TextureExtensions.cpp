#include "core/utilities/TextureExtensions.h"

#include <cmath>

#include "engine/values/Rounding.h"

namespace QuillonCore::Utilities::Extensions {

using Engine::Color;
using Engine::Pixels;

namespace {

// Positions count from the lower left corner; those beyond the edge take the edge's pixel.
Color Sample(const Pixels& source, float x, float y) {
  const int column = std::clamp(static_cast<int>(x), 0, source.width - 1);
  const int row = std::clamp(static_cast<int>(y), 0, source.height - 1);
  return source.At(column, source.height - 1 - row);
}

Color Blend(const Pixels& source, float x, float y) {
  const float left = std::floor(x), right = std::ceil(x), low = std::floor(y), high = std::ceil(y);
  const Color below = Engine::Lerp(Sample(source, left, low), Sample(source, right, low), x - left);
  const Color above = Engine::Lerp(Sample(source, left, high), Sample(source, right, high), x - left);
  return Engine::Lerp(below, above, y - low);
}

// The mean of the source pixels that one target pixel covers.
Color Average(const Pixels& source, float x, float y, float halfWidth, float halfHeight) {
  const float right = std::min(std::ceil(x + halfWidth), static_cast<float>(source.width));
  const float top = std::min(std::ceil(y + halfHeight), static_cast<float>(source.height));
  Color sum{0, 0, 0, 0};
  float count = 0;
  for (float row = std::max(std::floor(y - halfHeight), 0.f); row < top; ++row) {
    for (float column = std::max(std::floor(x - halfWidth), 0.f); column < right; ++column) {
      const Color pixel = Sample(source, column, row);
      sum = {sum.r + pixel.r, sum.g + pixel.g, sum.b + pixel.b, sum.a + pixel.a};
      ++count;
    }
  }
  return {sum.r / count, sum.g / count, sum.b / count, sum.a / count};
}

}  // namespace

Engine::Image TextureExtensions::ToSprite(Pixels texture) {
  return Engine::Image::FromPixels(std::move(texture)).WithPivot({0.5f, 0.5f});
}

Pixels TextureExtensions::ResizeTexture(const Pixels& source, ImageFilterMode filterMode, float scale) {
  Pixels target;
  target.width = std::max(Engine::RoundToWhole(source.width * scale), 0);
  target.height = std::max(Engine::RoundToWhole(source.height * scale), 0);
  target.rgba.resize(static_cast<std::size_t>(target.width) * target.height);
  const float stepX = static_cast<float>(source.width) / target.width;
  const float stepY = static_cast<float>(source.height) / target.height;
  for (int row = 0; row < target.height; ++row) {
    for (int column = 0; column < target.width; ++column) {
      const float x = column * stepX, y = row * stepY;
      Color pixel{0, 0, 0, 0};
      switch (filterMode) {
        case ImageFilterMode::Nearest:
          pixel = Sample(source, Engine::Round(x), Engine::Round(y));
          break;
        case ImageFilterMode::Biliner:
          pixel = Blend(source, x, y);
          break;
        case ImageFilterMode::Average:
          pixel = Average(source, x, y, stepX / 2, stepY / 2);
          break;
      }
      target.Set(column, target.height - 1 - row, pixel);
    }
  }
  return target;
}

}  // namespace QuillonCore::Utilities::Extensions
