#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "metagame/collectables/CollectableData.h"

namespace Metagame {

class LevelRuntimeData;

// Flags: what a level of a game mode may change.
enum class GameModeLevelActions {
  None = 0,
  IncreaseLevelIndex = 1,
  IncreaseWisdom = 2,
  InvokeOnLevelWonStars = 4,
  SendLevelAnalytics = 8,
  SendLevelAbandonedForChallenges = 16,
  All = 31,
};
constexpr GameModeLevelActions operator|(GameModeLevelActions a, GameModeLevelActions b) {
  return static_cast<GameModeLevelActions>(static_cast<int>(a) | static_cast<int>(b));
}

// A way to play levels. A Show... answers true when the mode showed its own panel; the flow then shows none.
class IGameMode {
 public:
  using Level = LevelRuntimeData;
  using Collectables = std::vector<CollectableData>;
  using Revive = Engine::Callback<bool /*usingCoins*/, bool /*userInitiallyPressedCloseOnRevive*/>;

  virtual ~IGameMode() = default;
  virtual std::string Name() const = 0;
  virtual GameModeLevelActions LevelActions() const = 0;
  virtual bool ShowCustomResultsPanel(Level& level, Engine::Callback<> returnToHomeScreen) = 0;
  virtual bool ShowCustomRevivePanel(Level& level, Revive revive, Engine::Callback<> onLevelAbandoned) = 0;
  virtual bool ShowCustomOnLevelAbandonedPanel(Level& level, Engine::Callback<> returnToHomeScreen) = 0;
  virtual Collectables GetCollectablesForLevel(int globalLevelIndex,
                                               const std::function<Collectables(int)>& byDefault) = 0;

  bool Has(GameModeLevelActions action) const { return (LevelActions() | action) == LevelActions(); }
};

}  // namespace Metagame
