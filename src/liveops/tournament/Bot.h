#pragma once

#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace LiveOps::Tournament {

// An entry of the standings: a simulated opponent, or the player.
struct Bot {
  std::vector<int> Timeline;  // when it completes a level, in seconds after the window's start, ascending
  std::string botName;
  int rank = 0;  // from 0, in the latest standings
  int score = 0;
  bool isPlayer = false;

  bool operator==(const Bot&) const = default;
};
BOOST_DESCRIBE_STRUCT(Bot, (), (Timeline, botName, rank, score, isPlayer))

}  // namespace LiveOps::Tournament
