/*
 * Builds the pick-one sale's scene objects in code and wires them to the controller and its views.
 * BuildPickOneController adds the controller first, because the panels and the screen are made for
 * it, then lays a row of three offer cards and one buy-all card inside a single group. Each card
 * carries a PickOneOfferView whose references are filled here, while its price, rewards and tap
 * are supplied later by Setup. BuildPickOneButton dresses the separate button of the sale.
 */
#include "liveops/pickone/look/PickOneLook.h"

#include <cstdlib>

#include "liveops/look/DevMenuLook.h"
#include "liveops/look/EventButtons.h"
#include "liveops/pickone/PickOneOfferView.h"
#include "liveops/pickone/PickOneViews.h"
#include "liveops/sales/SaleViews.h"
#include "liveops/sales/look/SaleLook.h"
#include "store/shop/look/PackPieces.h"

namespace LiveOps::Look {

using namespace Engine;
using namespace Kit;
using Store::Look::AddPackCard;
using Store::Look::AddPackPicture;

namespace {

// The well takes the card's own colour mixed half and half with Night, so each card keeps its
// tint.
Solid& AddOfferWell(Parent card, Color color, const Place& place) {
  return AddBox(card, "Items", {.color = Mix(color, Night, 0.5f), .radius = 32, .side = 0, .rim = 0}, place);
}

void AddBestValueMark(PickOneOfferView& card, const Place& place) {
  Solid& mark = AddTag(card, " ", Danger, place);
  Localize(LabelOf(mark), "lwk_sale_pick_one_best_value");
  // Setup switches this object on or off by the item's isBestValue.
  card.bestValueMark = mark.Object();
}

PickOneOfferView& AddPickCard(Parent row, const char* name, Color color, const Icon& picture) {
  Solid& card = AddPackCard(row, name, color, Place::Center({324, 900}));
  // The view sits on the card object itself, so when LoadPickOneSaleData deactivates a view's
  // object the whole card goes with it.
  auto& view = card.Add<PickOneOfferView>();
  AddPackPicture(card, picture, BelowTop({260, 220}, 0, 160));
  view.itemsParent =
      AddColumn(AddOfferWell(card, color, Place::Fill(26, 166, 26, 280)), Place::Fill(), 6).Add<RewardList>();
  view.purchaseButton = AddOfferButton(card, Place::At({0.5f, 0}, {272, 104}, {0, 42}));
  view.purchaseButton->freeKey = "lwk_sale_pick_one_free";
  AddBestValueMark(view, BelowTop({290, 68}, 0, 4));
  return view;
}

PickOneOfferView& AddBuyAllCard(Parent offers) {
  Solid& card = AddPackCard(offers, "All", Gold, BelowTop({1016, 330}, 0, 1560));
  auto& view = card.Add<PickOneOfferView>();
  // The rewards stand in a row here, where the cards of AddPickCard stack them in a column.
  view.itemsParent = AddRewardRow(AddOfferWell(card, Warm, BelowTop({964, 156}, 0, 102)), Place::Fill(), 140);
  AddLabel(card, {.key = "lwk_sale_pick_one_buy_all",
                  .size = 60,
                  .oneLine = true,
                  .shadow = 4,
                  .outline = 5,
                  .place = Place::At({0, 0}, {560, 110}, {36, 26})});
  view.purchaseButton = AddOfferButton(card, Place::At({1, 0}, {360, 100}, {-28, 36}));
  view.purchaseButton->freeKey = "lwk_sale_pick_one_free";
  AddBestValueMark(view, Place::At({0, 1}, {290, 64}, {30, 40}));
  return view;
}

// At the lower edge of the screen, whatever its shape.
void AddBottomCoins(const EventScreen& screen) {
  auto& heaps = AddLine(*screen.container, Place::Bottom(220, -50), -50);
  // The heaps take the stage's place in the child order instead of the one they got when they were
  // added.
  heaps.Object().SetSiblingIndex(screen.stage->Object().SiblingIndex());
  constexpr int Heaps[] = {1, 3, 2, 3}, EitherSide = 16;  // as far as the widest window reaches
  // Runs from -16 to 16, which makes 33 heaps. The absolute value mirrors the pattern about the
  // middle and keeps the index from going negative: place 0 gives heap 1, places 1 and -1 give 3,
  // 2 and -2 give 2, 3 and -3 give 3, and 4 starts again with 1.
  for (int place = -EitherSide; place <= EitherSide; ++place)
    AddIcon(heaps, "kit/coin_heap_" + std::to_string(Heaps[std::abs(place) % 4]), Place::Center({270, 220}));
}

}  // namespace

void BuildPickOneController(SceneObject& root) {
  auto& sale = root.Add<PickOneSaleController>();
  auto& main = AddEventPanel<PickOneSaleViewMain>(sale);
  const EventScreen screen = MakeSaleScreen(sale, main, AddEventPanel<PickOneSaleViewActivator>(sale),
                                            {.world = "sales/pick_one_world",
                                             .titleKey = "lwk_sale_pick_one_title",
                                             .textKey = "lwk_sale_pick_one_text",
                                             .ribbon = Cool,
                                             .picture = "sales/pick_one"});
  AddBottomCoins(screen);
  // One group holds all four cards, so PickOneSaleViewMain can fade them and make them interactive
  // together.
  main.offersCanvasGroups = AddWidget<Group>(*screen.stage, "Offers", Place::Fill());
  main.offersCanvasGroups->greysControls = false;
  // Three cards of 324 and two gaps of 22 come to 1016, the width of the buy-all card, and fit in
  // the 1080 of the row.
  auto& row = AddLine(*main.offersCanvasGroups, BelowTop({1080, 900}, 0, 900), 22);
  // The order counts twice: Offer1 receives the first configured item, and a braced list is
  // evaluated from left to right, so the cards also join the row in this order.
  sale.offerViews = {AddPickCard(row, "Offer1", Cool, "kit/coin_heap_2"),
                     AddPickCard(row, "Offer2", Other, "kit/coin_heap_4"),
                     AddPickCard(row, "Offer3", Gift, "kit/coin_heap_5")};
  sale.buyAllView = AddBuyAllCard(*main.offersCanvasGroups);
  AddDevMenu<SaleDevMenu>(sale, *screen.container);
}

void BuildPickOneButton(SceneObject& root) {
  DressShowButton(root.Add<ChallengeShowButton>(), {.icon = "sales/pick_one", .color = Berry});
}

}  // namespace LiveOps::Look
