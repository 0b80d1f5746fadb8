#pragma once

#include "metagame/rewards/BaseReward.h"

// What goods are worth in coins, at the prices of the game's own counter. An hour of anything unlimited
// counts as a full set of lives, which is less than it brings.
double WorthOf(const Metagame::BaseReward& goods);
double WorthOf(const Metagame::Rewards& goods);
