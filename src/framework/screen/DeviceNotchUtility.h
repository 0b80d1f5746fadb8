/*
 * Offers each edge's cover as a pixel size, as a yes or no, and in world units for a camera. The
 * yes or no answers derive from the pixel sizes, so they cannot disagree with the same reading.
 */
#pragma once

#include <string>

namespace Engine {
class Camera;
}

namespace Quillon {

class INotchProvider;

// How far notches and rounded corners cover each edge of the screen, in pixels.
class DeviceNotchUtility {
 public:
  static float TopNotchHeight();
  static float BottomNotchHeight();
  static float LeftNotchWidth();
  static float RightNotchWidth();

  // Exactly 0 means the edge is free.
  static bool HasTopNotch() { return TopNotchHeight() > 0; }
  static bool HasBottomNotch() { return BottomNotchHeight() > 0; }
  static bool HasLeftNotch() { return LeftNotchWidth() > 0; }
  static bool HasRightNotch() { return RightNotchWidth() > 0; }
  // True if at least one edge is covered; the edges after the first covered one are not asked.
  static bool HasNotch() { return HasTopNotch() || HasBottomNotch() || HasLeftNotch() || HasRightNotch(); }

  static float TopNotchHeightInWorldUnits(const Engine::Camera& camera);
  static float BottomNotchHeightInWorldUnits(const Engine::Camera& camera);
  static float LeftNotchWidthInWorldUnits(const Engine::Camera& camera);
  static float RightNotchWidthInWorldUnits(const Engine::Camera& camera);

  static std::string DebugString();

 private:
  static INotchProvider& NotchProvider();
};

}  // namespace Quillon
