/*
 * A row for an integer between two limits. It keeps no value of its own: GetCurrentValue works it
 * out from the slider each time, for the label as well as for Save.
 */
#pragma once

#include "engine/ui/Slider.h"
#include "screens/settings/views/SettingsValueEntryGO.h"

namespace Screens {

// The slider counts steps from the lowest value.
class SettingsIntegerSliderGO final : public SettingsValueEntryGO<int> {
 public:
  Engine::Ref<Engine::Label> txtValue;
  Engine::Ref<Engine::Slider> slider;

  int GetCurrentValue() const override;

 private:
  void SetInteractable(bool interactable) override { slider->SetInteractable(interactable); }
  void Setup() override;
  void RefreshValue() override;
  void ShowValue() const { txtValue->SetText(std::to_string(GetCurrentValue())); }
};

}  // namespace Screens
