#pragma once

namespace Metagame {

// The level that was opened last, and how many times in a row. Saved whenever it changes.
class LevelAttemptData {
 public:
  static constexpr const char* LevelAttemptDataCacheKey = "level-attempt";

  LevelAttemptData() = default;
  LevelAttemptData(int level, int attempts) : _currentLevelIndex(level), _attemptNumber(attempts) {}

  int CurrentLevelIndex() const { return _currentLevelIndex; }
  int AttemptNumber() const { return _attemptNumber; }

  void Load();
  void UpdateLevelIndexAndAttempts(int level);
  void UpdateFromCloudData(int level, int attempts) { *this = {level, attempts}; }  // not saved
  void DebugResetAttempts() { SetAndSave(_currentLevelIndex, 1); }
  void DebugRemoveOneAttempt() { SetAndSave(_currentLevelIndex, _attemptNumber - 1); }

 private:
  void SetAndSave(int level, int attempts);

  int _currentLevelIndex = -1;
  int _attemptNumber = 1;
};

}  // namespace Metagame
