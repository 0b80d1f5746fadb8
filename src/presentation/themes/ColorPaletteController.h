#pragma once

#include <array>
#include <cstdint>
#include <memory>

#include "engine/base/Callback.h"
#include "presentation/themes/ColorPaletteScriptable.h"

namespace Loomwick::ColorPaletteCore {

// Red, green, blue and alpha, 0 to 255 each.
using Color32 = std::array<std::uint8_t, 4>;

// The palette of the present theme.
class ColorPaletteController {
 public:
  static Engine::CallbackList<>& OnColorPaletteChanged();

  // Start-up step, after the first scene: takes the first palette without telling anybody.
  static void Initialize(std::shared_ptr<ColorPaletteScriptable> palette);
  static void OverrideColorPalette(std::shared_ptr<ColorPaletteScriptable> palette);

  static Color32 GetColor(LwkColorType type);
  static ChallengeButtonStyleAssociation GetChallengeButtonStyle(LwkButtonStyle style);
};

}  // namespace Loomwick::ColorPaletteCore
