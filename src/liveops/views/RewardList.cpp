#include "liveops/views/RewardList.h"

#include "engine/ui/Rectangle.h"
#include "engine/ui/Widget.h"
#include "metagame/rewards/RewardView.h"

namespace LiveOps {

using namespace Engine;

void RewardList::Show(const Metagame::Rewards& rewards) {
  for (SceneObject* old : std::vector(Object().Children()))
    DestroyNow(old);
  for (const Metagame::BaseReward& reward : rewards)
    Metagame::RewardView::Show(reward,
                               AddWidget<Rectangle>(*this, "Reward", Place::Center(rewardSize)).Object());
}

}  // namespace LiveOps
