#pragma once

namespace Metagame {

struct IUserProgressionSavedData {};

namespace UserData {

// Where the player is: the number of the next level, from 1. Saved whenever it changes.
class Data : public IUserProgressionSavedData {
 public:
  static constexpr const char* GameDataCacheKey = "game-data";

  int CurrentLevelIndex() const { return _currentLevelIndex; }  // -1 until it is loaded

  void Load();
  void Save() const;
  void IncreaseCurrentLevelIndex() { SetCurrentLevelIndex(_currentLevelIndex + 1); }
  void UpdateLevelIndexFromCloudData(int index) { SetCurrentLevelIndex(index); }
  void DebugSetCurrentLevelIndex(int index) { _currentLevelIndex = index; }  // not saved

 private:
  void SetCurrentLevelIndex(int index);

  int _currentLevelIndex = -1;
};

}  // namespace UserData
}  // namespace Metagame
