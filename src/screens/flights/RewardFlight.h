#pragma once

#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/SceneObject.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/shared/RewardsScreenOrigin.h"

namespace Screens {

// How rewards arrive on the home or the results screen.
struct RewardFlight {
  Presentation::RewardsScreenOrigin origin = Presentation::RewardsScreenOrigin::None;
  std::string coinItemId;  // these two by the names of their records
  std::vector<std::string> flyingItemIds;
  Engine::Ref<Engine::SceneObject> coinsSpawn, playButton;
  bool risesAndFades = false;  // items leave the play button instead of dropping onto it
};

// The coins fly to the counter, which then shows them; after them the items fly. All was granted before.
Engine::Task<void> FlyRewards(Metagame::Rewards rewards, RewardFlight flight);

}  // namespace Screens
