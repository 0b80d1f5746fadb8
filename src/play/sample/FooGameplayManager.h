/*
 * Declares a gameplay manager that does the least a level needs. The meta-game drives it through
 * the overrides, which open, revive and close a level and show the time, and the private click
 * handlers report back. The scene builder fills in the public references, and OnStart needs the
 * buttons among them to be set.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "metagame/level/AGameplayManager.h"

namespace Metagame {
class CollectableData;
}

namespace Foo::Core {

class FooPowerUpButton;

// A game whose level is a few buttons: the whole level flow can be walked without a board.
class FooGameplayManager : public Metagame::AGameplayManager {
 public:
  Engine::Ref<Engine::Canvas> gameCanvas;
  Engine::Ref<Engine::Label> txtCoins, txtTimeRemaining, txtFrozenRemaining;
  // RemoveCollectables destroys all children of collectablesParent, so nothing else may be put
  // there.
  Engine::Ref<Engine::SceneObject> timeFrozenParent, collectablesParent;
  Engine::ObjectTemplate collectablePrefab;  // a button with a picture
  Engine::Ref<Engine::Button> btnLevelWon, btnLevelLostMoves, btnLevelVisualyCompleted, btnPause;
  // Holds the power-up buttons, so that they are switched on and off together.
  Engine::Ref<Engine::Group> bottomHud;
  std::vector<Engine::Ref<FooPowerUpButton>> powerUpButtons;

  void OnStart() override;

  // There is no opening animation, so the callback runs before this returns.
  void OpenLevel(const Metagame::LevelRuntimeData& levelRuntimeData, bool isRestart, bool booster1Active,
                 bool booster2Active, Metagame::IGameMode& gameMode,
                 Engine::Callback<> onAnimationFinishedAndGameCanStart) override;
  void Revive(bool usingCoins, int timeRunsOutRevivesUsed, Metagame::LoseType type,
              Engine::Callback<> onReviveVisualyCompleted) override;
  void CloseLevel() override;
  void OnUpdateTimer(float timeRemaining, bool isFrozen, float frozenCurrentDuration,
                     int frozenMaxDuration) override;

  int GetMinimumTrackingLevelForSkillCategorization() const override { return 2; }
  int GetMaximumTrackingLevelForSkillCategorization() const override { return 15; }
  // Does nothing with the levels it is given, so the skill below stays the same however the player
  // did.
  void CalculateSkill(std::vector<Metagame::LevelDataForSkill>&) override {}
  std::string GetPlayerSkill() const override { return "normal"; }

 private:
  void OnLevelWonClicked();
  void OnLevelLostClicked();
  void OnLevelVisualyCompletedClicked();
  void OnCoinsChanged(int amount);
  void SetupCollectables(const std::vector<Metagame::CollectableData>& collectables);
  void RemoveCollectables();
  void SetPlaying(bool playing);  // else only the end of the animation can be reported
};

}  // namespace Foo::Core
