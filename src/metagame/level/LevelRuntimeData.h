#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "metagame/collectables/CollectableData.h"
#include "metagame/flow/LoseType.h"
#include "metagame/level/LevelRuntimeInformation.h"

namespace Metagame {

class GameplayTimer;

// One attempt at one level. The data manager makes it when the level opens and lets it go when it closes; who
// needs it after a call keeps `shared_from_this()`.
class LevelRuntimeData : public std::enable_shared_from_this<LevelRuntimeData> {
 public:
  using Collectables = std::vector<CollectableData>;

  // Gives the timer the level's time.
  LevelRuntimeData(int globalLevelIndex, LevelRuntimeInformation levelRuntimeInformation,
                   const std::function<Collectables(int)>& getCollectablesForLevel,
                   std::shared_ptr<Metagame::GameplayTimer> gameplayTimer);

  int GlobalLevelIndex = 0;  // from 1
  bool LevelWon = false;
  int AdjustedLevelTime = 0;  // seconds; 0 without a countdown
  int Stars = -1;             // until the level is won
  int CoinsSpent = 0;
  Metagame::LoseType LoseType = Metagame::LoseType::None;
  std::map<std::string, int> PowerUpsUsed;
  std::set<std::string> BoostersUsed;  // that help in this attempt, by their keys

  // "After step 1": the player had first pressed close on the offer.
  int TotalTimeRunsOutRevivesUsed = 0;
  int TimeIsUpRevivesUsedAfterStep1 = 0;
  int TimeIsUpRevivesCountUsingCoins = 0;
  int TimeIsUpRevivesCountUsingRewardedVideo = 0;
  int TimeIsUpReviveRewardedVideoAvailable = 0;
  int TotalNoMoreMovesRevivesUsed = 0;
  int NoMoreMovesRevivesUsedAfterStep1 = 0;
  int NoMoreMovesRevivesCountUsingCoins = 0;
  int NoMoreMovesRevivesCountUsingRewardedVideo = 0;
  int NoMoreMovesReviveRewardedVideoAvailable = 0;

  // --- the level ---
  const LevelRuntimeInformation& GetRuntimeInformation() const { return _information; }
  bool LevelIsEndless() const { return _information.IsEndless; }
  int LevelIndexInProgression() const { return _information.IndexInProgression; }
  const std::string& LevelHashCode() const { return _information.Hashcode; }
  std::optional<int> LevelDefaultLevelTimeDuration() const { return _information.DefaultLevelTimeDuration; }

  // --- time, in seconds ---
  Metagame::GameplayTimer& GameplayTimer() const { return *_gameplayTimer; }
  float TimeRemaining() const;
  float CompletionTime() const;

  // --- what happened ---
  void OnLevelWon(int starsEarned);  // the first stars stay
  void OnLevelLost(Metagame::LoseType loseType);
  void Reset() { LoseType = Metagame::LoseType::None; }
  void Dispose();

  int TotalRevives() const { return TotalNoMoreMovesRevivesUsed + TotalTimeRunsOutRevivesUsed; }
  // Under the way in which the level was last lost.
  void CountRevive(bool usingCoins, bool afterStep1);
  void UpdateTimeIsUpRewardedVideoAvailable() { ++TimeIsUpReviveRewardedVideoAvailable; }
  void UpdateNoMoreMovesRewardedVideoAvailable() { ++NoMoreMovesReviveRewardedVideoAvailable; }
  void UpdateCoinsSpent(int itemCoinsCost) { CoinsSpent += itemCoinsCost; }
  void UpdatePowerUpCount(const std::string& powerUpKey) { ++PowerUpsUsed[powerUpKey]; }

  // --- collectables, told apart by kind and icon ---
  const Collectables& GetStartingCollectables() const { return _collectables; }
  Collectables GetCollectedCollectables(bool includeNonLosableItems) const;
  int GetCollectedCollectableAmount(const CollectableData& collectable) const;
  int GetGroupCollectedCollectableAmount(const CollectableData& collectable) const;  // of all icons
  void OnCollectCollectable(const CollectableData& collectable, int amount);

  std::string ToString() const;

 private:
  LevelRuntimeInformation _information;
  Collectables _collectables;
  std::shared_ptr<Metagame::GameplayTimer> _gameplayTimer;
};

}  // namespace Metagame
