#pragma once

#include "engine/base/Describe.h"

namespace Metagame {

// How long the player took for one of the levels that tell their skill.
struct LevelDataForSkill {
  int GlobalLevelIndex = 0;
  float CompletionTime = 0;  // seconds

  bool operator==(const LevelDataForSkill&) const = default;
};
BOOST_DESCRIBE_STRUCT(LevelDataForSkill, (), (GlobalLevelIndex, CompletionTime))

}  // namespace Metagame
