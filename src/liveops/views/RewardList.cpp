/*
 * Fills a parent with one view for each reward, in the order given, after removing the children it
 * had.
 */
#include "liveops/views/RewardList.h"

#include "engine/ui/Rectangle.h"
#include "engine/ui/Widget.h"
#include "screens/economy/RewardView.h"

namespace LiveOps {

using namespace Engine;

void RewardList::Fill(SceneObject& parent, const Metagame::Rewards& rewards, Vector2 size) {
  // Walks a copy, because destroying a child changes the parent's own list.
  for (SceneObject* old : std::vector(parent.Children()))
    DestroyNow(old);
  for (const Metagame::BaseReward& reward : rewards)
    Screens::RewardView::Show(reward, AddWidget<Rectangle>(parent, "Reward", Place::Center(size)).Object());
}

}  // namespace LiveOps
