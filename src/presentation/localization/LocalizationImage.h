/*
 * Pairs images with languages and declares a component that holds such pairs and overrides the
 * update hook to show one of them.
 */
#pragma once

#include <vector>

#include "engine/draw/Image.h"
#include "presentation/localization/DeviceLanguage.h"
#include "presentation/localization/LocalizationComponent.h"

namespace Quillon {

struct LocalizedSprite {
  // An entry that sets no language counts as English.
  Brisoka::Localization::Core::DeviceLanguage Language = Brisoka::Localization::Core::DeviceLanguage::English;
  Engine::Image Sprite;
};

class LocalizationImage final : public LocalizationComponent {
 public:
  std::vector<LocalizedSprite> Sprites;

  void OnLocalizationUpdate() override;
};

}  // namespace Quillon
