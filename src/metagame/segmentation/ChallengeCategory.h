#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// The kinds of event, which rank differently for different players.
enum class ChallengeCategory { DAILY_REWARD = 0, WEEKLY_CHALLENGE = 1, GAME_MODE = 2, SALE_MODE = 3 };
BOOST_DESCRIBE_ENUM(ChallengeCategory, DAILY_REWARD, WEEKLY_CHALLENGE, GAME_MODE, SALE_MODE)

}  // namespace Metagame
