/*
 * Declares the announcement of the tier streak as both a panel and a queued popup. Its buttons end
 * in Close, which is told what to do after the panel has been hidden.
 */
#pragma once

#include "engine/ui/Button.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "screens/streak/AQueuedStreakPopup.h"
#include "screens/streak/WinningStreakLevelViewDynamic.h"

namespace Screens {

// Announces the streak, once for an installation.
class WinningStreakTierActivationPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                               public AQueuedStreakPopup {
 public:
  static constexpr float AnimationDuration = 0.15f;

  Engine::Ref<Engine::Button> closeButton, playButton;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> descriptionTMP;
  Engine::Ref<Engine::Label> timerTMP;
  Engine::Ref<WinningStreakLevelViewDynamic> firstCrown;

  void OnCreate() override;
  void OnBackButtonPressed() override { closeButton->Click(); }
  void SendMyselfToPopup() override;
  Presentation::IPopup* HandlePopupToShow() override;
  void Show() override;
  // The callback is empty for the close button and OpenLevel for the play button.
  void Close(Engine::Callback<> playCallback);
  void OpenLevel();
  // Needs a rule; SendMyselfToPopup tests for one before it asks.
  bool AlreadyShown() const;

 private:
  // Set in OnCreate, and null while another streak rule runs.
  Engine::Ref<Metagame::WinningStreakTierAndTimeBehaviour> _rule;
};

}  // namespace Screens
