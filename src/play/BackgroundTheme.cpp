/*
 * Gives every theme the palette of the game configuration, as themes store none themselves.
 */
#include "play/BackgroundTheme.h"

#include "metagame/config/GameConfiguration.h"

namespace Play {

std::shared_ptr<Loomwick::ColorPaletteCore::ColorPaletteScriptable> BackgroundTheme::ColorPalette() const {
  return Metagame::GameConfiguration::Get().ColorPalette.Get();
}

}  // namespace Play
