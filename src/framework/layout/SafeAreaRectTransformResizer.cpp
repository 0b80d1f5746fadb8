/*
 * Sets a panel's anchors to the safe area and watches the screen for changes. All resizers share
 * one record of the orientation, size and safe area last seen. Only the first in the list compares
 * it with the device; a new safe area is then applied to every resizer, and a turn or a new size
 * goes to the listeners.
 */
#include "framework/layout/SafeAreaRectTransformResizer.h"

#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/ui/SafeArea.h"

namespace Quillon {

using Engine::Device;
using Engine::SafeArea;
using Engine::Screen;

// The screen as it was when somebody last looked, first by the first resizer.
struct SafeAreaRectTransformResizer::ScreenRecord {
  Engine::CallbackList<> onChanged;
  std::vector<Engine::Ref<SafeAreaRectTransformResizer>> resizers;
  bool isTaken = false;
  Device::Orientation orientation = Device::Orientation::LandscapeLeft;
  Engine::Vector2 resolution;
  Engine::Rect safeArea;

  void Take() {
    isTaken = true;
    orientation = Device::CurrentOrientation();
    resolution = Screen::Size();
    safeArea = SafeArea::Pixels();
  }
};

SafeAreaRectTransformResizer::ScreenRecord& SafeAreaRectTransformResizer::Known() {
  static Engine::RunLocal<ScreenRecord> known;
  return *known;
}

Engine::CallbackList<>& SafeAreaRectTransformResizer::OnResolutionOrOrientationChanged() {
  return Known().onChanged;
}
const std::vector<Engine::Ref<SafeAreaRectTransformResizer>>& SafeAreaRectTransformResizer::Resizers() {
  return Known().resizers;
}

// The canvas and the panel are looked up before ApplySafeArea, which needs both.
void SafeAreaRectTransformResizer::OnCreate() {
  Known().resizers.emplace_back(this);
  _canvas = Get<Engine::Canvas>();
  if (!safeAreaTransform) {
    if (Engine::SceneObject* child = Object().Find("SafeArea")) {
      safeAreaTransform = child->Get<Engine::Rectangle>();
    }
  }
  // Only the first resizer takes the record; a later one would otherwise hide a change that hasn't
  // been announced yet.
  if (!Known().isTaken) Known().Take();
  ApplySafeArea();
}

void SafeAreaRectTransformResizer::OnDestroy() {
  // Drops dead references too, so the front of the list is a living resizer. When the first one
  // goes, the next takes over the watch.
  std::erase_if(Known().resizers, [this](const auto& resizer) { return !resizer || resizer == this; });
}

void SafeAreaRectTransformResizer::ApplySafeArea() {
  if (!safeAreaTransform) return;
  const Engine::Rect safe = SafeArea::Pixels();
  const Engine::Vector2 canvas = _canvas->ScreenSize();
  // Anchors are fractions of the canvas: on one 2000 wide, a safe area from 100 to 1900 gives 0.05
  // and 0.95.
  safeAreaTransform->SetAnchors(safe.Min() / canvas, safe.Max() / canvas);
}

void SafeAreaRectTransformResizer::Update() {
  if (Known().resizers.front() != this) return;  // one looks for all
  const bool turned = Device::Current().IsMobile() && Device::CurrentOrientation() != Known().orientation;
  // Compared before any handler runs, because OrientationChanged also records the size. A turn
  // that changes the size therefore calls the listeners twice, with the new safe area applied in
  // between.
  const bool resized = Screen::Size() != Known().resolution;
  if (turned) OrientationChanged();
  if (SafeArea::Pixels() != Known().safeArea) SafeAreaChanged();
  if (resized) ResolutionChanged();
}

void SafeAreaRectTransformResizer::OrientationChanged() {
  // The record is updated before the callbacks, so the next update doesn't report the same turn
  // again.
  Known().orientation = Device::CurrentOrientation();
  Known().resolution = Screen::Size();
  Known().onChanged();
}

void SafeAreaRectTransformResizer::SafeAreaChanged() {
  Known().safeArea = SafeArea::Pixels();
  // Walks a copy, so the loop holds even if a resizer is created or destroyed on the way.
  const auto resizers = Known().resizers;
  for (const auto& resizer : resizers) {
    if (resizer) resizer->ApplySafeArea();
  }
}

void SafeAreaRectTransformResizer::ResolutionChanged() {
  Known().resolution = Screen::Size();
  Known().onChanged();
}

}  // namespace Quillon
