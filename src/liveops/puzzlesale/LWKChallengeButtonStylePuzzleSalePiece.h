#pragma once

#include <cmath>

#include "engine/ui/Layout.h"
#include "presentation/themes/ColorPaletteController.h"
#include "presentation/themes/LWKChallengeButtonStyle.h"

namespace LiveOps {

// For a button whose label stands in a layout: the style raises it by the layout's padding.
class LWKChallengeButtonStylePuzzleSalePiece final
    : public Loomwick::ColorPaletteCore::LWKChallengeButtonStyle {
 public:
  Engine::Ref<Engine::HorizontalLayout> horizontalLayoutGroup;

  void UpdateStyle() override {
    LWKChallengeButtonStyle::UpdateStyle();
    if (!buttonText) return;
    const float styles =
        Loomwick::ColorPaletteCore::ColorPaletteController::GetChallengeButtonStyle(buttonStyle)
            .textYPositionOffset;
    horizontalLayoutGroup->padding.bottom =
        std::trunc(overrideTextYPositionOffset ? textYPositionOffset : styles);
    buttonText->Object().SetLocalPosition(TextStartPosition);
  }
};

}  // namespace LiveOps
