#include "screens/lives/BottomMrec.h"

#include <algorithm>
#include <utility>

#include "ads/Ads.h"
#include "ads/wrappers/MrecAd.h"
#include "engine/motion/Views.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/SafeArea.h"

namespace Screens {

namespace {

constexpr float GapToTheAd = 60, RoomForTheRibbon = 90;

}  // namespace

void BottomMrec::Show() {
  if (Ads::MrecAd* ad = Ads::Ads::MrecIfAny()) ad->ShowOnBottom();
}

void BottomMrec::Hide() {
  if (Ads::MrecAd* ad = Ads::Ads::MrecIfAny()) ad->Hide();
}

// The popup opens in its place, so that the advertisement never lands on a button. It moves only for one that
// gets its size later. Bans don't count: they end.
void BottomMrec::LateUpdate() {
  const Ads::MrecAd* ad = panel->Object().IsActive() ? Ads::Ads::MrecIfAny() : nullptr;
  if (!ad) return _step.reset();
  const Engine::Canvas& canvas = *Engine::Canvas::RootOf(Object());
  const float margin = (canvas.UnitSize().y - panel->Height()) / 2;
  const float adTop = (Engine::SafeArea::Pixels().y + ad->SizeInPixels().y) / canvas.ScaleFactor();
  const float step = std::max(0.f, std::min(adTop + GapToTheAd - margin, margin - RoomForTheRibbon));
  const std::optional<float> before = std::exchange(_step, step);
  if (before == step) return;
  // Where the panel stands, so that it doesn't swell beyond the screen's upper edge.
  auto& swelling = panel->Object().Parent()->Need<Engine::Rectangle>();
  swelling.SetPivot({0.5f, 0.5f + step / swelling.Height()});
  _stepping.Kill();
  if (!before) return panel->SetAnchoredPosition({panel->AnchoredPosition().x, step});
  _stepping = Engine::MoveAnchoredY(*panel, step, 0.2f).Unscaled();
}

}  // namespace Screens
