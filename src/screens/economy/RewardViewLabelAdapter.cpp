/*
 * Gives a label's group the scale that fits its rectangle to another one, by default its parent's,
 * and does nothing where either rectangle is missing.
 */
#include "screens/economy/RewardViewLabelAdapter.h"

#include "presentation/common/RectTransformExtensions.h"

namespace Screens {

void RewardViewLabelAdapter::Adapt(const Engine::Rectangle& target) {
  const auto* own = Get<Engine::Rectangle>();
  if (!own) return;
  const float scale = LoomwickCommon::Extensions::RectTransformExtensions::GetScaleDifference(own, target);
  // Written only on a change, as views ask for this each frame.
  if (Object().LocalScale().x != scale) Object().SetLocalScale(scale);
}

void RewardViewLabelAdapter::AdaptForCurrentParent() {
  const Engine::SceneObject* parent = Object().Parent();
  if (const auto* target = parent ? parent->Get<Engine::Rectangle>() : nullptr) Adapt(*target);
}

}  // namespace Screens
