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
  Device::Orientation orientation = Device::Current().orientation;
  Engine::Vector2 resolution = Screen::Size();
  Engine::Rect safeArea = SafeArea::Pixels();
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

void SafeAreaRectTransformResizer::OnCreate() {
  Known().resizers.emplace_back(this);
  _canvas = Get<Engine::Canvas>();
  if (!safeAreaTransform) {
    if (Engine::SceneObject* child = Object().Find("SafeArea")) {
      safeAreaTransform = child->Get<Engine::Rectangle>();
    }
  }
  ApplySafeArea();
}

void SafeAreaRectTransformResizer::OnDestroy() {
  std::erase_if(Known().resizers, [this](const auto& resizer) { return !resizer || resizer == this; });
}

void SafeAreaRectTransformResizer::ApplySafeArea() {
  if (!safeAreaTransform) return;
  const Engine::Rect safe = SafeArea::Pixels();
  const Engine::Vector2 canvas = _canvas->ScreenSize();
  safeAreaTransform->SetAnchors(safe.Min() / canvas, safe.Max() / canvas);
}

void SafeAreaRectTransformResizer::Update() {
  if (Known().resizers.front() != this) return;  // one looks for all
  const Device& device = Device::Current();
  const bool turned = device.IsMobile() && device.orientation != Known().orientation;
  const bool resized = Screen::Size() != Known().resolution;
  if (turned) OrientationChanged();
  if (SafeArea::Pixels() != Known().safeArea) SafeAreaChanged();
  if (resized) ResolutionChanged();
}

void SafeAreaRectTransformResizer::OrientationChanged() {
  Known().orientation = Device::Current().orientation;
  Known().resolution = Screen::Size();
  Known().onChanged();
}

void SafeAreaRectTransformResizer::SafeAreaChanged() {
  Known().safeArea = SafeArea::Pixels();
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
