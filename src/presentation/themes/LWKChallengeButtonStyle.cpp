/*
 * Dresses a button in a style of the palette: picture, colour, slicing, text look, height and text
 * position. The first Initialize measures the button before it is styled, and UpdateStyle works
 * from those measures, so offsets don't add up over repeated calls.
 */
#include "presentation/themes/LWKChallengeButtonStyle.h"

#include "engine/ui/Layout.h"
#include "presentation/themes/ColorPaletteController.h"

namespace Loomwick::ColorPaletteCore {

void LWKChallengeButtonStyle::OnStart() {
  Initialize();
}

void LWKChallengeButtonStyle::Initialize() {
  if (_isInitialized) {
    return;
  }
  // The layout must be settled before measuring, or the sizes kept below could be outdated.
  Engine::RebuildLayoutNow(*rectTransform);
  if (buttonText) {
    TextStartPosition = buttonText->Object().LocalPosition();
  }
  RectSize = rectTransform->Size();
  AnchoredPosition = rectTransform->AnchoredPosition();
  UpdateStyle();
  _isInitialized = true;
}

void LWKChallengeButtonStyle::ChangeStyle(LwkButtonStyle style) {
  // Lets ChangeStyle come before OnStart: the untouched measures are taken before the new style
  // goes on.
  Initialize();
  buttonStyle = style;
  UpdateStyle();
}

void LWKChallengeButtonStyle::UpdateStyle() {
  const ChallengeButtonStyleAssociation style = ColorPaletteController::GetChallengeButtonStyle(buttonStyle);
  if (buttonImage) {
    ApplyToImage(style);
  }
  if (!buttonText) {
    return;
  }
  if (style.textMaterial) {
    style.textMaterial->ApplyTo(*buttonText);
  }
  if (style.buttonHeightOffset != 0) {
    rectTransform->SetSize(RectSize + Engine::Vector2{0, style.buttonHeightOffset});
    // A height of 100 with an offset of 10 becomes 110, and the anchored position moves down by
    // 10.
    rectTransform->SetAnchoredPosition(AnchoredPosition - Engine::Vector2{0, style.buttonHeightOffset});
  }
  const float raise = overrideTextYPositionOffset ? textYPositionOffset : style.textYPositionOffset;
  buttonText->Object().SetLocalPosition(TextStartPosition + Engine::Vector3{0, raise});
}

void LWKChallengeButtonStyle::ApplyToImage(const ChallengeButtonStyleAssociation& style) {
  buttonImage->image = style.sprite.empty() ? Engine::Image() : Engine::Image::Load(style.sprite);
  buttonImage->color = style.buttonColor;
  if (!buttonImage->sliced) {
    return;
  }
  if (!dynamicSlice) {
    buttonImage->sliceScale = 1 / style.defaultSlicePixelPerUnits;
  } else if (buttonImage->image) {
    // Scales by height: a button 120 high with a picture 60 high gets 2. Without a picture there
    // is no height to divide by.
    buttonImage->sliceScale = rectTransform->Height() / buttonImage->image.Size().y;
  }
}

}  // namespace Loomwick::ColorPaletteCore
