#pragma once

#include "engine/ui/Button.h"
#include "screens/settings/ISubPanelParent.h"
#include "screens/settings/SettingsSubPanel.h"
#include "screens/settings/views/SettingsEntryGO.h"

namespace Screens {

// Opens its own sub-panel, which is made at the first press.
class SettingsSubPanelEntryGO final : public SettingsEntryGO {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<ISubPanelParent> subPanelParent;  // set by the modal

 private:
  void SetInteractable(bool interactable) override { btn->SetInteractable(interactable); }
  void Setup() override;
  void RefreshValue() override {}

  Engine::Ref<SettingsSubPanel> _subPanel;
};

}  // namespace Screens
