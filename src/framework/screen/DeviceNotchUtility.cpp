/*
 * Answers questions about covered screen edges from one notch provider, which is created at first
 * use and shared by all calls. Pixel values pass straight through from the provider, while the
 * world unit variants convert them with the given camera and the current screen height. Nothing is
 * cached here, so each query asks the provider again.
 */
#include "framework/screen/DeviceNotchUtility.h"

#include "core/utilities/CameraExtensions.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/ui/SafeArea.h"
#include "engine/values/Format.h"
#include "framework/screen/NotchProviderFactory.h"

namespace Quillon {

namespace {

float ToWorldUnits(const Engine::Camera& camera, float pixels) {
  // The fraction of a pixel is cut off before the conversion: 88.7 counts as 88.
  return QuillonCore::Utilities::Extensions::CameraExtensions::TranslatePixelsToWorldUnits(
      camera, std::trunc(pixels), Engine::Screen::Size().y);
}

}  // namespace

// The factory's choice is made once and stays for the life of this state; later changes to what
// the factory would choose have no effect here.
INotchProvider& DeviceNotchUtility::NotchProvider() {
  struct State {
    std::unique_ptr<INotchProvider> provider = NotchProviderFactory::CreateNotchProvider();
  };
  static Engine::RunLocal<State> state;
  return *state->provider;
}

float DeviceNotchUtility::TopNotchHeight() {
  return NotchProvider().TopNotchHeight();
}
float DeviceNotchUtility::BottomNotchHeight() {
  return NotchProvider().BottomNotchHeight();
}
float DeviceNotchUtility::LeftNotchWidth() {
  return NotchProvider().LeftNotchWidth();
}
float DeviceNotchUtility::RightNotchWidth() {
  return NotchProvider().RightNotchWidth();
}

float DeviceNotchUtility::TopNotchHeightInWorldUnits(const Engine::Camera& camera) {
  return ToWorldUnits(camera, TopNotchHeight());
}
float DeviceNotchUtility::BottomNotchHeightInWorldUnits(const Engine::Camera& camera) {
  return ToWorldUnits(camera, BottomNotchHeight());
}
// Widths are converted with the screen's height as well, since ToWorldUnits uses one pixel scale
// for both directions.
float DeviceNotchUtility::LeftNotchWidthInWorldUnits(const Engine::Camera& camera) {
  return ToWorldUnits(camera, LeftNotchWidth());
}
float DeviceNotchUtility::RightNotchWidthInWorldUnits(const Engine::Camera& camera) {
  return ToWorldUnits(camera, RightNotchWidth());
}

// Puts the notch values beside the raw screen size and safe area, so that the two can be compared.
// The values are read anew at each call.
std::string DeviceNotchUtility::DebugString() {
  using Engine::Text::Format;
  const Engine::Vector2 screen = Engine::Screen::Size();
  const Engine::Rect safe = Engine::SafeArea::Pixels();
  return "Notch Data\n" + Format("Has Notch: {0}\n", HasNotch()) +
         Format("Top: {0}, height: {1}\n", HasTopNotch(), TopNotchHeight()) +
         Format("Bottom: {0}, height: {1}\n", HasBottomNotch(), BottomNotchHeight()) +
         Format("Left: {0}, width: {1}\n", HasLeftNotch(), LeftNotchWidth()) +
         Format("Right: {0}, width: {1}\n", HasRightNotch(), RightNotchWidth()) +
         Format("Screen Size: {0} x {1}\n", screen.x, screen.y) +
         Format("Screen.safeArea: (x:{0:0.00}, y:{1:0.00}, width:{2:0.00}, height:{3:0.00})\n", safe.x,
                safe.y, safe.width, safe.height);
}

}  // namespace Quillon
