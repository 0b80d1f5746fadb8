#pragma once

#include "engine/ui/Group.h"
#include "liveops/cycle/CyclePanels.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

class RenovateEventView;
class RenovateHeader;

// The renovation's screen. The place itself is the theme's, and is only there while the screen is open.
class RenovateViewMain final : public CycleMainPanel {
 public:
  Engine::Ref<Engine::SceneObject> renovateHolder;
  Engine::Ref<RenovateHeader> header;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title;
  Engine::Ref<Engine::Button> infoButton;
  Engine::Ref<Engine::Group> botButtonsCanvasGroup;

  Engine::Callback<> CustomOnCloseJustInCase;  // once, at the next closing

  void SetupRenovateView(bool isOpen);  // false: only the steps' buttons
  void ToggleBottomButtons(bool show);
  void OnBackButtonPressed() override;

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  void OnAfterShow() override { closeButton->interactable = true; }
  void Refresh() override;
  void OnClosePanelDefaultCallback() override;

 private:
  void ReturnEventView();

  Engine::Ref<RenovateEventView> _current;
};

}  // namespace LiveOps
