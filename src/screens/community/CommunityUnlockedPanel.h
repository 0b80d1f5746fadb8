/*
 * Declares a panel that is both the handler the popup manager asks and the popup it gets in
 * answer, so one object decides whether to appear and then does so.
 */
#pragma once

#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/shared/IPopupHandler.h"

namespace Screens {

// Tells the player, once, that the community is open to them.
class CommunityUnlockedPanel final : public LoomwickCommon::Panels::PanelWithBackground,
                                     public Presentation::IPopupHandler,
                                     public Presentation::IPopup {
 public:
  // Used for showing as well as hiding.
  static constexpr float AnimationDuration = 0.15f;

  Engine::Ref<Engine::Button> openCommunityButton, closeButton;

  void OnStart() override;
  void OnDestroy() override;
  // Goes through the close button, so that the back button takes the same path out as a click.
  void OnBackButtonPressed() override { closeButton->Click(); }

  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::AfterChest;
  }
  int Priority() const override { return 999; }
  void SendMyselfToPopup() override;
  IPopup* HandlePopupToShow() override;
  void Show() override;

 private:
  void GoToCommunity();
  void Close();
};

}  // namespace Screens
