#include "screens/lives/Register.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/lives/LevelFailedLivesPanel.h"
#include "screens/lives/LivesPanel.h"

namespace Screens {

using namespace Engine;
using namespace Kit;

void RegisterLives() {
  Templates::Register("LivesPanel", [](SceneObject& root) {
    auto& panel = root.Add<LivesPanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::Lives,
                                          .titleKey = "lwk_get_more_lives_title",
                                          .picture = "heart",
                                          .closing = Closing::ByOwner,
                                          .size = {880, 360}});
    panel.closeButton = popup.close;
    panel.refillLivesButton = AddButtons(popup, {{.text = "100", .icon = "coin", .name = "Refill"}})[0];
  });
  Templates::Register("LevelFailedLivesPanel", [](SceneObject& root) {
    auto& panel = root.Add<LevelFailedLivesPanel>();
    const Popup popup = MakePopup(panel, {.order = CanvasOrder::LevelFailed,
                                          .titleKey = "lwk_level_failed_title",
                                          .closing = Closing::ByOwner,
                                          .size = {880, 360}});
    panel.closeButton = popup.close;
    panel.tryAgainButton = AddButtons(popup, {{.icon = "restart", .name = "TryAgain"}})[0];
  });
}

}  // namespace Screens
