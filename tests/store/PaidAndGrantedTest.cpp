#include <gmock/gmock.h>

#include <fmt/format.h>

#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "liveops/endless/EndlessSaleDataManager.h"
#include "liveops/noads/NoAdsDataManager.h"
#include "liveops/pickone/PickOneDataManager.h"
#include "liveops/puzzlesale/PuzzleSaleDataManager.h"
#include "platform/store/LocalStore.h"
#include "sales/SaleGame.h"
#include "shop/Shelf.h"
#include "store/market/MarketManager.h"
#include "store/vip/Vip.h"

// Whatever happens between a payment and its goods: the player ends with what was paid for, once.
namespace {

using Platform::LocalStore;
using namespace SaleGame;
using Belongings = EventGame::Belongings;

struct Kind {
  const char* name;
  EventGame::Options game;
  std::vector<const char*> taps;  // as far as the store's sheet
  Belongings goods;
};

const Belongings NoItems;

// "card NAME" taps the price of a card in the shop.
std::vector<Kind> Kinds() {
  using namespace LiveOps;
  const auto met = [](const char* event, const char* date, const char* key, const char* record) {
    return Met(event, date, key, record);
  };
  const char* known = R"({"FirstTimeShowing":false,"PiecesClaimed":1})";
  return {
      {"coins", {}, {"StoreTab", "card small"}, {{"coins", 600}}},
      {"bundle",
       {},
       {"StoreTab", "card beginner"},
       {{"coins", 500},
        {"powerup1", 1},
        {"powerup2", 1},
        {"powerup3", 1},
        {"freeze", 1},
        {"lives_unlimited", 60}}},
      {"no ads",
       met("NoAds", "2026-03-02T12:00", NoAdsDataManager::KEY_FOR_SAVE, R"({"ButtonsAreOn":true})"),
       {"NoAdsImmediateButton/Open"},
       {{"no ads", 1}}},
      {"no ads with coins",
       met("NoAds", "2026-03-02T12:00", NoAdsDataManager::KEY_FOR_SAVE, R"({"ButtonsAreOn":true})"),
       {"NoAdsButton/Open", "$8.99"},
       {{"no ads", 1}, {"coins", 2000}}},
      {"VIP", {}, {"VIP", "VipPlan1"}, {{"VIP", 1}}},
      {"pick one",
       met("PickOne", "2026-03-04T12:00", PickOneDataManager::KEY_FOR_SAVE, known),
       {"PickOneButton/Open", "Offer1/Price"},
       {{"coins", 700}}},
      {"endless sale",
       met("EndlessSale", "2026-03-05T12:00", EndlessSaleDataManager::KEY_FOR_SAVE, known),
       {"EndlessSaleButton/Open", "Slot1/Offer/Price"},
       {{"coins", 300}, {"freeze", 1}}},
      {"puzzle sale",
       met("PuzzleSale", "2026-03-06T12:00", PuzzleSaleDataManager::KEY_FOR_SAVE, known),
       {"PuzzleSaleButton/Open", "$0.99"},
       {{"coins", 300}}},
  };
}

Belongings Owned() {
  Belongings owned = EventGame::Owned();
  if (Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance())) owned["no ads"] = 1;
  if (Store::Vip::Instance()->IsActive()) owned["VIP"] = 1;
  return owned;
}

class PaidAndGranted : public testing::TestWithParam<int> {};

TEST(PaidAndGranted, Look) {
  for (const Kind& kind : Kinds()) {
    EventGame game(kind.game);
    WaitForTheStore(game);
    for (const char* tap : kind.taps) {
      std::string_view name = tap;
      if (name == "VIP") {
        game.Play(3);
        Store::Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
      } else if (name.starts_with("card ")) {
        TapPrice(game, std::string(name.substr(5)));
      } else {
        game.Tap(tap);
      }
    }
    const auto before = Owned();
    game.Tap("Buy");
    Wait(game, 2);
    fmt::print("{}:", kind.name);
    for (auto& [k, v] : Owned())
      if (auto was = before.find(k); was == before.end() || was->second != v)
        fmt::print(" {}={}", k, v - (was == before.end() ? 0 : was->second));
    fmt::print("\n");
  }
}

}  // namespace
