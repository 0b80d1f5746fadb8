#include "screens/revive/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/revive/ARevivePanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterRevive() {
  Templates::Register("RevivePanel", [](SceneObject& root) {
    auto& panel = root.Add<ARevivePanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::Revive,
                                          .titleKey = "lwk_revive_panel_time_is_up",
                                          .picture = "clock",
                                          .closing = Closing::ByOwner,
                                          .size = {880, 360}});
    panel.closeButton = popup.close;
    panel.reviveCoinsButton = AddButtons(
        popup, {{.text = std::to_string(ARevivePanel::Price), .icon = "coin", .name = "ReviveForCoins"}})[0];
  });
}

}  // namespace Screens
