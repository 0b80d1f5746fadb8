#pragma once

#include <vector>

#include "liveops/contest/ContestDataManager.h"
#include "liveops/race/CarBot.h"
#include "liveops/schedule/DateHandler.h"

namespace LiveOps {

class CarRaceDataManager final : public ContestDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "CAR_RACE_SAVE_KEY";

  std::int64_t eventStartDate = 0;
  std::vector<CarBot> carBots;
  int currentLevel = 0;                           // the tier; read it through GetCurrentLevel
  bool moveCarsForEnd = false;                    // only stored
  std::int64_t lastTimeBotsWereUpdatedTicks = 0;  // by online time
  DateSettings cachedDateSettings;                // the window in which the race was started

  int GetCurrentLevel();  // from 1

  void SetCurrentLevel(int tier) { Set(currentLevel, tier); }
  void SetCurrentScore(int score) { Set(currentScore, score); }
  void SetForceOpenCarRace(bool value) { Set(forceOpenCarRace, value); }
  void SetFirstTimeOfTheWeek(bool value) { Set(firstTimeOfTheWeek, value); }
  void SetLastTimeBotsUpdated(std::int64_t ticks) { Set(lastTimeBotsWereUpdatedTicks, ticks); }
  void SetRaceLost(bool lost) { Set(raceLost, lost); }
  void SetOutcome(bool playerWon, bool botWon);

  // Nothing is left of the race; the next one waits for its start.
  void EndRace();
  void ResetPeriod();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  bool HasBegun() const override { return attempt > 0 || !firstTimeShowing; }  // each race is offered anew
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
