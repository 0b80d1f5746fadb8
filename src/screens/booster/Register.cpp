#include "screens/booster/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/booster/BoosterPanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterBooster() {
  Templates::Register("BoosterPanel", [](SceneObject& root) {
    auto& panel = root.Add<BoosterPanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::Boosters,
                                          .titleKey = "lwk_play",
                                          .closing = Closing::ByOwner,
                                          .size = {880, 360}});
    panel.levelIndexText = popup.title;
    panel.closeButton = popup.close;
    panel.playButton = AddButtons(popup, {{.key = "lwk_play", .name = "StartLevel"}})[0];
  });
}

}  // namespace Screens
