#pragma once

#include <vector>

#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"
#include "presentation/localization/ALocalizedComponent.h"
#include "presentation/localization/DeviceLanguage.h"

namespace Brisoka::Localization::Components {

struct LocalizedSprite {
  Core::DeviceLanguage language = Core::DeviceLanguage::English;
  Engine::Image sprite;
};

// Gives the picture of its object the image of the language, else the English one.
class LocalizedImage final : public ALocalizedComponent {
 public:
  Engine::Image fallbackSprite;
  std::vector<LocalizedSprite> sprites;

  void OnLocalizationUpdate() override;

 private:
  Engine::Ref<Engine::Picture> _image;
};

}  // namespace Brisoka::Localization::Components
