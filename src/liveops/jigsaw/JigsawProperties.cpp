/*
 * Looks up what a puzzle's record holds for a tier or an event: rewards, chest look and picture.
 * Tiers count from 1 and are shifted to list positions here, while event indices count from 0.
 */
#include "liveops/jigsaw/JigsawProperties.h"

#include "engine/base/Errors.h"
#include "engine/storage/LoadLater.h"
#include "engine/values/Format.h"

namespace LiveOps {

const Metagame::Rewards& JigsawProperties::GetRewardsBaseOnTierIndex(int tier) const {
  return tiers.at(tier - 1).rewardScriptable->rewards;
}

Metagame::AnimationOrigin JigsawProperties::GetChestViewBasedOnTierIndex(int tier) {
  using enum Metagame::AnimationOrigin;
  // The order runs backwards: tier 1 gets TOURNAMENT_T3 and tier 3 gets TOURNAMENT_T1.
  constexpr Metagame::AnimationOrigin Chests[] = {TOURNAMENT_T3, TOURNAMENT_T2, TOURNAMENT_T1};
  if (tier < 1 || tier > std::ssize(Chests)) throw Engine::Error("NO CHEST FOUND");
  return Chests[tier - 1];
}

Engine::Task<Engine::Image> JigsawProperties::LoadAssetForEvent(int index) const {
  // An index out of range and an empty entry fail alike, before any loading starts.
  if (index < 0 || index >= std::ssize(eventAddressables) || eventAddressables[index].empty())
    throw Engine::Error(Engine::Text::Format("Jigsaw addressable {0} is null", index));
  return Engine::LoadLater<Engine::Image>(eventAddressables[index]);
}

}  // namespace LiveOps
