/*
 * Declares the panel that keeps its own copy of the lives' state between Show and the player's
 * choice.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "screens/booster/BoosterToggles.h"

namespace Screens {

// After giving up: once more, with boosters if the player likes, or home.
class LevelFailedLivesPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  // Opening and both ways of closing share this duration.
  static constexpr float AnimationDuration = 0.25f;
  static constexpr const char* LevelFailedTitleKey = "lwk_level_failed_title";

  Engine::Ref<BoosterToggles> boosterToggles;
  Engine::Ref<Engine::Button> tryAgainButton, closeButton;
  // OnUnlimitedLivesChanged switches these as a pair, so that one of them is active and the other
  // is not.
  Engine::Ref<Engine::SceneObject> lifeLostGo, unlimitedLivesGo;

  void OnCreate() override;
  // Going through the button's click makes the back key take the same path as Close, with the
  // advertisement hidden and the return home called.
  void OnBackButtonPressed() override { closeButton->Click(); }

  void Show(bool hasUnlimitedLives, int currentLivesAmount, Engine::Callback<> onPlayLevel,
            Engine::Callback<> onReturnToHome);
  void OnLivesChanged();
  void OnUnlimitedLivesChanged(bool hasUnlimitedLives);

 private:
  void TryAgain();
  void Close();

  Engine::Callback<> _onPlayLevel, _onReturnToHome;
  int _currentLivesAmount = 0;
  bool _hasUnlimitedLives = false;
};

}  // namespace Screens
