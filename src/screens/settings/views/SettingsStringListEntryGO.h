/*
 * A row whose value is the text of the chosen option, not its index, so a stored choice still fits
 * when the options change their order.
 */
#pragma once

#include "engine/ui/Dropdown.h"
#include "screens/settings/views/SettingsValueEntryGO.h"

namespace Screens {

class SettingsStringListEntryGO final : public SettingsValueEntryGO<std::string> {
 public:
  Engine::Ref<Engine::Dropdown> dropDown;

  std::string GetCurrentValue() const override;

 private:
  void SetInteractable(bool interactable) override { dropDown->SetInteractable(interactable); }
  void Setup() override;
  void RefreshValue() override;
};

}  // namespace Screens
