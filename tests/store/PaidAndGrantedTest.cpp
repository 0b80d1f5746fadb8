#include <gmock/gmock.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>

#include "engine/storage/Files.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "liveops/endless/EndlessSaleDataManager.h"
#include "liveops/noads/NoAdsDataManager.h"
#include "liveops/pickone/PickOneDataManager.h"
#include "liveops/puzzlesale/PuzzleSaleDataManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "platform/store/LocalStore.h"
#include "sales/SaleGame.h"
#include "shop/Shelf.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreModule.h"
#include "store/market/MarketManager.h"
#include "store/vip/Vip.h"
#include "support/TemporaryFolder.h"

namespace {
bool foldersFail = false;  // the last step of a writing
}

// In place of the system's own.
extern "C" int fsync(int file) {
  struct stat facts {};
  if (foldersFail && ::fstat(file, &facts) == 0 && S_ISDIR(facts.st_mode)) {
    errno = EIO;
    return -1;
  }
  return int(::syscall(SYS_fsync, file));
}

// Whatever happens between a payment and its goods: the player ends with what was paid for, once.
namespace {

using Platform::LocalStore;
using Belongings = EventGame::Belongings;

// The goods are written in the terms of OneOfEach::Owned. "no ads" and "VIP" are either there or
// not, so buying one of them twice in the same run would expect 2 where Owned can only say 1.
struct Product {
  const char* name;
  std::vector<std::string> taps;  // from the home screen to the store's sheet
  Belongings goods;
};

// The tests pick from this list by position: 0 for coins, 2 and 3 for the two that last. A new
// product belongs at the end.
const std::vector<Product> Products{
    {"coins", {"StoreTab", "shelf: small"}, {{"coins", 250}}},
    {"bundle",
     {"StoreTab", "shelf: beginner"},
     {{"coins", 500},
      {"freeze", 1},
      {"hours of lives", 2},
      {"powerup1", 1},
      {"powerup2", 1},
      {"powerup3", 1}}},
    {"no ads", {"NoAdsButton/Open", "Price"}, {{"coins", 2000}, {"no ads", 1}}},
    {"VIP", {"VIP", "VipTrial"}, {{"VIP", 1}}},
    {"pick one", {"PickOneButton/Open", "Offer1/Price"}, {{"coins", 900}}},
    {"endless sale", {"EndlessSaleButton/Open", "Slot1/Offer/Price"}, {{"coins", 450}}},
    {"puzzle sale", {"PuzzleSaleButton/Open", "Price"}, {{"coins", 450}}},
};

// All sales are on, and the player has met them.
EventGame::Options Everything() {
  using namespace LiveOps;
  return {
      .events = {"NoAds", "PickOne", "EndlessSale", "PuzzleSale"},
      .date = "2026-03-04T12:00",
      .level = 46,
      .profiles = {R"({"remote": {"LWK_enable_all_sale_modes": true}})", SaleGame::OwnOffers()},
      .saved =
          [] {
            // The sales are saved as already shown for the first time, in keeping with a player
            // who has met them.
            for (const char* sale : {PickOneDataManager::KEY_FOR_SAVE, EndlessSaleDataManager::KEY_FOR_SAVE,
                                     PuzzleSaleDataManager::KEY_FOR_SAVE})
              Engine::Preferences::SetString(sale, R"({"FirstTimeShowing":false,"PiecesClaimed":1})");
            Engine::Preferences::SetString(NoAdsDataManager::KEY_FOR_SAVE, R"({"ButtonsAreOn":true})");
          },
      .prepare = [] { LocalStore::Instance().repeats = true; }};
}

// Buys one of each, and holds that the player owns what the account has paid for.
class OneOfEach : public testing::Test {
 protected:
  OneOfEach() {
    // Adds an empty profile in last place, which Restart replaces with the catalogue it is given.
    game.setup.profiles.emplace_back("{}");
    game.Allow("a full bag");
    game.Allow("which a sale offers");  // and some catalogues lack
    WaitForTheGoods();
    expected = Owned();
  }

  static Belongings Owned() {
    Belongings owned = EventGame::Owned();
    // Minutes are rounded to the nearest hour, so a few that have passed do not matter: 117 gives
    // (117+30)/60 = 2. The minutes themselves are set to zero, as they would differ from one
    // comparison to the next.
    owned["hours of lives"] = (std::exchange(owned["lives_unlimited"], 0) + 30) / 60;  // some have passed
    if (Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance())) owned["no ads"] = 1;
    if (Store::Vip::Instance()->IsActive()) owned["VIP"] = 1;
    return owned;
  }

