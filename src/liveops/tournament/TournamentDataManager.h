#pragma once

#include <vector>

#include "liveops/ChallengeDataManager.h"
#include "liveops/tournament/Bot.h"

namespace LiveOps::Tournament {

class TournamentDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "TOURNAMENT_SAVE_KEY";

  int tokensHeld = 0;
  bool hasOpenedGameBefore = false;       // only carried along
  bool isExpired = false;                 // the player has taken part and not claimed the prize yet
  bool tokensAreOn = false;               // the player has joined
  bool forceOpenTournament = false;       // the leaderboard has yet to open by itself
  bool isSecondLoad = false;              // it has been loaded in this run; not stored
  std::int64_t leaderboardStartTime = 0;  // when the player joined
  std::int64_t eventStartDate = 0;        // of the window that the bots were made for
  std::vector<Bot> tournamentBots;

  static std::string GeneratePlayerID();

  void Load() override;
  void Reset();

  void GoOnUntil(std::int64_t end) override;

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps::Tournament
