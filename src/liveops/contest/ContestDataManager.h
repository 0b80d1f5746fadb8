#pragma once

#include <algorithm>

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

// What the records of all contests hold. Each names these fields in its own stored form.
class ContestDataManager : public ChallengeDataManager {
 public:
  bool isExpired = false;           // a race was started, and its end has not been shown yet
  bool waitingStart = false;        // the next one is on offer
  bool raceLost = false;            // and the player hasn't been told
  bool forceOpenCarRace = false;    // the board opens by itself at the next chance
  bool firstTimeOfTheWeek = false;  // set when a period begins
  bool pendingLevel = false;        // still set at a launch: the game was closed in a level
  int currentScore = 0;             // levels won in a row
  int attempt = 0;                  // in this period

  // Both counts stay where one more can be added.
  void Load() override {
    constexpr int Most = 1'000'000;
    ChallengeDataManager::Load();
    currentScore = std::clamp(currentScore, 0, Most);
    attempt = std::clamp(attempt, 0, Most);
  }

  bool RaceStarted() const { return !firstTimeShowing && isExpired && !waitingStart; }  // and not settled yet
  void SetPendingLevel(bool value) { Set(pendingLevel, value); }
};

}  // namespace LiveOps
