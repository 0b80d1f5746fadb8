/*
 * Paints a picture in its palette colour at the start and again whenever the palette is
 * overridden.
 */
#include "presentation/themes/LWKColorImage.h"

#include "presentation/themes/ColorPaletteController.h"

namespace Loomwick::ColorPaletteCore {

void LWKColorImage::OnStart() {
  UpdateColor();
  ColorPaletteController::OnColorPaletteChanged().Add(this, &LWKColorImage::UpdateColor);
}

void LWKColorImage::UpdateColor() {
  const Color32 shown = ColorPaletteController::GetColor(color);
  // The palette answers in bytes, but the picture takes shares of 1.
  ReferenceComponent()->color = {shown[0] / 255.f, shown[1] / 255.f, shown[2] / 255.f, shown[3] / 255.f};
}

}  // namespace Loomwick::ColorPaletteCore
