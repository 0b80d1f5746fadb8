/*
 * Chooses once, when the component is created, how its panel makes room, then applies that choice
 * at start, on request and whenever the footer's height changes. The choice is kept in _behavior,
 * which the other methods share. Listening lasts from enable to disable.
 */
#include "framework/screen/QzRectSafeArea.h"

#include "framework/Debug.h"
#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/QzFullscreenRectSafeAreaBehavior.h"
#include "framework/screen/QzRectSafeAreaBehavior.h"

namespace Quillon {

void QzRectSafeArea::OnCreate() {
  // Stays null when there is no canvas, and CompensateForNotches then does nothing.
  _behavior = nullptr;
  Engine::Canvas* canvas = Engine::Canvas::Of(Object());
  if (!canvas) {
    Debug::LogError(
        "Could not find a Canvas component in the parent hierarchy. Will not adjust to safe area.", this);
    return;
  }
  auto& content = Need<Engine::Rectangle>();
  const AQzRectSafeAreaBehavior::Compensation compensation{compensateForFooter, compensateForTopNotch,
                                                           compensateForBottomNotch};
  if (AQzRectSafeAreaBehavior::IsFullScreen(content)) {
    _behavior = std::make_shared<QzFullscreenRectSafeAreaBehavior>(*canvas, content, compensation);
  } else {
    _behavior = std::make_shared<QzRectSafeAreaBehavior>(*canvas, content, compensation);
  }
}

void QzRectSafeArea::OnEnable() {
  BannerHeightProvider::OnFooterHeightChanged().Add(this, &QzRectSafeArea::OnFooterHeightChanged);
}
void QzRectSafeArea::OnDisable() {
  BannerHeightProvider::OnFooterHeightChanged().Remove(this, &QzRectSafeArea::OnFooterHeightChanged);
}
// The new height is not used here; the whole adjustment is simply run again.
void QzRectSafeArea::OnFooterHeightChanged(int) {
  CompensateForNotches();
}

void QzRectSafeArea::CompensateForNotches() {
  if (_behavior) _behavior->CompensateForNotches();
}

}  // namespace Quillon
