#include "screens/pause/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/pause/PausePanel.h"
#include "screens/pause/RestartPanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterPause() {
  Templates::Register("PausePanel", [](SceneObject& root) {
    auto& panel = root.Add<PausePanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::Pause,
                                          .titleKey = "lwk_pause_title",
                                          .closing = Closing::None,
                                          .size = {880, 360}});
    const auto buttons = AddButtons(
        popup, {{.color = Danger, .icon = "home", .name = "Quit"}, {.icon = "play", .name = "Resume"}});
    panel.quitButton = buttons[0];
    panel.resumeGameButton = buttons[1];
  });
  Templates::Register("RestartPanel", [](SceneObject& root) {
    auto& panel = root.Add<RestartPanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::Restart,
                                          .titleKey = "ruv_lock_out_restart",
                                          .closing = Closing::ByOwner,
                                          .size = {880, 360}});
    panel.closeButton = popup.close;
    panel.restartButton = AddButtons(popup, {{.icon = "restart", .name = "Restart"}})[0];
  });
}

}  // namespace Screens
