#pragma once

#include "engine/ui/Picture.h"
#include "screens/economy/RewardView.h"

// How the weekly views fill their places.
namespace LiveOps::WeeklySlots {

// A slot holds one pooled view, as large as itself; the one before goes back to its pool.
Screens::RewardView& ShowReward(Engine::Rectangle& slot, const Metagame::BaseReward& reward);
Screens::RewardView* RewardIn(const Engine::Rectangle& slot);
void Release(const Engine::Rectangle& slot);

void ShowSprite(Engine::Picture& picture, const Engine::Image& sprite);  // nothing, when it is missing

}  // namespace LiveOps::WeeklySlots
