#include "liveops/puzzlesale/PuzzleSaleWeekLoader.h"

#include <algorithm>
#include <string>

#include "engine/base/Run.h"
#include "metagame/time/AppTime.h"
#include "presentation/common/StreamingAssetsBackgroundLoader.h"

namespace LiveOps {

Engine::Image PuzzleSaleWeekLoader::LoadSpriteForWeek(int weekIndex) {
  struct Loaded {
    int number = 0;
    Engine::Image picture;
  };
  static Engine::RunLocal<Loaded> last;  // the board opens many times a week, and is drawn only once

  if (weekIndex == 0) weekIndex = Metagame::AppTime::Get().GetCurrentWeekIndex();
  const int number = (std::clamp(weekIndex, 1, Weeks) - 1) % Pictures + 1;
  if (last->number != number) {
    last->number = number;
    // A picture that can't be read is reported there, and comes blank.
    Presentation::StreamingAssetsBackgroundLoader::GetTextureFromPath(
        "pictures/puzzle_sales_bg/" + std::to_string(number) + ".svg", last->picture);
  }
  return last->picture;
}

}  // namespace LiveOps
