#pragma once

#include "engine/ui/Toggle.h"
#include "screens/settings/views/SettingsValueEntryGO.h"

namespace Screens {

// The whole row is the button; the toggle only shows the value.
class SettingsBooleanEntryGO final : public SettingsValueEntryGO<bool> {
 public:
  Engine::Ref<Engine::Toggle> toggle;

  bool GetCurrentValue() const override { return toggle->IsOn(); }

 private:
  void SetInteractable(bool interactable) override;
  void Setup() override { btn->onClick.AddOnce(this, &SettingsBooleanEntryGO::OnButtonClicked); }
  void RefreshValue() override { toggle->SetOn(ValueEntry().LoadValue()); }
  void OnButtonClicked();
  void FlipIf(bool agreed);
};

}  // namespace Screens
