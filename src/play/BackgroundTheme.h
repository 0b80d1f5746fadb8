/*
 * Carries a level's theme as plain data: picture and colour are fields of the record, while the
 * palette is fetched from outside it.
 */
#pragma once

#include "metagame/level/LevelRuntimeInformation.h"

namespace Play {

// A designer record: the world behind a board.
struct BackgroundTheme final : Metagame::ILevelTheme {
  Engine::Image backgroundTexture;
  Engine::Color themeColor;

  Engine::Image BackgroundTexture() const override { return backgroundTexture; }
  Engine::Color ColorForTheme() const override { return themeColor; }
  std::shared_ptr<Loomwick::ColorPaletteCore::ColorPaletteScriptable> ColorPalette() const override;
};
// A new field must be listed here too, or code that goes by the description passes it over.
BOOST_DESCRIBE_STRUCT(BackgroundTheme, (), (backgroundTexture, themeColor))

}  // namespace Play
