#pragma once

#include <vector>

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace Quillon {

// Fits a panel of its canvas into the safe part of the screen, and tells everybody when the screen changes.
class SafeAreaRectTransformResizer final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> safeAreaTransform;  // the child "SafeArea" when not set

  static Engine::CallbackList<>& OnResolutionOrOrientationChanged();
  static const std::vector<Engine::Ref<SafeAreaRectTransformResizer>>& Resizers();

  void ApplySafeArea();

  void OnCreate() override;
  void Update() override;
  void OnDestroy() override;

 private:
  struct ScreenRecord;
  static ScreenRecord& Known();
  static void OrientationChanged();
  static void SafeAreaChanged();
  static void ResolutionChanged();

  Engine::Ref<Engine::Canvas> _canvas;
};

}  // namespace Quillon