  void WaitForTheGoods() {
    SaleGame::WaitForTheStore(game);
    SaleGame::Wait(game, 0.5);
  }

  void Restart(const std::string& catalogue = "{}") {
    game.setup.profiles.back() = catalogue;
    // Killed rather than quit, so the next start has only what was already on the disk.
    game.Kill();
    game.Start();
    WaitForTheGoods();
  }

  // Walks to the store's sheet and calls beforePaying when "Buy" can be tapped, the last moment to
  // change how the store will behave. The goods are expected from then on, even if that change
  // holds them back.
  void Buy(const Product& product, const std::function<void()>& beforePaying) {
    for (const std::string& tap : product.taps) {
      if (tap == "VIP") {
        Store::Vip::Instance()->ForceShowVipPromoIfVipAvailable("test");
      } else if (tap.starts_with("shelf: ")) {
        // The 7 skips "shelf: " and leaves the name of the card.
        TapPrice(game, tap.substr(7));
      } else {
        game.Tap(tap);
      }
    }
    game.PlayUntil([this] { return game.finger.CanTap("Buy"); });
    beforePaying();
    game.Tap("Buy");
    for (const auto& [item, amount] : product.goods)
      expected[item] += amount;
  }

  // Past whatever thanks or explains.
  void GoHome() {
    // Each round taps the first of these buttons that is offered, or goes back if there is none.
    // Nine rounds are the limit, so a screen that cannot be left does not hang the test.
    for (int tries = 0; tries < 9 && !game.finger.CanTap("PlayButton"); ++tries) {
      const std::string_view ways[] = {"PurchaseOk", "VipContinue", "PurchasePendingOk", "HomeTab"};
      const auto* way = std::ranges::find_if(ways, [&](auto name) { return game.finger.CanTap(name); });
      way == std::end(ways) ? game.Back() : game.Tap(*way);
      SaleGame::Wait(game, 0.8);
    }
  }

  EventGame game{Everything()};
  Belongings expected;
};

// Wraps a granter so that its first call throws before anything is given and later calls reach the
// original. Called again for the next product, it wraps the wrapper, whose own failure is already
// spent, so each product fails once.
void FailOnce(std::size_t granter) {
  auto& grant = Store::MarketManager::Instance()->Market().Granters.at(granter).grant;
  grant = [whole = grant, failed = false](const Store::Purchase& purchase) mutable {
    if (!std::exchange(failed, true)) throw Engine::Error("a full bag");
    whole(purchase);
  };
}

// This listener throws at every change of the inventory, after which the goods still have to be
// there.
void FailToListen() {
  Metagame::InventoryManager::InventoryItemChanged().Add(
      [](Metagame::GameInventoryItem&) { throw Engine::Error("a full bag"); });
}

// A catalogue that lists none of what was paid for.
constexpr const char* AnotherCatalogue = R"({"remote": {"StoreConfig": {"Assortments": [
    {"Products": [{"ProductId": "com.trayaway.game.coins.mega"}]}]}}})";

TEST_F(OneOfEach, ArrivesWhenTheCatalogueHasDroppedItMeanwhile) {
  for (const Product& product : Products) {
    SCOPED_TRACE(product.name);
    // The payment goes through but the game does not hear of it, so the goods can only come after
    // the restart, when the catalogue no longer lists them. The second restart, with the usual
    // catalogue, must not bring them again.
    Buy(product, [] { LocalStore::Instance().FallSilent("Deliver"); });
    game.Play(0.5);
    Restart(AnotherCatalogue);
    EXPECT_EQ(Owned(), expected);
    Restart();
    EXPECT_EQ(Owned(), expected);
  }
}

TEST_F(OneOfEach, ThatLastsComesBackOnAnotherDeviceAlsoWhenItIsNoLongerListed) {
  for (const int lasting : {2, 3}) {
    Buy(Products[lasting], [] {});
    game.Play(0.5);
    Restart();
  }
  WholeGame::Disk disk = WholeGame::ReadDisk();
  // Removing the game's own folder from the snapshot makes this a new device. What lies outside it
  // stays, and from that the purchases are restored.
  std::erase_if(disk, [data = Engine::Files::PersistentFolder() + "/"](const auto& file) {
    return file.first.starts_with(data);
  });
  game.setup.profiles.back() = AnotherCatalogue;
  game.KillLeaving(disk);
  game.Start();
  WaitForTheGoods();
  Store::MarketManager::Instance()->Market().RestorePurchasedProducts();
  game.Play(0.5);
  Belongings owned = Owned();
  // Only what lasts is checked; the coins that came with "no ads" are not expected back.
  EXPECT_EQ(owned["no ads"], 1);
  EXPECT_EQ(owned["VIP"], 1);
}

