#pragma once

#include "ads/wrappers/ABannerAd.h"

namespace Engine {
class Rectangle;
}

namespace Ads {

class MrecAd final : public ABannerAd {
 public:
  MrecAd() : ABannerAd("mrec") {}

  QZAdType AdType() const override { return QZAdType::MediumRect; }
  void Initialize(std::shared_ptr<IMrecUnit> mrec);

  // The forms with a place do nothing before it has loaded. Pixels from the lower left; with the flag they
  // name its middle, otherwise its upper left corner.
  using ABannerAd::Show;
  bool Show(const Engine::Rectangle& placeholder, bool isCanvasOverlay);
  bool Show(int x, int y, bool shouldTransposePivotToTopLeft);
  bool Show(Engine::Vector2 offset, bool pivotOnTopLeft);

 private:
  std::shared_ptr<IMrecUnit> _mrecUnit;
};

}  // namespace Ads
