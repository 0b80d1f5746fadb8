/*
 * Builds the offer's objects in code: the controller with two popups, and two buttons that look
 * alike but act differently. MakeNoAdsPopup lays out one popup and wires its parts into the panel
 * and a NoAdsMachine, which later switches them on and off. The controller must be added first,
 * since panels, machines and the developer menu are all tied to it.
 */
#include "liveops/noads/look/NoAdsLook.h"

#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/noads/NoAdsHomeButtonImmediate.h"
#include "liveops/noads/NoAdsMachine.h"
#include "liveops/noads/NoAdsViewActivator.h"
#include "liveops/sales/SaleViews.h"
#include "liveops/sales/look/SaleLook.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;

namespace {

Popup MakeNoAdsPopup(NoAdsController& offer, ChallengePanel& panel) {
  const Popup popup = MakePopup(panel, {.order = MainOrder,
                                        .titleKey = "lwk_store_no_ads",
                                        .ribbon = Cool,
                                        .picture = "no_ads",
                                        .closing = Closing::ByOwner,
                                        .size = {900, 1040}});
  panel.closeWithBackKey = true;
  panel.closeButton = popup.close;
  auto& machine = popup.box->Add<NoAdsMachine>();
  // Called once for each popup, so the controller ends up with two machines, one per panel.
  offer.machines.emplace_back(machine);
  machine.controller = offer;

  Solid& well = AddWell(popup, Place::Fill(44, 340, 44, 116));
  // Both descriptions get the same place in the well, so just one of them may be active at a time.
  const auto describe = [&](const char* key) {
    return Ref<SceneObject>(
        AddLabel(well, {.key = key, .size = 52, .place = BelowTop({740, 170}, 0, 110)}).Object());
  };
  machine.noAds = describe("lwk_no_ads_text");
  machine.noFullScreenAds = describe("lwk_no_ads_fullscreen_text");
  // A starting state only; SetupViewNoAdsWithCoins chooses between the two when the offer is set
  // up.
  machine.noFullScreenAds->SetActive(false);
  AddIcon(well, "no_ads", BelowTop({210, 210}, -210, 330));
  AddIcon(well, "plus", BelowTop({80, 80}, 0, 330));
  machine.rewardsHolder = AddRewardRow(well, BelowTop({260, 240}, 210, 330), 230);
  AddLabel(
      well,
      {.key = "lwk_no_ads_videos_stay", .size = 34, .color = Quiet, .place = Place::Fill(30, 16, 30, 480)});

  machine.buyButton = AddOfferButton(popup, Place::At({0.5f, 0}, {560, 140}, {0, 166}));
  machine.checkmark = AddIcon(popup, "tick_badge", Place::At({0.5f, 0}, {190, 190}, {0, 90})).Object();
  machine.checkmark->SetActive(false);
  panel.continueButton = AddButton(popup, {.key = "lwk_no_ads_continue",
                                           .color = Plain,
                                           .place = Place::At({0.5f, 0}, {560, 76}, {0, 54}),
                                           .textSize = SmallSize,
                                           .name = "ContinueWithAds"});
  // One button with two roles: the panel has it as its continue button, and the machine hides it
  // in ShowBought once there are no more ads to continue with.
  machine.continueWithAds = panel.continueButton->Object();
  return popup;
}

void DressNoAdsButton(ChallengeShowButton& button) {
  DressShowButton(button, {.icon = "no_ads", .color = Danger, .captionKey = "lwk_store_no_ads"});
}

}  // namespace

void BuildNoAdsController(SceneObject& root) {
  auto& offer = root.Add<NoAdsController>();
  // The activator and the main panel each get a popup of their own with the same content. Only the
  // main one is kept in a variable, as its container receives the developer menu.
  MakeNoAdsPopup(offer, AddEventPanel<NoAdsViewActivator>(offer));
  const Popup main = MakeNoAdsPopup(offer, AddEventPanel<ChallengeMainPanel>(offer));
  AddDevMenu<SaleDevMenu>(offer, *main.container);
}

void BuildNoAdsButton(SceneObject& root) {
  DressNoAdsButton(root.Add<ChallengeShowButton>());
}

void BuildNoAdsImmediateButton(SceneObject& root) {
  DressNoAdsButton(root.Add<NoAdsHomeButtonImmediate>());
}

}  // namespace LiveOps::Look
