#pragma once

#include "engine/draw/Image.h"

namespace LiveOps {

// The picture of a calendar week. The pictures take turns through the year.
struct PuzzleSaleWeekLoader {
  static constexpr int Weeks = 52, Pictures = 12;

  // 0: the current week.
  static Engine::Image LoadSpriteForWeek(int weekIndex);
};

}  // namespace LiveOps
