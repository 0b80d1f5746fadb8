/*
 * Turns a place on the screen, given as a scene object, a vector or whole pixels, into a position
 * for the ad unit. The forms with a place all end in the one that takes whole pixels, which sets
 * the position before the base class shows the ad.
 */
#include "ads/wrappers/MrecAd.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Rectangle.h"
#include "engine/values/Rounding.h"

namespace Ads {

void MrecAd::Initialize(std::shared_ptr<IMrecUnit> mrec) {
  _mrecUnit = std::move(mrec);
  ABannerAd::Initialize(_mrecUnit);
}

bool MrecAd::Show(const Engine::Rectangle& placeholder, bool isCanvasOverlay) {
  if (!IsAvailable()) return false;
  Engine::Vector3 point = placeholder.Object().Position();
  // An overlay's position is taken as pixels already; others are projected by the main camera
  // first.
  if (!isCanvasOverlay) point = Engine::Ref(Engine::Camera::Main())->WorldToScreen(point);
  return Show(Engine::ToWhole(point.x), Engine::ToWhole(point.y), true);
}

bool MrecAd::Show(int x, int y, bool shouldTransposePivotToTopLeft) {
  if (!IsAvailable()) return false;
  // Turns a height above the lower edge into a distance from the upper one: on a screen 1920 high,
  // y = 300 becomes 1620.
  _mrecUnit->SetPosition(x, Engine::ToWhole(Engine::Screen::Size().y) - y, shouldTransposePivotToTopLeft);
  return Show();
}

bool MrecAd::Show(Engine::Vector2 offset, bool pivotOnTopLeft) {
  return Show(Engine::RoundToWhole(offset.x), Engine::RoundToWhole(offset.y), pivotOnTopLeft);
}

}  // namespace Ads
