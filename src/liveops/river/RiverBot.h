#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/base/Math.h"

namespace LiveOps {

// The islands that matter; the start is island 0.
inline constexpr int RiverFirstCheckpoint = 7, RiverSecondCheckpoint = 14, RiverFinish = 21;

constexpr bool IsRiverCheckpoint(int island) {
  return island == RiverFirstCheckpoint || island == RiverSecondCheckpoint;
}
constexpr bool IsRiverStop(int island) {
  return IsRiverCheckpoint(island) || island == RiverFinish;
}
// 0 to 2: a checkpoint begins the next one.
constexpr int RiverSectionOf(int island) {
  return island < RiverFirstCheckpoint ? 0 : island < RiverSecondCheckpoint ? 1 : 2;
}

// One entrant of an adventure. How far an opponent gets is settled at the start.
struct RiverBot {
  std::string botName;
  bool isPlayer = false;
  Engine::Color bgColor{0, 0, 0, 0};
  int botNumber = 0;
  int dropOutLevel = -1;  // the checkpoint at which it takes the boat
  bool isWinner = false;  // stored, never set
  int roundLimit = 0;     // the last island that it reaches

  bool operator==(const RiverBot&) const = default;
};
BOOST_DESCRIBE_STRUCT(RiverBot, (),
                      (botName, isPlayer, bgColor, botNumber, dropOutLevel, isWinner, roundLimit))

}  // namespace LiveOps
