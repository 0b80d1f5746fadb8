/*
 * Holds the current palette and answers colour and button style requests from it. A palette is
 * prepared as soon as it is set, so its lookups are filled before anyone asks. Only an override
 * tells the listeners.
 */
#include "presentation/themes/ColorPaletteController.h"

#include <cmath>

#include "engine/base/Run.h"

namespace Loomwick::ColorPaletteCore {

namespace {

struct State {
  // Until the start-up has chosen one: an empty palette, which colours everything as missing.
  std::shared_ptr<ColorPaletteScriptable> palette = std::make_shared<ColorPaletteScriptable>();
  Engine::CallbackList<> changed;
};
Engine::RunLocal<State> state;

// Clamps first, so the result always fits a byte: 0.2 becomes 51, and 1.5 becomes 255.
std::uint8_t ToByte(float channel) {
  return static_cast<std::uint8_t>(std::nearbyint(Engine::Clamp01(channel) * 255));
}

}  // namespace

Engine::CallbackList<>& ColorPaletteController::OnColorPaletteChanged() {
  return state->changed;
}

// The palette must not be null, as it is used at once.
void ColorPaletteController::Initialize(std::shared_ptr<ColorPaletteScriptable> palette) {
  state->palette = std::move(palette);
  state->palette->Initialize();
}

void ColorPaletteController::OverrideColorPalette(std::shared_ptr<ColorPaletteScriptable> palette) {
  Initialize(std::move(palette));
  // Comes last, so listeners that ask for colours get those of the new palette.
  state->changed();
}

Color32 ColorPaletteController::GetColor(LwkColorType type) {
  const Engine::Color color = state->palette->GetColor(type);
  return {ToByte(color.r), ToByte(color.g), ToByte(color.b), ToByte(color.a)};
}

ChallengeButtonStyleAssociation ColorPaletteController::GetChallengeButtonStyle(LwkButtonStyle style) {
  return state->palette->GetChallengeButtonStyle(style);
}

}  // namespace Loomwick::ColorPaletteCore
