#pragma once

#include "metagame/streak/WinningStreakConfiguration.h"

namespace Metagame::UserData {
class Data;
}

namespace Metagame {

// The way to the streak of won levels, whichever rule counts it. DataManager makes it after the inventory.
class WinningStreakController final : public IDataPersistable, public Engine::Mortal {
 public:
  WinningStreakController(const WinningStreakConfiguration& configuration, const UserData::Data& progression);

  // From then on the win that unlocks the streak starts its tutorial step.
  void SubscribeToLevelWonEvent();

  bool IsActive(int globalLevelIndex) const;
  int CurrentWinningStreak() const { return _rule.GetCurrentWinningStreak(); }
  float CurrentFillBarProgress() const { return _rule.GetFillBarProgress(); }
  Engine::Image CurrentCrownSpriteFront() const { return _rule.GetCrownSpriteFront(CurrentWinningStreak()); }
  Engine::Image CurrentCrownSpriteBack() const { return _rule.GetCrownSpriteBack(CurrentWinningStreak()); }
  TutorialStep& StreakInfoTutorialStep() const { return *_configuration.streakInfoTutorialStep; }
  AWinningStreakBehaviour& WinningStreakBehaviour() const { return _rule; }

  // What the lists don't have is reported, and 0.
  int GetAmountByStreak(int streakProgress, const Engine::Record<Collectable>& collectable) const;
  AWinningStreakBehaviour::Tokens GetStreakCollectables(int levelIndex) const;

  int IncreaseStreak();  // gives the new streak
  void ResetStreak();
  void Save() override { _rule.Save(); }
  void Load() override { _rule.Load(); }

 private:
  const WinningStreakConfiguration& _configuration;
  const UserData::Data& _progression;
  AWinningStreakBehaviour& _rule;
};

}  // namespace Metagame
