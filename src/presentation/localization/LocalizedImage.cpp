/*
 * Picks the sprite for the present language out of the list each time a localization update
 * arrives.
 */
#include "presentation/localization/LocalizedImage.h"

#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/SpriteOfLanguage.h"

namespace Brisoka::Localization::Components {

void LocalizedImage::OnLocalizationUpdate() {
  // Looked up on the first update, then kept.
  if (!_image) _image = Need<Engine::Picture>();
  _image->image = Helpers::SpriteOfLanguage(sprites, &LocalizedSprite::language, &LocalizedSprite::sprite,
                                            fallbackSprite);
}

}  // namespace Brisoka::Localization::Components
