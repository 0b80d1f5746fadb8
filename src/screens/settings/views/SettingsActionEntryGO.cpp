#include "screens/settings/views/SettingsActionEntryGO.h"

#include "screens/settings/entries/SettingsActionEntry.h"

namespace Screens {

void SettingsActionEntryGO::Setup() {
  arrow->SetActive(ValueEntry<SettingsActionEntry>().showArrow);
  btn->onClick.Add(this, [this] {
    if (playSoundOnClick) PlayClick();
    OnButtonClicked();
  });
}

}  // namespace Screens
