/*
 * Builds four of the store's panels in code: the purchase result, the busy cover, the shop for
 * single items and the coin offer. Each builder adds the controller to the root, creates the
 * widgets and hands the controller references to those it will drive. Texts that are a single
 * blank are placeholders for labels whose content is not known yet. The result panel and the coin
 * offer are also tied to their events here, so they open on a signal and not by a direct call.
 */
#include "store/panels/look/PanelsLook.h"

#include "engine/storage/Records.h"
#include "kit/Kit.h"
#include "metagame/events/HubChannels.h"
#include "metagame/events/Listen.h"
#include "store/LwkMarket.h"
#include "store/panels/ConsumablesStorePanel.h"
#include "store/panels/NeedMoreCoinsPanel.h"
#include "store/panels/PurchaseDoneController.h"
#include "store/panels/StoreLoadingScreenController.h"

namespace Store::Look {

using namespace Engine;
using namespace Kit;
using Metagame::HubChannels;
using Metagame::Listen;

namespace {

// What differs between the result pages. The name is that of the OK button, not of the page.
struct PurchaseResultLook {
  const char *name, *titleKey, *textKey, *picture;
  Color color;
};

// Gives its OK button.
Ref<Button> AddPurchaseResult(Rectangle& page, const PurchaseResultLook& look) {
  // The ribbon goes on the page itself, while the picture and the text go into the body below it.
  AddRibbon(page,
            {.key = look.titleKey, .color = look.color, .place = Place::At({0.5f, 1}, {680, 150}, {0, 66})});
  auto& well = AddBody(page);
  AddIcon(well, look.picture, Place::At({0.5f, 1}, {400, 270}, {0, -30}));
  AddLabel(well, {.key = look.textKey, .size = 50, .place = Place::Fill(50, 20, 50, 310)});
  // Only a page in the Go colour gets a Go button. The failure page, for example, has a Danger
  // ribbon but an Other button.
  return AddButtons(page, {{.key = "ok", .color = look.color == Go ? Go : Other, .name = look.name}})[0];
}

}  // namespace

// The page references must be set before the first result event arrives, since ShowPage
// dereferences all four of them.
void BuildPurchaseDone(SceneObject& root) {
  auto& panel = root.Add<PurchaseDoneController>();
  const Popup popup =
      MakePopup(panel, {.order = CanvasOrder::PurchaseDone, .closing = Closing::None, .size = {880, 870}});
  panel.closeWithBackKey = true;
  panel.pauseGameOnOpen = true;  // the compact store has closed, and its level must not run on behind this

  // Each of the four pages fills the same box, so they lie over one another and just one may be
  // active. ShowPage sees to that each time it opens the panel.
  auto& success = AddWidget<Rectangle>(*popup.box, "Success", Place::Fill());
  panel.success_popup = success.Object();
  panel.ok_button_success = AddPurchaseResult(
      success, {"PurchaseOk", "lwk_purchase_success_title", "lwk_purchase_success", "kit/gift_pile", Go});
  // Belongs to the success page alone, so it is added here and not in AddPurchaseResult.
  AddIcon(success, "tick_badge", Place::At({0.5f, 1}, {110, 110}, {150, -316}));

  auto& failure = AddWidget<Rectangle>(*popup.box, "Failure", Place::Fill());
  panel.fail_popup = failure.Object();
  panel.ok_button_fail = AddPurchaseResult(
      failure, {"PurchaseFailedOk", "lwk_purchase_fail_title", "lwk_purchase_fail", "shop", Danger});

  auto& restored = AddWidget<Rectangle>(*popup.box, "Restored", Place::Fill());
  panel.restore_popup = restored.Object();
  panel.ok_button_restore = AddPurchaseResult(restored, {"PurchaseRestoredOk", "lwk_purchase_owned_title",
                                                         "lwk_purchase_owned", "tick_badge", Other});

  auto& pending = AddWidget<Rectangle>(*popup.box, "Pending", Place::Fill());
  panel.pending_popup = pending.Object();
  panel.ok_button_pending = AddPurchaseResult(pending, {"PurchasePendingOk", "lwk_purchase_pending_title",
                                                        "lwk_purchase_pending", "kit/gift_pile", Other});

  // These come in place of the failure.
  LwkMarket::OnOwnedAlready().Add(&panel, &PurchaseDoneController::ShowRestored);
  LwkMarket::OnPaymentPending().Add(&panel, &PurchaseDoneController::ShowPending);
  // Show is overloaded, and the arguments of the lambda choose the form. This event carries no
  // callback, so the player's OK just closes the panel.
  Listen(HubChannels::Get().onProductPurchaseSucceedOrFailedPopup, &panel,
         [&panel](bool isSuccess) { panel.Show(isSuccess); });
  // The same result for a sender that wants to go on after the panel is closed: its callback is
  // kept until Hide.
  Listen(HubChannels::Get().onActionProductPurchaseSucceedOrFailedPopup, &panel,
         [&panel](const Callback<>& onHide, bool isSuccess) { panel.Show(onHide, isSuccess); });
}

void BuildLoadingScreen(SceneObject& root) {
  AddCanvas(root, CanvasOrder::StoreLoading);
  auto& overlay = root.Add<StoreLoadingScreenController>();
  overlay.cGroup = AddWidget<Group>(root, "StoreBusy", Place::Fill());
  // The group and its object are one cover: the group's alpha serves the fade, the object is
  // switched on and off. It is a child of the root, so hiding it leaves the controller on the root
  // active.
  overlay.loadingScreen = overlay.cGroup->Object();
  AddBackdrop(*overlay.cGroup);
  AddIcon(*overlay.cGroup, "store/spinner", Place::Center({240, 240})).Add<Sway>().turn = -300;
  AddIcon(*overlay.cGroup, "coin", Place::Center({120, 120}));
  AddLabel(*overlay.cGroup,
           {.key = "lwk_store_please_wait", .shadow = 4, .place = Place::Center({800, 90}, {0, -200})});
}

// The panel serves whichever item is asked for, so title, picture, amount, description and price
// are handed over as references to be filled later.
void BuildConsumablesStore(SceneObject& root) {
  auto& panel = root.Add<ConsumablesStorePanel>();
  // The blank title stands in for the text that the localization attached to popup.title will
  // supply.
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::ConsumablesStore,
                                        .title = " ",
                                        .ribbon = Gift,
                                        .closing = Closing::ByOwner,
                                        .size = {880, 980}});
  panel.closeWithBackKey = true;
  // Takes over every price record there is, so another record reaches the panel without a change
  // here.
  for (const auto& price : Records::All<Metagame::PowerUpPriceSettings>())
    panel.itemsPrices.emplace_back(price);
  panel.storeTitle = AddLocalization(*popup.title);
  panel.closeButton = popup.close;

  auto& well = AddBody(popup);
  auto& spot = AddWidget<Rectangle>(well, "Item", Place::At({0.5f, 1}, {400, 400}, {0, -10}));
  AddShine(spot, Place::Fill());
  panel.itemImage = AddIcon(spot, "coin", Place::Center({250, 250}));
  panel.itemAmount = AddLabel(spot, {.size = 90,
                                     .oneLine = true,
                                     .outline = 9,
                                     .place = Place::Center({200, 120}, {120, -110}),
                                     .name = "Amount"});
  panel.storeDescription =
      AddLocalization(AddLabel(well, {.size = 50, .place = Place::Fill(50, 24, 50, 400)}));

  // The buttons come back in the order of this list: 0 refuses, 1 buys. Whoever reorders the list
  // must change the two indexes below as well.
  const auto answers = AddButtons(popup, {{.key = "lwk_store_no_thanks", .color = Other, .name = "NoThanks"},
                                          {.text = " ", .name = "BuyForCoins"}});
  panel.noThanksButton = answers[0];
  panel.buyButton = answers[1];
  // The price is the buy button's own label, which starts as a blank.
  panel.itemPrice = LabelOf(*panel.buyButton);
}

