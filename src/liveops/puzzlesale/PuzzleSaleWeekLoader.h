#pragma once

#include <algorithm>
#include <string>

#include "engine/draw/Image.h"
#include "metagame/time/AppTime.h"

namespace LiveOps {

// The picture of a calendar week. The pictures take turns through the year.
struct PuzzleSaleWeekLoader {
  static constexpr int Weeks = 52, Pictures = 12;

  // 0: the current week.
  static Engine::Image LoadSpriteForWeek(int weekIndex) {
    if (weekIndex == 0) weekIndex = Metagame::AppTime::Get().GetCurrentWeekIndex();
    const int picture = (std::clamp(weekIndex, 1, Weeks) - 1) % Pictures + 1;
    return Engine::Image::Load("puzzle_sales_bg/" + std::to_string(picture));
  }
};

}  // namespace LiveOps
