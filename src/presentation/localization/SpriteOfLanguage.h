#pragma once

#include <vector>

#include "engine/draw/Image.h"
#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

// The image for the present language, else the English one, else the fallback, else the first.
template <class Sprite>
Engine::Image SpriteOfLanguage(const std::vector<Sprite>& sprites, Core::DeviceLanguage Sprite::*language,
                               Engine::Image Sprite::*image, const Engine::Image& fallback = {}) {
  for (Core::DeviceLanguage wanted :
       {Core::LocalizationController::CurrentLanguage(), Core::DeviceLanguage::English}) {
    for (const Sprite& sprite : sprites) {
      if (sprite.*language == wanted) return sprite.*image;
    }
  }
  if (fallback || sprites.empty()) return fallback;
  return sprites.front().*image;
}

}  // namespace Brisoka::Localization::Helpers
