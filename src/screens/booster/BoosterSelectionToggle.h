#pragma once

#include <string>

#include "engine/ui/Group.h"
#include "engine/ui/Picture.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/Toggle.h"
#include "engine/values/TimeSpan.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Metagame {
class GameInventoryItem;
}

namespace Screens {

// Chooses one booster for the coming level; the choice is kept in its item. It stands on its toggle's object.
class BoosterSelectionToggle final : public Engine::Component, public Engine::IPointerClick {
 public:
  static constexpr const char* LevelIndexKey = "lwk_booster_unlock_level";
  static constexpr const char* LevelIndexFallback = "Level {0}";

  std::string itemKey;
  Engine::Ref<Engine::Toggle> boosterToggle;
  Engine::Ref<Engine::Label> boosterAmount, unlimitedTimeRemainingText;
  Engine::Ref<Engine::Picture> boosterImage, infiniteIcon, checkmarkIcon, unlimitedStateTimerBackgroundImage;
  Engine::Ref<Engine::SceneObject> unlocked, locked, tutorialTarget;
  Engine::Ref<Engine::Group> checkmarkCanvas, unlimitedStateTimerCanvasGroup;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> unlockLevelText;

  void OnCreate() override;
  void OnPointerClick(const Engine::PointerEvent& event) override;

  void SetupView();
  bool IsOnOffer() const;  // more time is of no use where no clock runs
  bool IsUnlocked() const;
  void SetInteractable(bool interactable);  // a locked one stays as it is
  void SetTutorialCallback(Engine::Callback<> callback) { _tutorialCallback = std::move(callback); }
  Engine::SceneObject& GetTutorialTarget() const { return *tutorialTarget; }
  void OnAmountChanged(int value);
  void OnUnlimitedStateChanged() { SetupView(); }

 private:
  Metagame::GameInventoryItem& Item() const;
  int UnlockLevel() const;
  bool IsOwned() const;
  void OnToggleChanged(bool on);
  void Choose(bool chosen);
  void ShowUnlimitedTime(Engine::TimeSpan remaining);

  Engine::Callback<> _tutorialCallback;  // once, at the next change
};

}  // namespace Screens
