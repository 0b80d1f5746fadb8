/*
 * Keeps a panel as high as the footer's banner and sets it above the bottom notch. It listens for
 * height changes while enabled and reads the current height once at start, since the event reports
 * only later changes.
 */
#include "framework/screen/BannerHeightHelper.h"

#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"

namespace Quillon {

void BannerHeightHelper::OnEnable() {
  BannerHeightProvider::OnFooterHeightChanged().Add(this, &BannerHeightHelper::AdjustHeightAndPosition);
}
void BannerHeightHelper::OnStart() {
  AdjustHeightAndPosition(BannerHeightProvider::FooterHeight());
}
void BannerHeightHelper::OnDisable() {
  BannerHeightProvider::OnFooterHeightChanged().Remove(this, &BannerHeightHelper::AdjustHeightAndPosition);
}

void BannerHeightHelper::AdjustHeightAndPosition(int footerHeight) {
  // Pixels become canvas units by this division: a footer of 150 at scale 3 gives 50.
  const float scale = parentCanvas->ScaleFactor();
  const float x = rectTransform->AnchoredPosition().x;
  rectTransform->SetPivot({0.5f, 0});
  rectTransform->SetSizeDelta({0, static_cast<float>(footerHeight) / scale});
  rectTransform->SetAnchoredPosition({x, DeviceNotchUtility::BottomNotchHeight() / scale});
}

}  // namespace Quillon
