#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Picture.h"

namespace Presentation {

// Shows the picture of the platform.
class PlatformSpriteSwitcher final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> targetImage;
  Engine::Image androidSprite, iosSprite;

  void OnStart() override;
};

}  // namespace Presentation
