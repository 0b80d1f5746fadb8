#pragma once

#include "liveops/cycle/CyclePanels.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// "CAFE RENOVATION", in the player's words; without a theme, the event's name.
void ShowRenovationTitle(Brisoka::Localization::Components::LocalizedTextMeshPro& title,
                         const Engine::Record<RenovateEventContent>& theme);

class RenovateViewActivator final : public CycleActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> titleLocalized;
  Engine::Ref<Engine::Picture> heroImage;

 protected:
  void ShowOffer() override;
  void OnBeforeShow() override;
};

class RenovateViewInfo final : public ChallengeInfoPanel {
 public:
  Engine::Ref<Engine::Picture> imageToLoadInto;

  void OnShow(bool animated) override;
};

// The offer of more time. Nothing opens it yet, and there is nothing to buy behind its button.
class RenovateViewExtend final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> closeButton, extendButton;

  void OnShow() { ShowPanel(); }
};

using RenovateViewEnded = CycleEndedPanel;

}  // namespace LiveOps
