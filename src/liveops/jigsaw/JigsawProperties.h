#pragma once

#include "engine/draw/Image.h"
#include "liveops/cycle/CycleProperties.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace LiveOps {

// `eventAddressables` are square pictures, one for each month.
struct JigsawProperties : CycleProperties {
  static constexpr int DEFAULT_PUZZLE_DIMENSION = 10;

  // Tiers count from 1.
  const Metagame::Rewards& GetRewardsBaseOnTierIndex(int tier) const;
  static Metagame::AnimationOrigin GetChestViewBasedOnTierIndex(int tier);

  Engine::Task<Engine::Image> LoadAssetForEvent(int index) const;
};
BOOST_DESCRIBE_STRUCT(JigsawProperties, (CycleProperties), ())

}  // namespace LiveOps
