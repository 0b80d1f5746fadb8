#pragma once

#include <algorithm>
#include <vector>

#include "engine/objects/Ref.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

class RiverAdventureDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "RIVER_ADVENTURE_SAVE_KEY";

  using Component::Get;
  static Engine::Ref<RiverAdventureDataManager> Get();  // absent in a game without the event

  bool isExpired = false;            // an adventure was started, and its end has not been shown yet
  bool activeRetrySequence = false;  // the activator comes again after the wait
  bool waitingStart = false;
  bool firstTimeOfTheWeek = false;  // stored, never read
  bool pendingLevel = false;        // at the start: the game was closed during a level
  bool raceLost = false;
  bool forceOpenCarRace = false;  // the board has a move to show
  bool boat7Left = false, boat14Left = false;
  bool showWhatYouLose = false;  // an adventure is running
  int currentScore = 0;          // the player's island
  int lastStageVisited = 0;      // the one that the board showed last
  int attempt = 0;
  std::int64_t retryLimitTime = 0, currentAdventureEndTime = 0, mineCartTime = 0;
  std::vector<RiverBot> riverBot;  // without the player

  void Load() override;

  int GetAttempt() const { return std::max(attempt, 1); }
  bool HasUnseenLoss() const { return raceLost && isExpired; }
  void SetPendingLevel(bool value) { Set(pendingLevel, value); }
  void SetLastVisitedStage(int island) { Set(lastStageVisited, island); }
  void SetMineCartTime(std::int64_t ticks) { Set(mineCartTime, ticks); }
  void SetRiverBots(std::vector<RiverBot> opponents) { Set(riverBot, std::move(opponents)); }

  // Each of these saves.
  void Offer();
  void Begin(std::int64_t endTime);
  void Advance();
  void Lose();
  void MarkAsShown();  // no move and no loss waits for the board
  void ForgetAdventure();
  void Reset();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
