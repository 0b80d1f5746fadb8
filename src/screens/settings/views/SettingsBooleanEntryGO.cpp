/*
 * Flips a boolean entry on a press, but only once the entry's question is answered with yes; a no
 * leaves the toggle and the stored value alone.
 */
#include "screens/settings/views/SettingsBooleanEntryGO.h"

namespace Screens {

void SettingsBooleanEntryGO::SetInteractable(bool interactable) {
  toggle->SetInteractable(interactable);
  btn->SetInteractable(interactable);
}

void SettingsBooleanEntryGO::OnButtonClicked() {
  PlayClick();
  AskForUserConsent({this, &SettingsBooleanEntryGO::FlipIf});
}

void SettingsBooleanEntryGO::FlipIf(bool agreed) {
  if (!agreed) return;
  // Must come before Save, which reads the toggle through GetCurrentValue.
  toggle->SetOn(!toggle->IsOn());
  Save();
}

}  // namespace Screens
