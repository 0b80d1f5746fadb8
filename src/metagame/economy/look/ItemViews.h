#pragma once

namespace Metagame::Look {

// The templates "RewardView", "UnlimitedRewardView", "ChestRewardView", "CollectableUI" and
// "CollectableGroupUI", and their page of the gallery.
void RegisterItemViews();

}  // namespace Metagame::Look
