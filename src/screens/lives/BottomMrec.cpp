#include "screens/lives/BottomMrec.h"

#include <algorithm>

#include "ads/Ads.h"
#include "ads/wrappers/MrecAd.h"
#include "engine/motion/Views.h"
#include "engine/ui/Canvas.h"

namespace Screens {

namespace {

constexpr float GapToTheAd = 60, RoomForTheRibbon = 90;

Ads::MrecAd* MediumRectangle() {
  const auto ads = Ads::Ads::Instance();
  return ads ? ads->Mrec() : nullptr;
}

}  // namespace

void BottomMrec::Show() {
  Ads::MrecAd* ad = MediumRectangle();
  if (!ad) return;
  ad->ShowOnBottom();
  const Engine::Canvas& canvas = *Engine::Canvas::RootOf(Object());
  const float margin = (canvas.UnitSize().y - panel->Height()) / 2;
  const float adHeight = ad->IsAdUnitAllowedToBeShown() ? ad->SizeInPixels().y / canvas.ScaleFactor() : 0;
  const float step = std::min(adHeight + GapToTheAd - margin, margin - RoomForTheRibbon);
  Engine::MoveAnchoredY(*panel, std::max(0.f, step), 0.2f).Unscaled();
}

void BottomMrec::Hide() {
  if (Ads::MrecAd* ad = MediumRectangle()) ad->Hide();
}

}  // namespace Screens
