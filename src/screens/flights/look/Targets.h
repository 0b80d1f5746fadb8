#pragma once

#include "engine/ui/Picture.h"
#include "kit/Parent.h"
#include "screens/flights/CoinsTargetAnimation.h"
#include "screens/flights/RewardsTargetAnimation.h"

// What a screen needs so that coins and rewards can fly to it.
namespace Screens::Look {

// For the coin of a counter near the top of the screen: it bounces and sparkles when coins arrive.
CoinsTargetAnimation& AddCoinsTarget(Engine::Picture& coinIcon);

// The lower row lies at the middle of `place`, which should be about 330 above the play button's; the upper
// one 240 higher. They are drawn above all panels.
RewardsTargetAnimation& AddRewardsTarget(Kit::Parent parent, const Engine::Place& place);

}  // namespace Screens::Look
