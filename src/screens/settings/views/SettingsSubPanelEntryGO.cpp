#include "screens/settings/views/SettingsSubPanelEntryGO.h"

#include "screens/settings/SettingsSubPanel.h"
#include "screens/settings/entries/SettingsActionEntry.h"

namespace Screens {

void SettingsSubPanelEntryGO::Setup() {
  btn->onClick.Add(this, [this] {
    PlayClick();
    subPanelParent->AddSubPanel(dynamic_cast<SettingsSubPanelEntry&>(*Entry).subPanelPrefab, _subPanel);
  });
}

}  // namespace Screens
