/*
 * Checks the screen's aspect each update and, when it has changed, writes the narrow or the normal
 * cell size and spacing to the grid.
 */
#include "framework/layout/NarrowScreenGridLayoutAdapter.h"

#include "engine/draw/Screen.h"
#include "framework/layout/NearlyEqual.h"

namespace Quillon {

float NarrowScreenGridLayoutAdapter::Aspect() {
  const Engine::Vector2 screen = Engine::Screen::Size();
  return screen.x / screen.y;
}

void NarrowScreenGridLayoutAdapter::Update() {
  if (!grid) grid = Get<Engine::GridLayout>();
  const float aspect = Aspect();
  if (!grid || NearlyEqual(aspect, _lastAspect)) return;
  // Remembered even when no configuration is set, so one filled in later waits for the next
  // change.
  _lastAspect = aspect;
  ApplyConfig(IsScreenNarrow() ? Narrow : Normal);
}

void NarrowScreenGridLayoutAdapter::ApplyConfig(const std::optional<Config>& config) {
  if (!config) return;
  grid->cellSize = config->CellSize;
  grid->spacing = config->Spacing;
}

}  // namespace Quillon
