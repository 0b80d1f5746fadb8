/*
 * Opens the entry's sub-panel on a press; the parent gets the prefab and _subPanel, the row's own
 * reference to the page, so subPanelParent must be set before.
 */
#include "screens/settings/views/SettingsSubPanelEntryGO.h"

#include "presentation/settings/SettingsActionEntry.h"
#include "screens/settings/SettingsSubPanel.h"

namespace Screens {

void SettingsSubPanelEntryGO::Setup() {
  btn->onClick.Add(this, [this] {
    PlayClick();
    subPanelParent->AddSubPanel(dynamic_cast<Presentation::SettingsSubPanelEntry&>(*Entry).subPanelPrefab,
                                _subPanel);
  });
}

}  // namespace Screens
