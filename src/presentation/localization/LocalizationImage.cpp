/*
 * Shows the sprite that SpriteOfLanguage picks from the component's list, and picks again at each
 * localization update.
 */
#include "presentation/localization/LocalizationImage.h"

#include "engine/ui/Picture.h"
#include "presentation/localization/SpriteOfLanguage.h"

namespace Quillon {

void LocalizationImage::OnLocalizationUpdate() {
  Need<Engine::Picture>().image = Brisoka::Localization::Helpers::SpriteOfLanguage(
      Sprites, &LocalizedSprite::Language, &LocalizedSprite::Sprite);
}

}  // namespace Quillon
