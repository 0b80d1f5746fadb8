/*
 * Numbers the ways to lose a level, with zero for none.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

enum class LoseType { None = 0, NoMoreMoves = 1, TimeRunsOut = 2 };
BOOST_DESCRIBE_ENUM(LoseType, None, NoMoreMoves, TimeRunsOut)

}  // namespace Metagame
