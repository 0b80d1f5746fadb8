#pragma once

#include <vector>

#include "engine/objects/Component.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

class RiverAdventureDataManager;

// Draws the opponents of an adventure with their whole fate; the board only replays it.
class RiverAdventureBotController final : public Engine::Component {
 public:
  static constexpr int NUM_BOTS = 99, TOTAL_LEVELS = RiverFinish;

  std::vector<Engine::Color> botColors;

  // In the order in which they drop out. OutOfRangeError with too few names or without a colour.
  std::vector<RiverBot> GenerateBotData(int winners) const;
  // The player, then the saved opponents.
  static std::vector<RiverBot> LoadSavedEntries(const RiverAdventureDataManager& record);

 private:
  std::vector<RiverBot> InventOpponents() const;
};

}  // namespace LiveOps
