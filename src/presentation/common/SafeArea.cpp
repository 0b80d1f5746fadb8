/*
 * Fits a rectangle to the part of the screen's height that notches and, if wanted, the footer
 * banner leave free. A resized screen and a changed footer lead to the same calculation,
 * CompensateForNotches, which starts from the current heights each time and so can be repeated at
 * will. The footer is listened to only between OnEnable and OnDisable, which is why enabling
 * calculates again.
 */
#include "presentation/common/SafeArea.h"

#include <fmt/format.h>

#include "engine/draw/Screen.h"
#include "framework/Debug.h"
#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Presentation {

using Quillon::BannerHeightProvider;
using Quillon::DeviceNotchUtility;

void SafeArea::OnStart() {
  // The anchors are shares of its height.
  Engine::Screen::Resized().Add(this, &SafeArea::CompensateForNotches);
  CompensateForNotches();
}

void SafeArea::OnEnable() {
  SubscribeOnFooterChanged();
  if (compensateForFooter) CompensateForNotches();  // the banner may have come or gone meanwhile
}

void SafeArea::OnDisable() {
  UnsubscribeOnFooterChanged();
}

void SafeArea::SubscribeOnFooterChanged() {
  BannerHeightProvider::OnFooterHeightChanged().Add(this, &SafeArea::FooterChanged);
}

void SafeArea::UnsubscribeOnFooterChanged() {
  BannerHeightProvider::OnFooterHeightChanged().Remove(this, &SafeArea::FooterChanged);
}

void SafeArea::FooterChanged(int /*height*/) {
  CompensateForNotches();
}

void SafeArea::CompensateForNotches() {
  // With no notch and no footer to heed, the rectangle keeps the layout it has.
  if (!compensateForFooter && !DeviceNotchUtility::HasNotch()) {
    return;
  }
  const float footer = compensateForFooter ? BannerHeightProvider::FooterHeight() : 0;
  const float topNotch = DeviceNotchUtility::TopNotchHeight();
  const float bottomNotch = DeviceNotchUtility::BottomNotchHeight();
  Quillon::Debug::Log(
      fmt::format("Notches: {} at the top, {} at the bottom; footer: {}", topNotch, bottomNotch, footer));

  const float top = compensateForTopNotch ? topNotch : 0;
  // The banner's height is added to that of the notch, so the two are taken as stacked.
  const float bottom = compensateForBottomNotch ? bottomNotch + footer : 0;
  const float screen = Engine::Screen::Size().y;
  // Zero position and size make the rectangle fill its anchors exactly. On a screen 2000 high with
  // 100 at the top, 60 at the bottom and a footer of 140, they are 0.95 and 200 / 2000 = 0.1.
  ReferenceComponent()->Put({.anchorMin = {0, bottom / screen},
                             .anchorMax = {1, 1 - top / screen},
                             .pivot = ReferenceComponent()->Pivot(),
                             .position = {},
                             .size = {}});
}

}  // namespace Presentation
