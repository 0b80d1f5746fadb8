#pragma once

#include <string>

#include "engine/draw/Image.h"

namespace Presentation {

class StreamingAssetsBackgroundLoader {
 public:
  // `path`: below the game's assets. False, with a blank picture, when it can't be read.
  static bool GetTextureFromPath(const std::string& path, Engine::Image& texture);
};

}  // namespace Presentation
