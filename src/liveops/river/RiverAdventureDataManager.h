#pragma once

#include <algorithm>
#include <vector>

#include "engine/objects/Ref.h"
#include "liveops/contest/ContestDataManager.h"
#include "liveops/river/RiverBot.h"

namespace LiveOps {

// Its score is the player's island.
class RiverAdventureDataManager final : public ContestDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "RIVER_ADVENTURE_SAVE_KEY";

  using Component::Get;
  static Engine::Ref<RiverAdventureDataManager> Get();  // absent in a game without the event

  bool activeRetrySequence = false;  // the activator comes again after the wait
  bool boat7Left = false, boat14Left = false;
  bool showWhatYouLose = false;  // an adventure is running
  int lastStageVisited = 0;      // the island that the board showed last
  std::int64_t retryLimitTime = 0, currentAdventureEndTime = 0, mineCartTime = 0;
  std::vector<RiverBot> riverBot;  // without the player

  void Load() override;

  int GetAttempt() const { return std::max(attempt, 1); }
  bool HasUnseenLoss() const { return raceLost && isExpired; }
  bool BoatWaits() const {  // for the player to take it or to stay
    return showWhatYouLose && ((currentScore == RiverFirstCheckpoint && !boat7Left) ||
                               (currentScore == RiverSecondCheckpoint && !boat14Left));
  }
  bool HasReachedFinish() const { return currentScore == RiverFinish && showWhatYouLose; }  // not paid yet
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
