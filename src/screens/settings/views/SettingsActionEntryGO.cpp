/*
 * Binds an action row: the entry decides whether the arrow shows, and a press plays the click, if
 * wanted, before OnButtonClicked.
 */
#include "screens/settings/views/SettingsActionEntryGO.h"

#include "presentation/settings/SettingsActionEntry.h"

namespace Screens {

void SettingsActionEntryGO::Setup() {
  arrow->SetActive(ValueEntry<Presentation::SettingsActionEntry>().showArrow);
  btn->onClick.Add(this, [this] {
    if (playSoundOnClick) PlayClick();
    OnButtonClicked();
  });
}

}  // namespace Screens