// By the next order the card promises less.
TEST_F(OneOfEach, ArrivesAsItWasPaidForWhenTheSameProductIsOrderedAgain) {
  const Product& coins = Products[0];
  const std::string poorer = R"({"remote": {"StoreConfig": {"Assortments": [{"Products": [
      {"ProductId": "com.trayaway.game.coins.small", "Items": [{"ItemId": "coins", "Count": 100}]}]}]}}})";
  for (const char* stage : {"Deliver", "Pay"}) {
    SCOPED_TRACE(stage);
    // With "Deliver" silent the money has been taken and only the news is missing. With "Pay"
    // silent the payment itself is still open.
    const bool isApproved = stage == std::string("Deliver");
    Buy(coins, [&] { LocalStore::Instance().FallSilent(stage); });
    game.Play(0.5);
    // The next start must not deliver either, or the first order would be settled before the
    // second is placed.
    game.setup.prepare = [] { LocalStore::Instance().FallSilent("Deliver"); };
    Restart(poorer);
    game.Tap("StoreTab");
    TapPrice(game, "small");
    if (isApproved) {
      game.Tap("PurchaseOk");  // the store has sold nothing more
    } else {
      game.Tap("Cancel");
      game.Play(0.5);
      // A copy of the account, so the running store does not learn of this payment. It reaches the
      // game by the file, at the restart below.
      auto account = LocalStore::Instance().Account();
      account.Pay("com.trayaway.game.coins.small", 0, 0);  // in a shop round the corner
    }
    game.setup.prepare = Everything().prepare;
    Restart();
    // Each round adds the 250 coins of the first card, not the 100 that the poorer one promised in
    // between.
    EXPECT_EQ(Owned(), expected);
  }

  // What a cancelled order promised, no later one gets.
  Restart(poorer);
  game.Tap("StoreTab");
  TapPrice(game, "small");
  // This order promised 100 coins and was never paid. The next one is placed at 250 and has to
  // bring those.
  game.Tap("Cancel");
  Restart();
  Buy(coins, [] {});
  game.Play(0.5);
  EXPECT_EQ(Owned(), expected);
}

TEST_F(OneOfEach, ArrivesOnceHoweverTheStoreAnswers) {
  const struct {
    const char* name;
    std::function<void()> beforePaying;
    // The late answer comes after 70 seconds, hence 72. Where none comes at all, 62 are enough for
    // the game to stop holding the player up.
    int seconds;  // until the player can go on
    bool restarts;
    const char* sees;
  } ways[] = {
      {"once", [] { LocalStore::Instance().repeats = false; }, 1, false, ""},
      {"twice", [] {}, 1, false, ""},
      {"late", [] { LocalStore::Instance().seconds = 70; }, 72, false, ""},
      {"not before the next start", [] { LocalStore::Instance().FallSilent("Deliver"); }, 62, true, ""},
      {"while the catalogue fails", [] { FailOnce(0); }, 1, false, "Payment under way"},
      {"while the inventory fails", [] { FailOnce(1); }, 1, false, "Payment under way"},
      {"while a view fails", [] { FailToListen(); }, 1, false, ""},
  };
  // Each way starts again from this snapshot, so neither the purchases nor the failures of the one
  // before carry over.
  const WholeGame::Disk beginning = WholeGame::ReadDisk();
  const Belongings owned = expected;
  for (const auto& way : ways) {
    SCOPED_TRACE(std::string("answered ") + way.name);
    game.KillLeaving(beginning);
    game.Start();
    WaitForTheGoods();
    expected = owned;
    for (const Product& product : Products) {
      SCOPED_TRACE(product.name);
      Buy(product, way.beforePaying);
      for (int second = 0; second < way.seconds; ++second)
        game.Frame(1);
      EXPECT_FALSE(game.Sees("One moment")) << "the player can go on";
      EXPECT_TRUE(game.Sees(way.sees)) << game.Texts();
      // The delay is for the purchase alone; what follows would otherwise have to wait for it as
      // well.
      LocalStore::Instance().seconds = 0;
      way.restarts ? Restart() : GoHome();
    }
    // The first start may still bring what is owed. The second would show goods that are granted
    // anew at every start.
    for (int start = 0; start < 2; ++start) {
      Restart();
      EXPECT_EQ(Owned(), expected);
    }
    const auto& payments = LocalStore::Instance().Account().Transactions();
    // One payment for each product, and each confirmed, so nobody was charged twice and no
    // purchase stays open at the store.
    EXPECT_EQ(payments.size(), Products.size());
    EXPECT_THAT(payments,
                testing::Each(testing::Field(&Platform::LocalStoreAccount::Transaction::confirmed, true)));
  }
}

