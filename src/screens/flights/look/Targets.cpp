/*
 * Equips a screen's widgets as landing places for coins and rewards. AddCoinsTarget hangs way
 * points, sparkles and a bounce on an existing icon, while AddRewardsTarget makes a box of its own
 * with two rows. Both return the component with its references filled in.
 */
#include "screens/flights/look/Targets.h"

#include "kit/Kit.h"
#include "screens/flights/CoinsAnimationController.h"
#include "screens/flights/look/Sparkles.h"

namespace Screens::Look {

using namespace Engine;

namespace {

// A row starts without width and leaves that to its fitter; the height stays at 240.
HorizontalLayout& AddRewardRow(Kit::Parent parent, float height) {
  auto& row = Kit::AddLine(parent, Place::Center({0, 240}, {0, height}), 84);
  row.Add<Fitter>().height = false;
  return row;
}

}  // namespace

CoinsTargetAnimation& AddCoinsTarget(Picture& coinIcon) {
  auto& target = coinIcon.Add<CoinsTargetAnimation>();
  // The first point lies 150 to the right of the icon and 420 below it, the last on its centre.
  for (const Vector2 point : {Vector2{150, -420}, Vector2{}}) {
    target.coinsPath.emplace_back(AddWidget<Rectangle>(coinIcon, "Way", Place::Center({}, point)).Object());
  }
  target.coinsBankParticles = AddSparkles(coinIcon, 14, 130);

  Clip bounce;
  bounce.Scale("", {{0, 1}, {0.09f, 1.35}, {0.22f, 0.92}, {0.34f, 1.12}, {0.48f, 1}});
  auto& animator = coinIcon.Add<Animator>();
  animator.states = {{"Rest", Clip()}, {"Bounce", bounce, 1, "Rest"}};
  // The trigger is the controller's own constant, so both sides agree on it; after one bounce the
  // animator returns to "Rest".
  animator.rules = {{.trigger = CoinsAnimationController::OnAddCoinAnimTrigger, .to = "Bounce"}};
  target.coinsBankAnimator = animator;
  return target;
}

RewardsTargetAnimation& AddRewardsTarget(Kit::Parent parent, const Place& place) {
  auto& box = AddWidget<Rectangle>(parent, "RewardsTarget", place);
  Kit::AddCanvas(box.Object(), Kit::CanvasOrder::Flights).touchable = false;
  auto& target = box.Add<RewardsTargetAnimation>();
  // The offset equals the row height, so the rows touch without overlapping: the lower spans -120
  // to 120, the upper 120 to 360.
  auto& above = AddRewardRow(box, 240);
  auto& below = AddRewardRow(box, 0);
  target.startPositionBelow = below.Box();
  target.startPositionAbove = above.Box();
  target.layoutGroupBelow = below;
  target.layoutGroupAbove = above;
  target.contentSizeFitterBelow = below.Need<Fitter>();
  target.contentSizeFitterAbove = above.Need<Fitter>();
  return target;
}

}  // namespace Screens::Look
