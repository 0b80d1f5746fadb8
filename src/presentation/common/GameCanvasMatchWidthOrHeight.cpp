/*
 * Sets the canvas's match factor once, on creation: tabletMatch on a tablet, phoneMatch on
 * anything else.
 */
#include "presentation/common/GameCanvasMatchWidthOrHeight.h"

#include "engine/ui/Canvas.h"
#include "framework/native/Native.h"

namespace Presentation {

void GameCanvasMatchWidthOrHeight::OnCreate() {
  Need<Engine::Canvas>().match = Quillon::Native::IsTablet() ? tabletMatch : phoneMatch;
}

}  // namespace Presentation
