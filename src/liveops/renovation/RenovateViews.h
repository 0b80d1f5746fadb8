#pragma once

#include "liveops/renovation/RenovateController.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "liveops/views/ChallengeInfoPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// "CAFE RENOVATION", in the player's words; without a theme, the event's name.
void ShowRenovationTitle(Brisoka::Localization::Components::LocalizedTextMeshPro& title,
                         const Engine::Record<RenovateEventContent>& theme);

// Presents a new period and starts it.
class RenovateViewActivator final : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> titleLocalized, startLabel,
      levelLabelUnder;
  Engine::Ref<Engine::Picture> heroImage;

  void Initialise(BaseChallengeController& controller) override;
  void SetUp() override;

 protected:
  void OnBeforeShow() override;
  void OnAfterClose() override;

 private:
  void SetUpLocked();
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

// Has no looks: it settles the period in its turn of the queue and gives that turn back.
class RenovateViewEnded final : public ChallengeEndedPanel {
 public:
  void OnCreate() override {}
  void OnStart() override {}
  void Show() override;
};

}  // namespace LiveOps
