/*
 * Counts consecutive openings of the same level and keeps level and count together in one saved
 * record. Without a readable record the current values stay.
 */
#include "metagame/progress/LevelAttemptData.h"

#include "engine/base/Describe.h"
#include "metagame/progress/SavedRecords.h"

namespace Metagame {
namespace {

struct SavedAttempt {
  int _currentLevelIndex = -1, _attemptNumber = 1;
  int AttemptNumber = 1, CurrentLevelIndex = -1;  // written as copies, never read
};
BOOST_DESCRIBE_STRUCT(SavedAttempt, (),
                      (_currentLevelIndex, _attemptNumber, AttemptNumber, CurrentLevelIndex))

}  // namespace

void LevelAttemptData::Load() {
  if (auto saved = SavedRecords::Read<SavedAttempt>(LevelAttemptDataCacheKey)) {
    *this = {saved->_currentLevelIndex, saved->_attemptNumber};
  }
}

void LevelAttemptData::UpdateLevelIndexAndAttempts(int level) {
  // Opening level 7 twice gives 1, then 2; level 8 then starts at 1 again.
  SetAndSave(level, level == _currentLevelIndex ? _attemptNumber + 1 : 1);
}

void LevelAttemptData::SetAndSave(int level, int attempts) {
  *this = {level, attempts};
  // The values follow the order of the fields, so the copies come in reverse.
  SavedRecords::Write(LevelAttemptDataCacheKey, SavedAttempt{level, attempts, attempts, level});
}

}  // namespace Metagame
