#pragma once

#include "liveops/ChallengeDataManager.h"

namespace LiveOps {

class GemChallengeDataManager final : public ChallengeDataManager {
 public:
  static constexpr const char* KEY_FOR_SAVE = "GEMMINIGAME_SAVE_KEY";

  bool isExpired = false;  // a period was activated, and its end has not been reported yet
  int tokensHeld = 0;
  bool bronzeClaimed = false, silverClaimed = false, goldClaimed = false;
  int levelToKeepForcingMinimumTokens = 0;

  void Activate(int lastGenerousLevel, std::int64_t collectingSince);
  void Reset();

 protected:
  std::string SaveKey() const override { return KEY_FOR_SAVE; }
  void Describe(SavedFields& fields) override;
};

}  // namespace LiveOps
