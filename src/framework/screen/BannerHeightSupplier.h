#pragma once

#include "engine/flow/Task.h"
#include "engine/objects/Ref.h"
#include "framework/screen/IBannerHeightSupplier.h"

namespace Quillon {

// Follows the ads module once that has a footer: no height when footers are forbidden.
class BannerHeightSupplier final : public IBannerHeightSupplier, public Engine::Mortal {
 public:
  explicit BannerHeightSupplier(int initialHeight);

  int FooterHeight() const override { return _footerHeight; }
  void SetFooterHeight(int height);
  void OnAdsReinitialized() { SetFooterHeight(GetFooterHeightBasedOnAds()); }
  static int GetFooterHeightBasedOnAds();

 private:
  static Engine::Task<void> FollowAds(Engine::Ref<BannerHeightSupplier> supplier);
  int _footerHeight;
};

}  // namespace Quillon
