/*
 * Shifts a rectangle once at start, down by the top notch or up by the default ad height.
 */
#include "debug/performance/ProfilerOverlayPositioning.h"

#include "engine/ui/Canvas.h"
#include "framework/native/Native.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Quillon {

void ProfilerOverlayPositioning::OnStart() {
  // Pixels become canvas units here: a notch of 90 pixels at a scale factor of 3 moves the part by
  // -30 units.
  const float units = PixelsUp() / Engine::Canvas::Of(Object())->ScaleFactor();
  rectToAdjust->SetAnchoredPosition(rectToAdjust->AnchoredPosition() + Engine::Vector2{0, units});
}

float ProfilerOverlayPositioning::PixelsUp() const {
  switch (adjustFor) {
    case AdjustForEnum::None:
      return 0;
    case AdjustForEnum::Top:
      return -DeviceNotchUtility::TopNotchHeight();
    case AdjustForEnum::Bottom:
      return Native::AdDefaultHeightInPx();
  }
  throw Engine::OutOfRangeError("adjustFor");
}

}  // namespace Quillon
