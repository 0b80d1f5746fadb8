/*
 * Opens a bubble of rewards that points at a target, and closes it when a press lands outside.
 * Show fills the row and goes on to ShowAsFilled, which sizes, places and pops up the box; Hide
 * shrinks it and then switches it off. Opening and closing share one tween, so whichever starts
 * ends the other first.
 */
#include "liveops/views/RewardBox.h"

#include <algorithm>

#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/motion/Moves.h"
#include "engine/objects/ObjectTemplate.h"
#include "liveops/views/RewardList.h"

namespace LiveOps {

using namespace Engine;

void RewardBox::Show(const Metagame::Rewards& rewards, const Rectangle& target) {
  RewardList::Fill(*rewardsParent, rewards, rewardSize);
  ShowAsFilled(target);
}

void RewardBox::ShowAsFilled(const Rectangle& target) {
  _motion.Kill();
  _isOpen = true;
  box->Object().SetActive(true);
  // A closing cut short leaves a smaller scale, while PointAt measures with the current scale and
  // the opening grows up to it.
  box->Object().SetLocalScale(1);
  // Children that are switched off take no room. Three rewards of 150 with a padding of 30 make a
  // width of 510.
  const auto count = std::ranges::count_if(rewardsParent->Children(), &SceneObject::ActiveSelf);
  bubble->SetWidth(static_cast<float>(count) * rewardSize.x + 2 * padding);
  PointAt(target);
  _motion = Scale(box->Object(), 0, 0.2f).From().Ease(Ease::OutBack).Unscaled();
}

void RewardBox::PointAt(const Rectangle& target) {
  const Rect aim = target.WorldBounds();
  const bool standsAbove = bubble->AnchoredPosition().y > 0;
  const float x = (aim.Min().x + aim.Max().x) / 2;
  box->Object().SetPosition({x, standsAbove ? aim.Max().y : aim.Min().y, 0});

  const float scale = box->Object().WorldScale().x, half = bubble->Width() / 2 + padding / 2;
  // In the bubble's units, hence the division by the scale. At scale 1 a bubble 510 wide has a
  // half of 270, so a target at x 100 pushes it 170 to the right; near the right edge the second
  // term pushes it left.
  const float shift = std::max(0.f, half - x / scale) - std::max(0.f, half - (Screen::Size().x - x) / scale);
  bubble->SetAnchoredPosition({shift, bubble->AnchoredPosition().y});
}

void RewardBox::Hide() {
  // A repeated call, such as OnDisable after a press outside, leaves the running close alone.
  if (!std::exchange(_isOpen, false)) return;
  _motion.Kill();
  _motion = Scale(box->Object(), 0, closingSeconds).Unscaled().OnComplete(this, [this] {
    box->Object().SetActive(false);
  });
}

void RewardBox::Update() {
  if (_isOpen && Pointer::Pressed() && !bubble->Contains(Pointer::Position())) Hide();
}

void RewardBox::OnDisable() {
  Hide();
}

}  // namespace LiveOps
