#pragma once

#include <vector>

#include "liveops/ChallengeDataManager.h"
#include "liveops/race/CarBot.h"
#include "liveops/schedule/DateHandler.h"

namespace LiveOps {

class CarRaceDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "CAR_RACE_SAVE_KEY";

  bool isExpired = false;         // a race has been started, and its outcome is not settled yet
  bool forceOpenCarRace = false;  // the track opens by itself at the next chance
  std::int64_t eventStartDate = 0;
  std::vector<CarBot> carBots;
  int currentLevel = 0;  // the tier; read it through GetCurrentLevel
  int currentScore = 0;
  bool raceLost = false;  // a bot has won, and the player hasn't been told
  bool waitingStart = false;
  bool moveCarsForEnd = false;                    // only stored
  bool firstTimeOfTheWeek = false;                // the first race of a period shows its track at once
  bool pendingLevel = false;                      // still set at a launch: the game was closed in a level
  std::int64_t lastTimeBotsWereUpdatedTicks = 0;  // by online time
  DateSettings cachedDateSettings;                // the window in which the race was started
  int attempt = 0;                                // races started in this period

  int GetCurrentLevel();  // from 1

  void SetCurrentLevel(int tier) { Set(currentLevel, tier); }
  void SetCurrentScore(int score) { Set(currentScore, score); }
  void SetForceOpenCarRace(bool value) { Set(forceOpenCarRace, value); }
  void SetFirstTimeOfTheWeek(bool value) { Set(firstTimeOfTheWeek, value); }
  void SetPendingLevel(bool value) { Set(pendingLevel, value); }
  void SetLastTimeBotsUpdated(std::int64_t ticks) { Set(lastTimeBotsWereUpdatedTicks, ticks); }
  void SetOutcome(bool playerWon, bool botWon);

  // Nothing is left of the race; the next one waits for its start.
  void EndRace();
  void ResetPeriod();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
