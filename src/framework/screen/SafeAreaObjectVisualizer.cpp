/*
 * Draws a frame around the area between the notches while the component is enabled. The layer is
 * added on enable and removed on disable, and the sizes are asked again at each paint, so a
 * rotation shows at the next one.
 */
#include "framework/screen/SafeAreaObjectVisualizer.h"

#include "core/utilities/RectExtensions.h"
#include "engine/draw/Screen.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Quillon {

namespace {
constexpr int AboveTheInterface = 100;
}

void SafeAreaObjectVisualizer::OnEnable() {
  Engine::Screen::AddLayer(AboveTheInterface, {this, &SafeAreaObjectVisualizer::Paint});
}
void SafeAreaObjectVisualizer::OnDisable() {
  Engine::Screen::RemoveLayer({this, &SafeAreaObjectVisualizer::Paint});
}

void SafeAreaObjectVisualizer::Paint(Engine::Painter& painter) {
  const Engine::Vector2 screen = Engine::Screen::Size();
  const float left = DeviceNotchUtility::LeftNotchWidth(), bottom = DeviceNotchUtility::BottomNotchHeight();
  // On 1000 by 2000 with 50 at the bottom and 100 at the top, the height is 1850.
  const Engine::Rect safe{left, bottom, screen.x - left - DeviceNotchUtility::RightNotchWidth(),
                          screen.y - bottom - DeviceNotchUtility::TopNotchHeight()};
  QuillonCore::Utilities::Extensions::RectExtensions::OutlineRect(painter, safe, {1, 0, 1, 1}, 8);
}

}  // namespace Quillon