void BuildNeedMoreCoins(SceneObject& root) {
  auto& panel = root.Add<NeedMoreCoinsPanel>();
  // The full-screen store asks for this panel before it closes itself, so the two can meet on the
  // screen; the order is set ten above the store's.
  const Popup popup = MakePopup(panel, {.order = CanvasOrder::Store + 10,
                                        .titleKey = "lwk_need_more_coins_title",
                                        .ribbon = Gold,
                                        .closing = Closing::ByOwner,
                                        .size = {880, 1000}});
  panel.closeWithBackKey = true;
  // The record is fetched by its name, so the string must stay equal to that of the stored record.
  panel.needMoreCoinsRewardAmount = Records::Get<Metagame::ScriptableIntValue>("needMoreCoinsRewardAmount");
  panel.closeButton = popup.close;

  auto& well = AddBody(popup);
  auto& spot = AddWidget<Rectangle>(well, "Coins", Place::At({0.5f, 1}, {460, 460}));
  AddShine(spot, Place::Fill()).Need<Sway>().turn = -360.f / 5;
  // Only the label is kept, since the picture beside the amount does not change.
  panel.coinsAmountTMP = AddAmount(spot, {"kit/coin_heap_2", " "}, Place::Center({360, 320}, {0, -20})).label;
  AddLabel(well,
           {.key = "lwk_need_more_coins_description", .size = 50, .place = Place::Fill(50, 24, 50, 450)});
  panel.claimNowButton =
      AddButtons(popup, {{.key = "lwk_need_more_coins_claim", .icon = "video", .name = "WatchForCoins"}})[0];

  // Has no size, as it only marks a spot: the won coins rise from the origin of their parent, so
  // moving this rectangle moves the start of their flight.
  auto& rest = AddWidget<Rectangle>(*popup.box, "WonCoins", Place::At({0.5f, 1}, {}, {250, -360}));
  const Reward won = AddAmount(rest, {"coin", " "}, Place::Center({200, 200}));
  panel.coinsRewardViewParent = won.box->Object();
  panel.coinsRewardAmount = won.label;

  // A signal here is only a request, which EnablePanel may leave unanswered.
  Listen(HubChannels::Get().openNeedMoreCoinsPopup, &panel, &NeedMoreCoinsPanel::EnablePanel);
}

}  // namespace Store::Look
