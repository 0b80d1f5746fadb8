/*
 * Assembles the popup that tells the player a cloud record was loaded, then hands its parts to the
 * LoadedCloudDataScreen component on the same root. The popup is made without a closing control of
 * its own, so the one button serves for that.
 */
#include "cloudsave/look/CloudSaveLook.h"

#include "cloudsave/game/LoadedCloudDataScreen.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"

namespace Loomwick::CloudSave::Look {

void BuildLoadedCloudDataScreen(Engine::SceneObject& root) {
  using namespace Kit;
  const Popup popup = MakePopup(root, {.order = CanvasOrder::Messages + 10,
                                       .titleKey = "lwk_cloud_loaded_title",
                                       .ribbon = Cool,
                                       .picture = "cloudsave/loaded",
                                       .closing = Closing::None,
                                       .size = {880, 680}});
  AddLabel(AddBody(popup), {.key = "lwk_cloud_loaded_text", .place = Place::Fill(36, 30, 36, 30)});

  auto& screen = root.Add<LoadedCloudDataScreen>();
  screen.backgroundImage = popup.dimmer;
  screen.popup = popup.container;
  screen.closeButton = AddButtons(popup, {{.key = "qz_button_ok"}})[0];
  // The button starts disabled and has to be made interactable before the player can press it. The
  // back key is tied to this same button.
  screen.closeButton->interactable = false;
  TakeBackKey(root, screen.closeButton);
}

}  // namespace Loomwick::CloudSave::Look
