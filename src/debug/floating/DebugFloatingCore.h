/*
 * Holds the references the panel needs to its labels, buttons and sections, and the few operations
 * behind them. The public fields have to be filled before the base class runs Setup, which uses
 * them without checking. Apart from the token rows the panel keeps no state of its own: the
 * readouts are fetched from the game at each refresh.
 */
#pragma once

#include <array>

#include "debug/floating/DebugFloatingPage.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"

namespace Metagame {
class GameInventoryItem;
}

namespace DebugMenu {

class CoreDebugViewCollectable;

// The meta-game's cheats and readouts: level, time, lives, items, tokens, stars and reward animations.
class DebugFloatingCore final : public DebugFloatingPage {
 public:
  // A check box that shows a part of the panel.
  struct Section {
    Engine::Ref<Engine::Toggle> toggle;
    Engine::Ref<Engine::SceneObject> parent;
  };
  // The values serve as indices into animationButtons and, less StarChest, into the table of
  // chests in PlayAnimation. A new one goes before AnimationCount and needs its entry in both.
  enum Animation {
    WeeklyReward,
    StarChest,
    LevelChest,
    GenericChest,
    GemBronze,
    GemSilver,
    GemGold,
    T1,
    T2,
    T3,
    T4,
    T5,
    AnimationCount
  };

  // Keys of the items that only games of that strategy have.
  std::vector<std::string> adInventoryItems, iapInventoryItems;
  // The first makes one button for each item offered, the second one row for each kind of token in
  // the active level.
  Engine::ObjectTemplate buttonTemplate, collectableTemplate;

  Engine::Ref<Engine::Label> txtLWKVersion, txtGameFlowState, txtLevelIndex, txtLevelName;
  Engine::Ref<Engine::Label> txtUserProfile, engagementProfileTMP, totalStars;
  Engine::Ref<Engine::InputField> inpLevelIndex;
  Engine::Ref<Engine::Button> btnGoToLevel, completeLevel, increaseLevelTime, decreaseLevelTime;
  Engine::Ref<Engine::Button> addLives, removeLives, addUnlimitedLives, increaseStreakProgress;
  Engine::Ref<Engine::Button> collectCollectables, plus1Stars, plus50Stars, plus200Stars;
  Engine::Ref<Engine::Button> debugMenu, appTimeMenu;
  std::array<Engine::Ref<Engine::Button>, AnimationCount> animationButtons;
  Engine::Ref<Engine::Toggle> hideDebugToggle;
  Engine::Ref<Engine::SceneObject> collectablesListParent;
  Section debugButtons, userCat, collectables, animations, leaderboard;

  // Called at the end of UpdateView, when the panel's own readouts are already up to date.
  Engine::CallbackList<> OnUpdateViewAction;

  void CompleteLevel();

 private:
  void Setup() override;
  void UpdateView() override;

  void AddItemButtons();
  bool IsOffered(const Metagame::GameInventoryItem& item) const;
  void SetupLevel();
  void SetupLivesAndStreak();
  void SetupSections();
  void SetupStars();
  void FollowTheGame();

  void GoToLevel();
  void PlayAnimation(Animation animation);
  void ShowStars();
  void ShowProfiles();
  void ShowCollectables();

  // Rows of the active level, replaced by ShowCollectables and read by CompleteLevel; empty when
  // no level is active.
  std::vector<Engine::Ref<CoreDebugViewCollectable>> _collectablesList;
};

}  // namespace DebugMenu
