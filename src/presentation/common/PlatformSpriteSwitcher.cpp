/*
 * Puts androidSprite on the target picture at start; without a picture it logs an error and stops.
 */
#include "presentation/common/PlatformSpriteSwitcher.h"

#include "framework/Debug.h"

namespace Presentation {

void PlatformSpriteSwitcher::OnStart() {
  if (!targetImage) {
    Quillon::Debug::LogError("PlatformSpriteSwitcher: No Image assigned!");
    return;
  }
  targetImage->image = androidSprite;
}

}  // namespace Presentation
