/*
 * Decides afresh on each LateUpdate whether the popup has to keep two kinds of advertisement
 * hidden. Refresh reads the visibility that the object inherits, adds one condition for each kind
 * and sets both bans through the same ban object. OnDisable lifts them, since no further update
 * would.
 */
#include "screens/popups/PopupAdBans.h"

#include <algorithm>

#include "ads/AdVisibilityBanManager.h"
#include "ads/Ads.h"
#include "ads/wrappers/FooterAd.h"
#include "engine/base/Application.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Rectangle.h"
#include "engine/ui/SafeArea.h"
#include "screens/lives/BottomMrec.h"

namespace Screens {

using namespace Engine;
using Bans = Ads::AdVisibilityBanManager;
using Quillon::QZAdType;

void PopupAdBans::Refresh() const {
  const Inherited state = Interface::StateOf(Object());
  const bool inSight = !state.hidden && state.alpha > 0;
  Bans::Set(QZAdType::MediumRect, _ban, inSight && !Object().GetInParents<BottomMrec>());
  Bans::Set(QZAdType::Banner, _ban, inSight && ReachesTheFooter());
}

void PopupAdBans::OnDisable() {
  if (Application::Current().IsQuitting()) return;
  Bans::Set(QZAdType::MediumRect, _ban, false);
  Bans::Set(QZAdType::Banner, _ban, false);
}

// Measured within the container, so that it doesn't matter how far that has grown or slid in.
bool PopupAdBans::ReachesTheFooter() const {
  const auto ads = Ads::Ads::Instance();
  const Canvas* canvas = Canvas::RootOf(Object());
  if (!ads || !ads->Footer() || !canvas) return false;
  const float pixels = SafeArea::Pixels().y + ads->Footer()->SizeInPixels().y;
  const float footerTop = Need<Rectangle>().Area().Min().y + pixels / canvas->ScaleFactor();
  return std::ranges::any_of(Object().Children(), [footerTop](const SceneObject* part) {
    const auto* box = part->Get<Rectangle>();
    // Only direct, active children with a rectangle count.
    return box && part->ActiveSelf() && part->LocalPosition().y + box->Area().Min().y < footerTop;
  });
}

}  // namespace Screens
