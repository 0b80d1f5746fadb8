/*
 * Holds the parts of the nickname popup, which are wired from outside, and the settings of the
 * shake that answers an empty name.
 */
#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "presentation/common/PanelWithBackground.h"

namespace LiveOps::Tournament {

class TournamentMachine;

// Asks for the name under which the player stands on leaderboards.
class TournamentNicknameController final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  // Holds 1 once TryShow has opened the popup.
  static constexpr const char* NicknameShownDataKey = "tournament_nickname_shown";

  Engine::Ref<Engine::SceneObject> newNameInputFieldParent;
  Engine::Ref<Engine::InputField> inputField;
  Engine::Ref<Engine::Button> closeButton, confirmButton;
  Engine::Ref<TournamentMachine> tournamentMachine;
  // Only x is set, so the field shakes sideways.
  Engine::Vector3 shakeStrength{10, 0, 0};
  float shakeDuration = 0.2f;
  int shakeVibrato = 20;

  void OnCreate() override;
  // Goes through the button, so the back key also ends in OnClose and lifts the ban on ads.
  void OnBackButtonPressed() override { closeButton->Click(); }

  void TryShow();  // once an installation
  void OnShow();
  void OnClose();
  void OnConfirm();

 private:
  // Kept so that the next failed try can finish a shake that is still running.
  Engine::Tween _shake;
  const Ads::AdVisibilityBan _ban{"nickname_popup"};
};

}  // namespace LiveOps::Tournament
