/*
 * Stretches a rectangle between two interface elements and reports the shape of the area between
 * them.
 */
#include "play/GameplayBounds.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"

namespace Play {
namespace {

// After a change of the screen the canvas may not have followed yet.
Engine::Canvas& FittedCanvasOf(const Engine::Rectangle& rectangle) {
  Engine::Canvas& canvas = *Engine::Canvas::RootOf(rectangle.Object());
  canvas.Fit();
  return canvas;
}

float ScreenHeightOf(const Engine::Rectangle& bound) {
  FittedCanvasOf(bound);
  return bound.Object().Position().y;
}

}  // namespace

void GameplayBounds::AdjustBounds() {
  const float top = ScreenHeightOf(*topBound), bottom = ScreenHeightOf(*bottomBound);
  const float scale = FittedCanvasOf(*boundsRect).ScaleFactor();
  // Positions are in screen pixels but offsets in canvas units, hence the division. A screen 2000
  // high, a top at 1800 and a scale of 2 give -100.
  boundsRect->SetOffsetMax({boundsRect->OffsetMax().x, -(Engine::Screen::Size().y - top) / scale});
  boundsRect->SetOffsetMin({boundsRect->OffsetMin().x, bottom / scale});
}

float GameplayBounds::GetCustomGameplayAspectRatio() {
  // Measured only after fitting, or the ratio would belong to the previous layout.
  AdjustBounds();
  return boundsRect->Width() / boundsRect->Height();
}

}  // namespace Play
