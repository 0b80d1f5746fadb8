#pragma once

#include "liveops/cycle/CyclePanels.h"

namespace LiveOps {

class JigsawInformationPopup;
class JigsawMachine;

// To open it is to place the pieces that have been collected.
class JigsawViewMain final : public CycleMainPanel {
 public:
  Engine::Ref<JigsawInformationPopup> informationPopup;
  Engine::Ref<Engine::Button> infoButton;  // the board itself
  Engine::Ref<JigsawMachine> machine;

  void OnBackButtonPressed() override;

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  void OnAfterShow() override;
  void OnAfterClose() override;
  void Refresh() override;
};

}  // namespace LiveOps