TEST_F(OneOfEach, ArrivesOnceWheneverTheGameIsKilled) {
  for (const Product& product : Products) {
    SCOPED_TRACE(product.name);
    const Belongings before = expected;
    const std::size_t paidBefore = LocalStore::Instance().Account().Transactions().size();
    std::vector<WholeGame::Disk> disks;
    Buy(product, [&] {
      // Set at the last moment before paying, this keeps the disk after each frame in which it
      // changed. Each snapshot is a state that a kill could leave behind.
      game.afterFrame = [&] {
        WholeGame::Disk disk = WholeGame::ReadDisk();
        if (disks.empty() || disk != disks.back()) disks.push_back(std::move(disk));
      };
    });
    game.Play(0.3);
    // Has to be taken off before the restarts, whose frames would otherwise add to the list while
    // the loop is going through it.
    game.afterFrame = nullptr;
    for (const WholeGame::Disk& disk : disks) {
      game.KillLeaving(disk);
      game.Start();
      WaitForTheGoods();
      // The snapshot itself tells whether the money was taken by then: if so all the goods are
      // due, and if not, none. The next product goes on from the last snapshot.
      const bool isPaid = LocalStore::Instance().Account().Transactions().size() > paidBefore;
      EXPECT_EQ(Owned(), isPaid ? expected : before);
    }
  }
}

TEST(StoreAccount, KeepsWhatWasPaidBeforeItsDiskCameLate) {
  Stage stage;
  const std::string path = Engine::Files::PersistentFolder() + "/account.json";
  Platform::LocalStoreAccount earlier, running, next;
  running.Open(path);
  earlier.Open(path);
  earlier.Pay("no ads", 0, 0);
  // This account read the file before the other one wrote to it. Its own payment has to be added
  // to what is there now, not to what it read at the start.
  running.Pay("coins", 0, 0);
  next.Open(path);
  EXPECT_TRUE(next.LatestOf("no ads") && next.LatestOf("coins"));
}

TEST(StoreAccount, APaymentThatTheDiskHoldsHasBeenMadeThoughTheDiskFailedRightAfter) {
  Stage stage;
  const TemporaryFolder disk;
  Platform::LocalStoreAccount account, next;
  account.Open(disk.Path() + "/account.json");
  foldersFail = true;
  // Shows that the failure really reaches a writing; without this, the next line would prove
  // nothing.
  EXPECT_THROW(Engine::Files::WriteAtomically(disk.Path() + "/other", ""), Engine::IoError);
  // The file is already in place when the syncing of its folder fails. To report a failure would
  // deny a payment that the next start finds there.
  EXPECT_NO_THROW(account.Pay("coins", 0, 0));
  foldersFail = false;
  next.Open(disk.Path() + "/account.json");
  EXPECT_TRUE(account.LatestOf("coins") && next.LatestOf("coins"));
}

TEST(StoreAccount, ADamagedFileIsSetAsideAndTheStoreSellsOn) {
  // An empty file, one full of zeros, one cut off in the middle, and one that is whole but has
  // text as the time of payment.
  for (const std::string& damaged : {std::string(), std::string(300, '\0'), std::string(R"([{"id":"LOCAL.6)"),
                                     std::string(R"([{"id":"LOCAL.1","paid":"yesterday"}])")}) {
    Stage stage;
    const std::string path = Engine::Files::PersistentFolder() + "/account.json";
    Engine::Files::WriteAtomically(path, damaged);
    Platform::LocalStoreAccount account, next;
    account.Open(path);
    EXPECT_TRUE(stage.Logged("account.json.damaged-1")) << damaged;
    EXPECT_EQ(Engine::Files::ReadAll(path + ".damaged-1"), damaged);
    account.Pay("coins", 0, 0);
    next.Open(path);
    EXPECT_TRUE(next.LatestOf("coins"));
    // The damaged file may have held payments that nobody can read now. This account opened only
    // the new file and still has to know that.
    EXPECT_FALSE(next.KnowsAllPayments());
  }
}

