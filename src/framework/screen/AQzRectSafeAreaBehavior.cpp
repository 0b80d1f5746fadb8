/*
 * Adds up how much of a panel's top and bottom is covered by the footer and notches, then leaves
 * the actual move to AdjustContent in the derived class. The compensation flags choose which parts
 * count.
 */
#include "framework/screen/AQzRectSafeAreaBehavior.h"

#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Quillon {

bool AQzRectSafeAreaBehavior::IsFullScreen(const Engine::Rectangle& rectTransform) {
  // Compares squared distances: 1e-10 means the corners may differ by less than 0.00001, which
  // absorbs float rounding.
  const auto same = [](Engine::Vector2 a, Engine::Vector2 b) { return (a - b).Dot(a - b) < 1e-10f; };
  return same(rectTransform.AnchorMin(), {0, 0}) && same(rectTransform.AnchorMax(), {1, 1});
}

void AQzRectSafeAreaBehavior::CompensateForNotches() {
  // With nothing to give way to, AdjustContent is not called and the content keeps its layout.
  if (!DeviceNotchUtility::HasNotch() && !_compensation.forFooter) return;
  float top = 0, bottom = 0;
  CompensateForFooter(top, bottom);
  CompensateForNotches(top, bottom);
  AdjustContent(*_canvas, *_content, top, bottom);
}

void AQzRectSafeAreaBehavior::CompensateForFooter(float& top, float& bottom) const {
  if (!_compensation.forFooter) return;
  const bool isAtTop = BannerHeightProvider::CurrentFooterPosition() == BannerHeightProvider::Position::Top;
  (isAtTop ? top : bottom) += static_cast<float>(BannerHeightProvider::FooterHeight());
}

void AQzRectSafeAreaBehavior::CompensateForNotches(float& top, float& bottom) const {
  // Notches add to the footer's share: a footer of 150 at the bottom and a bottom notch of 40 give
  // 190.
  if (_compensation.forTopNotch) top += DeviceNotchUtility::TopNotchHeight();
  if (_compensation.forBottomNotch) bottom += DeviceNotchUtility::BottomNotchHeight();
}

}  // namespace Quillon
