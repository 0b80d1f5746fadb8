/*
 * Turns the engine's safe area into four margins, each the gap between that area and one edge of
 * the screen.
 */
#include "framework/screen/SafeAreaProvider.h"

#include "engine/draw/Screen.h"
#include "engine/ui/SafeArea.h"

namespace Quillon {

using Engine::SafeArea;
using Engine::Screen;

float SafeAreaProvider::TopNotchHeight() const {
  // On a height of 2000, an area reaching up to 1900 leaves 100.
  return Screen::Size().y - SafeArea::Pixels().Max().y;
}
float SafeAreaProvider::BottomNotchHeight() const {
  return SafeArea::Pixels().y;
}
float SafeAreaProvider::LeftNotchWidth() const {
  return SafeArea::Pixels().x;
}
float SafeAreaProvider::RightNotchWidth() const {
  return Screen::Size().x - SafeArea::Pixels().Max().x;
}

}  // namespace Quillon
