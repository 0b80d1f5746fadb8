#pragma once

#include <vector>

#include "engine/base/Describe.h"

namespace Play {

// The board that was drawn for a level past the end of the progression. Saved, so that it stays the same.
struct EndlessModeProperties {
  int levelNumber = 0;
  int levelIndexInProgression = 0;
  bool invertHorizontal = false;
  std::vector<int> lastIndexesUsed;  // oldest first
  int colorSeed = 0;
};
BOOST_DESCRIBE_STRUCT(EndlessModeProperties, (),
                      (levelNumber, levelIndexInProgression, invertHorizontal, lastIndexesUsed, colorSeed))

}  // namespace Play
