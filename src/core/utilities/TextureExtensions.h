#pragma once

#include "engine/draw/Image.h"

namespace QuillonCore::Utilities::Extensions {

class TextureExtensions {
 public:
  enum class ImageFilterMode { Nearest = 0, Biliner = 1, Average = 2 };

  // The whole texture, turning about its centre.
  static Engine::Image ToSprite(Engine::Pixels texture);
  // A new texture; sizes are rounded, halves to the even number.
  static Engine::Pixels ResizeTexture(const Engine::Pixels& source, ImageFilterMode filterMode, float scale);
};

}  // namespace QuillonCore::Utilities::Extensions
