#pragma once

#include "kit/Buttons.h"
#include "presentation/themes/ColorPaletteController.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"

namespace LiveOps::Look {

// The kit draws the button, so of a style it takes only the colour.
class OfferButtonStyle final : public Loomwick::ColorPaletteCore::LWKChallengeButtonStyle {
 public:
  void UpdateStyle() override {
    using Loomwick::ColorPaletteCore::ColorPaletteController;
    Kit::Recolor(Need<Engine::Button>(),
                 ColorPaletteController::GetChallengeButtonStyle(buttonStyle).buttonColor);
  }
};

}  // namespace LiveOps::Look
