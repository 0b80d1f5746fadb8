/*
 * Declares a popup that offers lives either on request or after a failed level. The widget
 * references must be filled before OnCreate, which attaches listeners to the buttons. Callers open
 * it through Show or EnablePanel, and inventory events then keep it current through the two public
 * change handlers.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/values/TimeSpan.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// Offers more lives: for coins, or from the lives bank.
class LivesPanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  enum class PopupMode { GetMoreLives = 0, LevelFailed = 1 };

  static constexpr float AnimationDuration = 0.25f;
  static constexpr const char* GetMoreLivesTitleKey = "lwk_get_more_lives_title";
  static constexpr const char* OutOfLivesTitleKey = "lwk_out_of_lives_title";

  Engine::Ref<Engine::SceneObject> refillLivesPopup, fullOfLivesPopup, unlimitedLivesPopup;  // one at a time
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> headerTitle, refillPrice;
  Engine::Ref<Engine::Label> timeRemainingToGetLiveText, livesAmountText, useFreeLivesText;
  Engine::Ref<Engine::Button> refillLivesButton, freeLivesButton, useFreeLivesButton;
  Engine::Ref<Engine::Button> closeButton, continueButtonFullLives, continueButtonUnlimitedLives;

  void OnCreate() override;
  // Goes through the close button, so that the back key runs the same listeners as a tap.
  void OnBackButtonPressed() override { closeButton->Click(); }

  // After a failed level; shows nothing to a player who may play.
  void Show(Engine::Callback<> onLivesRefilled, Engine::Callback<> onPopupClosed);
  // True opens the failed-level mode, which needs the callbacks that Show stores; false opens the
  // mode for getting more lives.
  void EnablePanel(bool popupModeLevelFailed);
  void OnLivesChanged(int value);
  void OnUnlimitedLivesChanges(bool isUnlimited);

 private:
  void SwitchPanel();
  void ShowTime(Engine::TimeSpan remaining);  // each second
  void CountFreeLives();
  void FreeLives();
  void UseAsManyFreeLivesAsNeededToFill();
  void ClosePanel();
  void LeaveRefilled();

  PopupMode _popupMode = PopupMode::GetMoreLives;
  // The first is emptied on either way out, so it runs at most once for each Show.
  Engine::Callback<> _onLivesRefilled, _onPopupClosed;
};

}  // namespace Screens
