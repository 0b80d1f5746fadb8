/*
 * Animates rewards in two steps that share _floatingRewards. PopUp creates a view for each reward
 * and keeps it in the list; FloatAway empties the list, moves the views to another parent and lets
 * each destroy itself at the end. SecondsUntilAllFloat counts that list, so ask it before
 * FloatAway, or it returns 0.
 */
#include "liveops/sales/FloatingClaim.h"

#include <utility>

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "screens/economy/RewardView.h"

namespace LiveOps {

using namespace Engine;

namespace {

constexpr float PopSeconds = 0.12f, DropSeconds = 0.05f;

}  // namespace

Tween FloatingClaim::PopUp(const Metagame::Rewards& rewards) {
  const Tween sequence = Sequence();
  // Centres the row: three rewards at the default size stand at -130, 0 and 130, two at -65 and
  // 65. For no rewards the subtraction wraps round, but the loop then never uses the result.
  const float middle = static_cast<float>(rewards.size() - 1) / 2;
  for (float index = 0; const Metagame::BaseReward& reward : rewards) {
    const Vector2 position{(index - middle) * rewardSize * restScale, 0};
    SceneObject& view =
        AddWidget<Group>(*this, "Floating", Place::Center({rewardSize, rewardSize}, position)).Object();
    Screens::RewardView::Show(reward, view);
    // Invisible until its own turn in the sequence.
    view.SetLocalScale(0);
    _floatingRewards.emplace_back(view);
    sequence.Insert(PopSeconds * index, Scale(view, peakScale, PopSeconds));
    // The increment serves both this start time and the next reward: the second one grows from
    // 0.12 s to 0.24 s, then settles just as the third begins.
    sequence.Insert(PopSeconds * ++index, Scale(view, restScale, 0.05f));
  }
  return sequence;
}

float FloatingClaim::SecondsUntilAllFloat() const {
  // The moment the last view starts to rise: of three, it dips at 0.10 s and rises at 0.15 s.
  return DropSeconds * static_cast<float>(_floatingRewards.size());
}

void FloatingClaim::FloatAway(SceneObject& parent) {
  for (float index = 0; const Ref<SceneObject>& view : std::exchange(_floatingRewards, {})) {
    view->SetParent(&parent);
    auto& group = view->Need<Group>();
    group.blocksTouches = false;
    // Read after SetParent, because the moves below are relative to the new parent. Each view dips
    // by 10 first, one drop time later than the one before it.
    const float low = view->LocalPosition().y - 10, drop = DropSeconds * index++, rise = drop + DropSeconds;
    // The fade ends 0.4 s into a rise of 0.5 s, so the view is already transparent when it is
    // destroyed.
    Sequence()
        .Target(view)
        .Unscaled()
        .Insert(drop, MoveLocalY(*view, low, DropSeconds))
        .Insert(rise, MoveLocalY(*view, low + 200, 0.5f))
        .Insert(rise + 0.1f, Fade(group, 0, 0.3f))
        .OnComplete(&group, [view] { Destroy(view.Get()); });
  }
}

}  // namespace LiveOps
