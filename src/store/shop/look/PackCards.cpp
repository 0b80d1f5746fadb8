/*
 * Builds the cards of the store's list and ties them to the StorePopup. AddPackCards adds the
 * bundles, the VIP entry, the no-ads row and the coin packs, in this order. A card for a pack gets
 * an item component whose price button and labels are made here, while amounts and prices are left
 * blank for later. A ShelfRoom on each element of the shelf tells its height and how many of its
 * kind share a row.
 */
#include "store/shop/look/PackCards.h"

#include "store/shop/NoAdsStoreItem.h"
#include "store/shop/StorePopup.h"
#include "store/shop/StoreVipPackage.h"
#include "store/shop/look/PackPieces.h"
#include "store/shop/look/Shelf.h"

namespace Store::Look {

using namespace Engine;
using namespace Kit;

namespace {

// What sets one bundle's card apart from the next. The name does double duty: it names the card's
// object and, through MakePack, becomes the item's productName, so changing it changes the product
// that the card stands for.
struct BundleLook {
  const char *name, *titleKey, *picture;
  Color color;
};

constexpr BundleLook BundleLooks[] = {
    {"beginner", "lwk_store_bundle_beginner", "kit/gift_pile", Warm},
    {"mini", "lwk_store_bundle_mini", "kit/coin_heap_2", Color::Hex(0x28a47a)},
    {"find", "lwk_store_bundle_find", "kit/coin_heap_3", Other},
    {"extra", "lwk_store_bundle_extra", "kit/coin_heap_4", Color::Hex(0x1a9ab8)},
    {"pro", "lwk_store_bundle_pro", "kit/coin_heap_5", Color::Hex(0xd8508c)},
    {"ultra", "lwk_store_bundle_ultra", "kit/treasure", Gift},
    {"legendary", "lwk_store_bundle_legendary", "kit/coin_heap_6", Color::Hex(0xc43c54)},
};
// The order matters: the index is the rank, and rank + 1 picks the picture, from kit/coin_heap_1
// for "small" to kit/coin_heap_6 for "mega". A further name needs a further picture.
constexpr const char* CoinPackNames[] = {"small", "medium", "large", "extralarge", "huge", "mega"};

// The shelf reads a ShelfRoom from each of its elements, so whatever is put straight on it has to
// pass through here or add one itself.
void GiveRoom(const Component& card, float height, int perRow = 1) {
  auto& room = card.Object().Add<ShelfRoom>();
  room.height = height;
  room.perRow = perRow;
}

// Takes the product's name from the card's object, so the card must already bear the pack's name.
// The price label is the button's own label.
template <class Item>
Item& MakePack(Solid& card, const Place& priceButton) {
  auto& item = card.Add<Item>();
  item.itemInfo.productName = card.Name();
  item.button = AddPriceButton(card, priceButton);
  item.price = LabelOf(*item.button);
  return item;
}

void AddBundle(Parent shelf, const BundleLook& look) {
  Solid& card = AddPackCard(shelf, look.name, look.color, Place::Center({1008, 256}));
  GiveRoom(card, 256);
  auto& item = MakePack<StoreItem>(card, Place::At({1, 1}, {230, 78}, {-24, -20}));
  AddPackPicture(card, look.picture, Place::At({0, 1}, {256, 196}, {24, -18}));
  item.cointText = AddCoinsPill(card, Mix(look.color, Night, 0.58f), Place::At({0, 0}, {176, 52}, {64, 16}));
  AddLabel(card, {.key = look.titleKey,
                  .size = 52,
                  .align = TextAlign::Left,
                  .oneLine = true,
                  .shadow = 4,
                  .place = Place::Fill(306, 150, 270, 20)});

  // The strip has a place for each kind of item a bundle can hold. Bolt and clock come twice:
  // plain for the boosters that are counted, and with the endless mark for the unlimited ones.
  auto& strip = AddItemStrip(card, look.color, Place::Fill(296, 18, 22, 120));
  item.powerup1Text = AddStripItem(strip, "tile_magnet");
  item.powerup2Text = AddStripItem(strip, "tile_bomb");
  item.powerup3Text = AddStripItem(strip, "tile_hammer");
  item.powerup4Text = AddStripItem(strip, "tile_snowflake");
  item.booster1Text = AddStripItem(strip, "tile_bolt");
  item.booster2Text = AddStripItem(strip, "tile_clock");
  item.unlimitedBooster1Text = AddStripItem(strip, "tile_bolt", true);
  item.unlimitedBooster2Text = AddStripItem(strip, "tile_clock", true);
  item.livesText = AddStripItem(strip, "heart_infinite");
}

// `rank` from 0: the larger the pack, the larger its heap and the warmer its light.
void AddCoinPack(Parent shelf, int rank) {
  const BoxArt art{.color = PanelFace, .radius = 44, .side = 12, .rim = 6, .rimColor = PanelRim};
  Solid& card = AddBox(shelf, CoinPackNames[rank], art, Place::Center({320, 310}));
  GiveRoom(card, 310, 3);
  // Runs from 0 for the smallest pack to 1 for the largest. Rank 3 of six gives 3 / 5 = 0.6, and
  // so a heap of 230 by 144, between 200 by 126 and 250 by 156.
  const float share = static_cast<float>(rank) / (std::size(CoinPackNames) - 1);
  auto& light = AddBox(card, "Light", {.color = White, .radius = 32, .side = 0, .rim = 0},
                       Place::Fill(14, 132, 14, 14));
  // These two are the ends of the gradient: the upper colour is the same for each pack, the lower
  // one shifts with the rank.
  light.color = Well;
  light.lowerColor = Mix(Color::Hex(0x5a4cb8), Color::Hex(0xd35e9d), share);
  const Vector2 heap = Lerp(Vector2{200, 126}, Vector2{250, 156}, share);
  AddPackPicture(card, "kit/coin_heap_" + std::to_string(rank + 1), Place::At({0.5f, 0}, heap, {0, 138}));

  // Tied to both lower corners instead of given a width, so the button follows the card when the
  // shelf makes it wider.
  auto& item = MakePack<StoreItem>(card, {{0, 0}, {1, 0}, {0.5f, 0}, {0, 32}, {-52, 74}});
  item.isCoins = true;
  item.cointText = AddCoinsPill(card, Deep, Place::At({0.5f, 0}, {156, 46}, {0, 112}));
}

Label& AddNoAdsTitle(Parent card, const char* key) {
  return AddLabel(card, {.key = key, .size = 50, .shadow = 4, .place = Place::Fill(218, 112, 26, 12)});
}

NoAdsStoreItem& AddNoAdsPack(Parent row, bool withCoins) {
  Solid& card =
      AddPackCard(row, withCoins ? "NoAdsWithCoins" : "NoAdsAlone", Cool, Place::Center({492, 200}));
  auto& item = MakePack<NoAdsStoreItem>(card, {{0, 0}, {1, 0}, {0.5f, 0}, {96, 32}, {-244, 78}});
  item.isCoins = true;
  item.withCoins = withCoins;
  // Both titles take the same place, so they would overlap if shown together. The item gets their
  // objects, not their labels, as it is the whole title that is switched.
  item.adsText = AddNoAdsTitle(card, "lwk_store_no_ads").Object();
  item.fullscreenAdsText = AddNoAdsTitle(card, "lwk_store_no_fullscreen_ads").Object();
  if (!withCoins) {
    AddPackPicture(card, "no_ads", Place::At({0, 0.5f}, {156, 156}, {34, 0}));
    return item;
  }
  AddIcon(card, "coins", Place::At({0, 1}, {110, 110}, {100, -42}));
  AddPackPicture(card, "no_ads", Place::At({0, 1}, {120, 120}, {26, -16}));
  item.cointText = AddCoinsPill(card, Mix(Cool, Night, 0.58f), Place::At({0, 0}, {156, 44}, {38, 14}));
  return item;
}

void AddNoAdsPacks(StorePopup& store) {
  // The two cards stand in a line that is a single element for the shelf. On a full row of 1008
  // with a gap of 24, each gets (1008 - 24) / 2 = 492.
  auto& row = AddLine(*store.productsContent, Place::Center({1008, 200}), 24);
  row.controlWidth = row.expandWidth = true;
  GiveRoom(row, 200);
  row.Object().SetName("NoAds");
  // The store holds the row, so switching off this one object takes both cards away after a no-ads
  // purchase.
  store.adsPackages = row.Object();
  store.adsItem = AddNoAdsPack(row, false);
  store.adsCoinsItem = AddNoAdsPack(row, true);
  for (SceneObject* card : row.Object().Children())
    card->Add<LayoutItem>().preferred.x = 0;  // halves, whatever their pictures ask for
}

StoreVipPackage& AddVipEntry(Parent shelf) {
  constexpr Color Yellow = Color::Hex(0xffd54a);
  const BoxArt art{.color = Color::Hex(0x3a2472), .radius = 38, .side = 12, .rim = 6, .rimColor = Yellow};
  Solid& card = AddBox(shelf, "Vip", art, Place::Center({1008, 124}));
  GiveRoom(card, 124);
  AddPackPicture(card, "vip", Place::At({0, 0.5f}, {150, 150}, {76, 0})).Object().SetAngle(5);
  AddLabel(card, {.key = "lwk_store_vip",
                  .size = 52,
                  .color = Yellow,
                  .align = TextAlign::Left,
                  .oneLine = true,
                  .shadow = 4,
                  .place = Place::Fill(306, 0, 270, 0)});
  // This is no pack: it has no product and no price, and StoreVipPackage::Setup decides whether it
  // is seen at all.
  auto& entry = card.Add<StoreVipPackage>();
  entry.viewButton = AddButton(card, {.key = "lwk_store_vip_view",
                                      .color = Gold,
                                      .place = Place::At({1, 1}, {230, 76}, {-24, -16}),
                                      .textSize = 42,
                                      .name = "ViewVip"});
  return entry;
}

}  // namespace

void AddPackCards(StorePopup& store) {
  for (const BundleLook& look : BundleLooks)
    AddBundle(*store.productsContent, look);
  store.vipPackage = AddVipEntry(*store.productsContent);
  AddNoAdsPacks(store);
  // Six neighbours with a perRow of 3 make two rows. Another kind of card between them would break
  // the rows apart.
  for (int rank = 0; rank < std::ssize(CoinPackNames); ++rank)
    AddCoinPack(*store.productsContent, rank);
}

}  // namespace Store::Look
