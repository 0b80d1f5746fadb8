/*
 * Translates between the slider's step count and the entry's integer, and saves on each change of
 * the slider.
 */
#include "screens/settings/views/SettingsIntegerSliderGO.h"

#include "presentation/settings/SettingsIntegerEntry.h"

namespace Screens {

int SettingsIntegerSliderGO::GetCurrentValue() const {
  const auto& entry = ValueEntry<Presentation::SettingsIntegerEntry>();
  // With a minimum of 10 and a step of 5, slider position 3 means 25.
  return entry.minValue + entry.Step() * static_cast<int>(slider->Value());
}

void SettingsIntegerSliderGO::Setup() {
  slider->onChange.Add(this, [this](float) {
    ShowValue();
    Save();
  });
}

void SettingsIntegerSliderGO::RefreshValue() {
  auto& entry = ValueEntry<Presentation::SettingsIntegerEntry>();
  const auto stepsTo = [&](long long value) {
    // The subtraction runs in long long, so a range wider than int doesn't overflow. The division
    // drops the rest: from 10 to 23 in steps of 5 gives 2 steps, so the slider ends at 20.
    return static_cast<float>((value - entry.minValue) / entry.Step());
  };
  slider->wholeNumbers = true;
  slider->minimum = 0;
  slider->maximum = stepsTo(entry.maxValue);
  // Follows the limits, so that the position is set against the new range.
  slider->SetValue(stepsTo(entry.LoadValue()));
  ShowValue();
}

}  // namespace Screens
