/*
 * Builds two popups and registers each under a template name. A builder adds the panel component
 * to the root first, lets the kit make the popup around it, then fills the panel's public
 * references with the parts it created. The panel finds its parts through these references alone,
 * so one left out here stays empty.
 */
#include "screens/popups/look/Shortages.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/popups/CompactStorePopupPanel.h"
#include "screens/popups/LookingForRewardedPanel.h"
#include "store/shop/StorePopup.h"
#include "store/shop/look/StoreLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

void BuildVideoSearchPanel(SceneObject& root) {
  auto& panel = root.Add<LookingForRewardedPanel>();
  const Popup popup = MakePopup(
      panel,
      {.titleKey = "ruv_video_title", .ribbon = Gift, .closing = Closing::ByOwner, .size = {880, 760}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;

  // The search and the missing connection are two pages of one popup; the panel gets the parent of
  // each, so that it can switch between them.
  SceneObject& looking = AddPanelPage(popup, "Looking", "ruv_video_searching");
  panel.lookingForVideoParent = looking;
  panel.spinner = AddIcon(looking, "play/spinner", Place::Center({300, 300}, {0, -100}));
  AddIcon(looking, "video", Place::Center({130, 130}, {0, -100}));

  SceneObject& offline = AddPanelPage(popup, "NoInternet", "ruv_video_no_internet");
  panel.noInternetParent = offline;
  AddIcon(offline, "no_wifi", Place::Center({220, 220}, {0, -30}));
  // AddButtons returns a list, here of one button, hence the index 0.
  panel.okButton = AddButtons(offline, {{.key = "ok", .color = Other, .name = "Ok"}})[0];
}

void BuildCompactStore(SceneObject& root) {
  auto& panel = root.Add<CompactStorePopupPanel>();
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::Store,
                                        .titleKey = "ruv_store_title",
                                        .ribbon = Gold,
                                        .closing = Closing::ByOwner,
                                        .size = {1000, 1380}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  panel.storeRect = AddWidget<Rectangle>(*popup.container, "Store", Place::Fill());
  // The box moves under the new full-size rectangle, so that whatever the panel does to storeRect
  // takes the whole box along.
  popup.box->Object().SetParent(&panel.storeRect->Object(), false);

  panel.storePopup =
      Store::Look::AddCompactStore(AddWell(popup, Place::Fill(20, 28, 20, 104)), Place::Fill(0, 6, 0, 6));
}

}  // namespace

void RegisterShortages() {
  Templates::Register("LookingForRewardedPanel", BuildVideoSearchPanel);
  Templates::Register("CompactStorePopupPanel", BuildCompactStore);
}

}  // namespace Screens::Look
