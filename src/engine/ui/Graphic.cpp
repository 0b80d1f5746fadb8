/*
 * Computes the tint from the clock whenever it is asked for, so a fade needs no update per frame.
 */
#include "engine/ui/Graphic.h"

#include "engine/base/Time.h"
#include "engine/ui/Canvas.h"

namespace Engine {

float Graphic::PixelsPerUnit() const {
  const Canvas* canvas = Canvas::RootOf(Object());
  return canvas ? canvas->ScaleFactor() : 1;
}

void Graphic::FadeTint(Color tint, float seconds) {
  // Must come before the other fields change: Tint reads them, and an interrupted fade goes on
  // from the colour it had reached.
  _tintFrom = Tint();
  _tintTo = tint;
  _tintSeconds = seconds;
  _tintStart = Time::UnscaledNow();
}

bool Graphic::StopsTouch(Vector2 screenPoint) const {
  return blocksTouches && Box().Contains(screenPoint, touchMargins);
}

Color Graphic::Tint() const {
  if (_tintSeconds <= 0) {
    return _tintTo;
  }
  return Lerp(_tintFrom, _tintTo,
              Clamp01(static_cast<float>(Time::UnscaledNow() - _tintStart) / _tintSeconds));
}

}  // namespace Engine
