#pragma once

#include "engine/draw/Image.h"

namespace Quillon {

class Texture2DHelper {
 public:
  // A new picture of another size, with colours blended between neighbours.
  static Engine::Pixels ScaleTexture(const Engine::Pixels& source, int targetWidth, int targetHeight);
  // The offset is that of the lower left corner. Throws ArgumentError when the replacement doesn't fit.
  static void ReplaceTexturePart(Engine::Pixels& baseTexture, const Engine::Pixels& replaceTexture,
                                 int offsetX, int offsetY);
};

}  // namespace Quillon