// What the player reads on a card and what its payment brings, with a catalogue that says little.
TEST(WhatTheCardSays, IsWhatArrives) {
  EventGame::Options options = Everything();
  options.events = {"NoAds"};
  // Each entry tests a different gap: no items falls back to 250 coins, a count of 0 leaves the
  // card hidden, and 1700 is taken as it stands. The 5 coins listed for the card that also removes
  // ads do not count; it says and brings 2,000.
  options.profiles = {R"({"remote": {"StoreConfig": {"Assortments": [{"Products": [
      {"ProductId": "com.trayaway.game.coins.small"},
      {"ProductId": "com.trayaway.game.coins.medium", "Items": [{"ItemId": "coins", "Count": 0}]},
      {"ProductId": "com.trayaway.game.coins.large", "Items": [{"ItemId": "coins", "Count": 1700}]},
      {"ProductId": "com.trayaway.game.noadscoins",
       "Items": [{"ItemId": "coins", "Count": 5}, {"ItemId": "item_no_interstitials", "Count": 1}]},
      {"ProductId": "com.trayaway.game.noads", "Items": [{"ItemId": "coins", "Count": 5}]},
      {"ProductId": "com.trayaway.game.coins.mega", "IsConsumable": false,
       "Items": [{"ItemId": "item_no_ads", "Count": 1}]}]}]}}})"};
  EventGame game(options);
  SaleGame::WaitForTheStore(game);
  EXPECT_TRUE(game.Logged("The catalogue lacks com.trayaway.game.sale"));
  game.Tap("StoreTab");
  game.Play(0.7);
  EXPECT_FALSE(OpenStore().productsContent->Object().Find("medium")->ActiveSelf())
      << "there is nothing in it";
  const struct {
    const char *card, *reads;
    int coins;
  } cards[] = {{"small", "250", 250}, {"large", "1,700", 1700}, {"NoAdsWithCoins", "2,000", 2000}};
  for (const auto& [card, reads, coins] : cards) {
    SCOPED_TRACE(card);
    // Compared as a difference, since the coins of the cards before are still in the bag.
    const int before = EventGame::Owned()["coins"];
    TapPrice(game, card);
    EXPECT_TRUE(game.Sees(reads)) << game.Texts();
    for (const char* tap : {"Buy", "PurchaseOk"})
      game.Tap(tap);
    game.Play(1.5);
    EXPECT_EQ(EventGame::Owned()["coins"] - before, coins);
    game.TapIfOffered("StoreTab");
  }
  EXPECT_TRUE(Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance()));
  // Removing ads may follow from the product or from its items: the first lists nothing but coins,
  // and the last is a coin pack that contains "item_no_ads".
  for (const char* id :
       {"com.trayaway.game.noads", "com.trayaway.game.noadscoins", "com.trayaway.game.coins.mega"}) {
    EXPECT_TRUE(Store::Packs::RemovesAds(id)) << id;
    EXPECT_FALSE(Store::Store::Instance()->FindProduct(id)->IsConsumable) << id << " can be restored";
  }
}

// The server's catalogue arrives after the card was read.
TEST(WhatTheCardSays, HoldsWhenTheCatalogueChangesBehindIt) {
  for (const char* card : {"large", "NoAdsAlone"}) {
    SCOPED_TRACE(card);
    EventGame::Options options = Everything();
    options.events = {"NoAds"};
    EventGame game(options);
    SaleGame::WaitForTheStore(game);
    game.Tap("StoreTab");
    TapPrice(game, card);
    game.PlayUntil([&] { return game.finger.CanTap("Buy"); });
    const int before = EventGame::Owned()["coins"];
    // As though the store had begun before the server's first answer.
    Quillon::RemoteConfig::Instance().BringOnlineAsync().Detach();
    // Sets the store up a second time while the card is open, so that the catalogue below replaces
    // the one the card was made from.
    dynamic_cast<Store::StoreModule&>(*Store::Store::Instance())
        .Initialize(*Quillon::Inventory::Instance(), Quillon::RemoteConfig::Instance(), true);
    Platform::LocalRemoteConfigService::Instance().PutInForce(
        {{"StoreConfig", R"({"Assortments": [{"Products": [
        {"ProductId": "com.trayaway.game.coins.large", "Items": [{"ItemId": "coins", "Count": 100}]}]}]})"}});
    game.Frames(10);
    // Proves that the new catalogue is in force. Otherwise the purchase would pass without having
    // tested anything.
    EXPECT_FALSE(OpenStore().productsContent->Object().Find("small")->ActiveSelf()) << "the shelf is new";
    for (const char* tap : {"Buy", "PurchaseOk"})
      game.Tap(tap);
    const bool isCoins = card == std::string("large");
    // The card promised 1600 coins and the new catalogue says 100: what was read is what counts.
    // The other card is missing from the new catalogue, and still removes the ads and brings no
    // coins.
    EXPECT_EQ(EventGame::Owned()["coins"] - before, isCoins ? 1600 : 0);
    EXPECT_EQ(Quillon::InventoryAdsExtension::HasNoAdsItem(*Quillon::Inventory::Instance()), !isCoins);
  }
}

}  // namespace
