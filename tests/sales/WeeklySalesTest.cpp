/*
 * Plays the three weekly sales, the puzzle, pick one and the endless chain, from their popups and
 * buttons through the local store to the goods. The store's payments can be declined, slowed down
 * or silenced, and the clock can be moved over the end of a window in between. What a purchase
 * pays and where it is counted are checked apart: the coins must always arrive, while the progress
 * belongs to the window of the purchase. Tests of single sales come first, then those that run
 * over all three.
 */
#include "SaleGame.h"
#include "liveops/endless/EndlessSaleController.h"
#include "liveops/pickone/PickOneSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleController.h"
#include "liveops/puzzlesale/PuzzleSaleWeekLoader.h"
#include "metagame/time/AppTime.h"
#include "platform/store/LocalStore.h"
#include "platform/time/LocalTimeService.h"
#include "store/LwkMarket.h"
#include "store/catalog/IStore.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using namespace SaleGame;
using Platform::LocalStore;
using testing::Contains;
using testing::Pair;

PuzzleSaleDataManager& Puzzle() {
  return The<PuzzleSaleController>().Data();
}
EndlessSaleDataManager& Chain() {
  return The<EndlessSaleController>().Data();
}

// A Friday inside the puzzle's window. The number of pieces is also the place of the next offer,
// so 3 leaves just the last one.
EventGame::Options PuzzleWith(int pieces) {
  return Met("PuzzleSale", "2026-03-06T12:00", PuzzleSaleDataManager::KEY_FOR_SAVE,
             R"({"FirstTimeShowing":false,"PiecesClaimed":)" + std::to_string(pieces) + "}");
}
// A Thursday inside the chain's window. Position 0 is the gift of 40, 1 and 2 are for sale, 3 is
// the gift of 100 and 4 the last sale.
EventGame::Options ChainAt(int position) {
  return Met("EndlessSale", "2026-03-05T12:00", EndlessSaleDataManager::KEY_FOR_SAVE,
             R"({"FirstTimeShowing":false,"PiecesClaimed":)" + std::to_string(position) + "}");
}
EventGame::Options PickOneMet() {
  return Met("PickOne", "2026-03-04T12:00", PickOneDataManager::KEY_FOR_SAVE);
}

// --- the puzzle ---

TEST(PuzzleSale, IsPlayedFromItsPopupToItsBonusAndReturnsNextWeek) {
  EventGame game(
      {.events = {"PuzzleSale"}, .date = "2026-03-06T12:00", .level = 46, .profiles = {OwnOffers()}});
  // The button stays away until the popup has introduced the sale, which takes a won level.
  EXPECT_FALSE(game.TapIfOffered("PuzzleSaleButton/Open"));
  EXPECT_FALSE(The<PuzzleSaleController>().IsVisible());
  game.WinLevel();
  ASSERT_TRUE(game.PlayUntil([] { return The<PuzzleSaleController>().IsVisible(); }, 20)) << game.Texts();
  const auto before = EventGame::Owned();
  Wait(game, 1);
  Photograph(game, "sale-puzzle-0");
  // Pieces are claimed in order, so the first paid one is closed until the free one is taken.
  EXPECT_FALSE(game.finger.CanTap(PriceOf("sale.puzzle1")));
  game.Tap("FREE");
  Wait(game, 0.6);
  Photograph(game, "sale-puzzle-claim");

  LocalStore::Instance().payments = LocalStore::Payments::Decline;
  for (const char* tap : {"Price", "Buy", "PurchaseFailedOk"})
    game.Tap(tap);
  // A declined payment leaves the free piece as the one claimed.
  EXPECT_EQ(Puzzle().GetPiecesClaimed(), 1);
  LocalStore::Instance().payments = LocalStore::Payments::Succeed;
  // Each round buys the next piece, since Price is the label of whichever is open.
  for (const char* tap : {"Price", "Buy", "Price", "Buy"})
    game.Tap(tap);
  Wait(game, 2);
  Photograph(game, "sale-puzzle-3");
  game.Tap("Price");
  game.Tap("Buy");
  Wait(game, 3);
  Photograph(game, "sale-puzzle-bonus");
  game.Tap("ClaimBonus");
  Wait(game, 1);
  The<PuzzleSaleController>().SetView();  // a board that is built again pays nothing
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 50 + 450 + 1050 + 2000 + 500)));
  game.Back();
  EXPECT_FALSE(game.TapIfOffered("PuzzleSaleButton/Open"));

  game.ReturnAt("2026-03-13T12:00");
  Wait(game, 1);
  // The new week starts an empty puzzle and introduces itself again.
  EXPECT_EQ(Puzzle().GetPiecesClaimed(), 0);
  EXPECT_EQ(Puzzle().GetWeekIndex(), Metagame::AppTime::Get().GetCurrentWeekIndex());
  EXPECT_TRUE(The<PuzzleSaleController>().IsEnabled());
  EXPECT_TRUE(Puzzle().firstTimeShowing);
}

TEST(PuzzleSale, EveryWeekHasAPicture) {
  Stage stage;
  // Starts at 2 because each week is compared with the one before, which loads all from 1 to 52. A
  // week beyond the last keeps its picture.
  for (int week = 2; week <= 52; ++week)  // a missing one is an error in the log
    EXPECT_NE(PuzzleSaleWeekLoader::LoadSpriteForWeek(week),
              PuzzleSaleWeekLoader::LoadSpriteForWeek(week - 1));
  EXPECT_EQ(PuzzleSaleWeekLoader::LoadSpriteForWeek(53), PuzzleSaleWeekLoader::LoadSpriteForWeek(52));
}

TEST(PuzzleSale, TheLastPieceAndItsBonusArePaidOnce) {
  const auto play = [](EventGame& game) {
    WaitForTheStore(game);
    // ClaimBonus isn't tapped here, yet 2000 for the piece and 500 for the bonus must both arrive,
    // however often the run is cut off.
    for (const char* tap : {"PuzzleSaleButton/Open", "Price", "Buy"})
      game.TapIfOffered(tap, 1);
  };
  EXPECT_THAT(ExpectPaidOnce({.game = PuzzleWith(3), .play = play, .patience = 1}),
              Contains(Pair("coins", 2500)));
}

// Its payment outlasts the open board, the run or the window.
TEST(PuzzleSale, ALastPieceThatComesWithoutItsBoardBringsTheBonusToo) {
  for (const std::string late : {"board", "run", "window"}) {
    SCOPED_TRACE("after the " + late);
    EventGame game(PuzzleWith(3));
    WaitForTheStore(game);
    // The store takes the payment but keeps the goods back until Speak is called.
    LocalStore::Instance().FallSilent("Deliver");
    for (const char* tap : {"PuzzleSaleButton/Open", "Price", "Buy"})
      game.Tap(tap);
    Wait(game, 65);  // the store's overlay has gone
    if (late == "board") {
      game.Back();
      Wait(game, 1);
      LocalStore::Instance().Speak();
      Wait(game, 1);
      // One second into Monday the week is over, and the finished puzzle makes way for an empty
      // one.
      game.StayUntil("2026-03-09T00:00:01");
    } else {
      // The store of the next run is silenced as well, so that the sale has already moved to the
      // new week when the piece comes. Without this it is delivered as the run starts.
      if (late == "window") game.setup.prepare = [] { LocalStore::Instance().FallSilent("Deliver"); };
      game.ReturnAt("2026-03-09T12:00");
      Wait(game, 2);
      LocalStore::Instance().Speak();
    }
    EXPECT_TRUE(game.PlayUntil([&game] { return game.Sees("2900"); })) << game.Texts();
    // The player's 400, the piece and the bonus.
    EXPECT_EQ(EventGame::Owned()["coins"], 400 + 2000 + 500);
    // The late piece is paid but isn't counted in the new week's puzzle.
    EXPECT_EQ(Puzzle().GetPiecesClaimed(), 0);
  }
}

TEST(PuzzleSale, APieceThatIsDeliveredUnderAWrongClockCountsInItsWeek) {
  EventGame game(PuzzleWith(1));
  WaitForTheStore(game);
  LocalStore::Instance().FallSilent("Deliver");
  for (const char* tap : {"PuzzleSaleButton/Open", "Price", "Buy"})
    game.Tap(tap);
  Wait(game, 65);  // the store's overlay has gone
  // Taken after the payment, while the piece is still undelivered, so the 450 can only come from
  // its delivery.
  const auto before = EventGame::Owned();
  game.setup.prepare = [] { LocalStore::Instance().FallSilent("Deliver"); };
  game.ReturnAt("2026-03-13T12:00");
  Wait(game, 2);
  LocalStore::Instance().Speak();
  EXPECT_TRUE(game.PlayUntil([&] { return EventGame::GainedSince(before)["coins"] == 450; }));
  // Under the wrong date the piece belongs to another week and the puzzle of that week stays
  // empty. Back in the right one it is the second piece.
  EXPECT_EQ(Puzzle().GetPiecesClaimed(), 0);
  game.ReturnAt("2026-03-06T13:00");
  EXPECT_EQ(Puzzle().GetPiecesClaimed(), 2);
}

// --- pick one ---

TEST(PickOne, OnePurchaseCompletesItUntilTheNextWindow) {
  EventGame game({.events = {"PickOne"}, .date = "2026-03-04T12:00", .level = 28, .profiles = {OwnOffers()}});
  game.WinLevel();
  game.Tap("Offer1/Price", 20);
  game.Tap("Cancel");
  const auto before = EventGame::Owned();
  // The cancelled purchase must leave the sale open, so that the offer for everything can still be
  // bought.
  for (const char* tap : {"PurchaseFailedOk", "All/Price", "Buy"})
    game.Tap(tap);
  // One purchase closes the sale, and its button goes for the rest of the window.
  EXPECT_FALSE(game.TapIfOffered("PickOneButton/Open", 3));
  EXPECT_FALSE(The<PickOneSaleController>().IsVisible());
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 5900)));

  game.ReturnAt("2026-03-10T11:00");
  Wait(game, 1);
  EXPECT_TRUE(The<PickOneSaleController>().IsEnabled());
}

// It would end next week, or has begun in the last.
TEST(PickOne, OnePurchaseCompletesAlsoAWindowThatDoesNotFitItsWeek) {
  // From Friday, 72 hours reach into Monday. From Sunday they reach into Wednesday, and the test
  // plays on the Monday between.
  for (const auto& [day, date] : {std::pair{"Friday", "2026-03-06T12:00"}, {"Sunday", "2026-03-09T12:00"}}) {
    EventGame::Options options = Met("PickOne", date, PickOneDataManager::KEY_FOR_SAVE);
    options.profiles.push_back(R"({"records": {"PickOneSaleProperties": {"activationDay": ")" +
                               std::string(day) + R"(", "durationHours": 72}}})");
    EventGame game(options);
    // The sale logs an error for such a window, which is expected here.
    game.Allow("doesn't fit its week");
    WaitForTheStore(game);
    for (const char* tap : {"PickOneButton/Open", "Offer1/Price", "Buy"})
      game.Tap(tap);
    Wait(game, 1);
    EXPECT_TRUE(The<PickOneSaleController>().Data().isCompleted) << day;
  }
}

TEST(PickOne, ItsButtonLeavesInTheHourInWhichItEnds) {
  EventGame game(PickOneMet());
  ASSERT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PickOneButton/Open"); }));
  // The window closes on Thursday at 10:00, one second before.
  game.StayUntil("2026-03-05T10:00:01");
  EXPECT_FALSE(game.TapIfOffered("PickOneButton/Open"));
}

TEST(PickOne, AFreeOfferIsGivenOnce) {
  EventGame game(PickOneMet());
  WaitForTheStore(game);
  game.Tap("PickOneButton/Open");
  const auto before = EventGame::Owned();
  for (int tap = 0; tap < 2; ++tap)
    The<PickOneSaleController>().OnPurchase({"unknown", {Metagame::BaseReward::Of("coins", 7)}});
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 7)));
}

TEST(Sales, APaymentThatOutlastsItsWindowLeavesTheNextOneAsItIs) {
  const struct {
    EventGame::Options sale;
    const char *button, *price;
    int coins;
    std::function<bool()> isUntouched;
  } cases[] = {{PuzzleWith(3), "PuzzleSaleButton/Open", "Price", 2000 + 500,
                [] { return Puzzle().GetPiecesClaimed() == 0 && !Puzzle().isCompleted; }},
               {ChainAt(2), "EndlessSaleButton/Open", "Price", 900 + 100,
                [] { return Chain().GetPiecesClaimed() == 0; }},
               {PickOneMet(), "PickOneButton/Open", "Offer1/Price", 900,
                [] { return !The<PickOneSaleController>().Data().isCompleted; }}};
  for (const auto& c : cases) {
    for (const bool isMet : {false, true}) {
      SCOPED_TRACE(std::string(c.button) + (isMet ? ", already met" : ""));
      EventGame::Options options = c.sale;
      // A minute before the week ends. The switch lets the sales run all week, so the next window
      // opens at midnight without a gap.
      options.date = "2026-03-08T23:59";
      options.profiles.emplace_back(R"({"remote": {"LWK_enable_all_sale_modes": true}})");
      EventGame game(options);
      WaitForTheStore(game);
      for (const char* tap : {c.button, c.price})
        game.Tap(tap);
      // The price was tapped in the old window and Buy follows in the new one, with the payment
      // open across midnight.
      const auto before = EventGame::Owned();
      game.StayUntil("2026-03-09T00:00:01");
      // Just one sale is loaded in each of these games, so the common base class is enough to find
      // it.
      SaleController& sale = *Engine::Scenes::Find<SaleController>();
      // Activated beforehand, the new window has a record of its own that the old payment could
      // spoil.
      if (isMet) sale.Activate();
      game.Tap("Buy");
      Wait(game, 1);
      EXPECT_EQ(EventGame::GainedSince(before)["coins"], c.coins);
      EXPECT_TRUE(c.isUntouched());
      EXPECT_TRUE(sale.IsEnabled());
    }
  }
}

// The makers have dropped from the catalogue what the player had paid for in another week.
TEST(Sales, AProductThatHasBecomeAGiftIsGivenOnce) {
  const struct {
    EventGame::Options sale;
    const char *next, *button, *price;
    // All three sales are loaded in this test, so each case has to name its own controller.
    SaleController& (*find)();
    std::function<bool()> hasCountedBoth;
  } cases[] = {{PuzzleWith(1), "2026-03-13T12:00", "PuzzleSaleButton/Open", "$0.99",
                []() -> SaleController& { return The<PuzzleSaleController>(); },
                [] { return Puzzle().GetPiecesClaimed() == 2; }},
               {ChainAt(1), "2026-03-12T12:00", "EndlessSaleButton/Open", "Slot1/Offer/Price",
                []() -> SaleController& { return The<EndlessSaleController>(); },
                [] { return Chain().GetPiecesClaimed() == 2; }},
               {PickOneMet(), "2026-03-11T12:00", "PickOneButton/Open", "Offer1/Price",
                []() -> SaleController& { return The<PickOneSaleController>(); },
                [] { return The<PickOneSaleController>().Data().isCompleted; }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.button);
    EventGame::Options options = c.sale;
    options.events = {"PuzzleSale", "EndlessSale", "PickOne"};
    EventGame game(options);
    WaitForTheStore(game);
    for (const char* tap : {c.button, c.price, "Buy"})
      game.Tap(tap);
    Wait(game, 2);
    // This catalogue replaces the former one and holds a single product of the shop. What the
    // sales name is no longer sold and turns into gifts.
    game.setup.profiles.emplace_back(
        R"({"remote": {"StoreConfig": {"Assortments": [{"AssortmentId": "main", "Products": [
        {"ProductId": "com.trayaway.game.coins.small", "Items": [{"ItemId": "coins", "Count": 250}]}]}]}}})");
    game.Allow("[IAP] The catalogue lacks");
    game.ReturnAt(c.next);
    WaitForTheStore(game);
    c.find().Activate();
    game.Tap(c.button);
    // The first gift is the offer that was free from the start and the second is the former
    // product. Having bought it a week ago must not make it count as given, so both are expected
    // in the count of 2. Pick one is done after the first.
    for (int gift = 0; gift < 2; ++gift) {
      game.TapIfOffered("FREE");
      Wait(game, 3);
    }
    EXPECT_TRUE(c.hasCountedBoth()) << game.Texts();
  }
}

TEST(Sales, AGiftCountsThoughAnotherSaleRunsIntoTheNextWeek) {
  EventGame::Options options = ChainAt(0);
  options.events = {"PuzzleSale", "EndlessSale"};
  options.profiles = {
      R"({"records": {"PuzzleSaleProperties": {"activationDay": "Wednesday", "durationHours": 168}}})"};
  EventGame game(options);
  game.Allow("doesn't fit its week");
  WaitForTheStore(game);
  game.Tap("EndlessSaleButton/Open");
  game.Tap("FREE");
  EXPECT_EQ(Chain().GetPiecesClaimed(), 1);
}

TEST(PickOne, APaymentCountsAlsoWhenARemoteValueHasMovedTheEndMeanwhile) {
  EventGame game(PickOneMet());
  WaitForTheStore(game);
  for (const char* tap : {"PickOneButton/Open", "Offer1/Price"})
    game.Tap(tap);
  auto& sale = The<PickOneSaleController>();
  // Switching the remote value and updating the dates moves the window's end while the payment is
  // open. The purchase must still be recognised as one of this window.
  sale.GetCastProperties().rcValue->boolValue = true;
  sale.ForceUpdateDates();
  game.Tap("Buy");
  Wait(game, 1);
  EXPECT_TRUE(sale.Data().isCompleted);
}

TEST(PickOne, WhatTheStoreDoesNotOfferDoesNotLookFree) {
  EventGame::Options options = PickOneMet();
  // The store's list of products is emptied while the catalogue still names them, so the offers
  // have a product but no price. They show a dash and must not pass for gifts.
  options.profiles = {R"({"records": {"LocalStoreProducts": {"products": []}}})"};
  EventGame game(options);
  WaitForTheStore(game);
  game.Tap("PickOneButton/Open");
  Wait(game, 1);
  EXPECT_TRUE(game.Sees("–"));
  EXPECT_TRUE(game.Logged("The store has no price for com.trayaway.game"));
}

TEST(PickOne, TapsBeforeTheStoreIsReadyStartOnePurchase) {
  EventGame::Options options = PickOneMet();
  // The store needs 8 seconds to get ready, which leaves time to tap two prices before it is.
  options.profiles.emplace_back(R"({"standIns": {"Store": {"seconds": 8}}})");
  EventGame game(options);
  for (const char* tap : {"PickOneButton/Open", "Offer1/Price", "Offer3/Price"})
    game.Tap(tap);
  ASSERT_FALSE(Store::StoreUtility::IsStoreReady());
  Photograph(game, "sale-pick-waiting");
  const auto before = EventGame::Owned();
  // The first tap is remembered and leads to a payment once the store is ready. The second is
  // dropped without a failed purchase, so 900 coins arrive and nothing for the third offer.
  game.Tap("Buy", 30);
  EXPECT_FALSE(game.TapIfOffered("PurchaseFailedOk", 20));
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 900)));
}

TEST(PickOne, WhoLeavesBeforeTheStoreIsReadyIsNotAskedToPay) {
  EventGame::Options options = PickOneMet();
  options.profiles.emplace_back(R"({"standIns": {"Store": {"seconds": 8}}})");
  EventGame game(options);
  for (const char* tap : {"PickOneButton/Open", "Offer1/Price"})
    game.Tap(tap);
  game.Back();
  // The store is ready long before these 30 seconds are over. Closing the panel must have
  // cancelled the waiting purchase.
  EXPECT_FALSE(game.TapIfOffered("Buy", 30));
}

TEST(PickOne, AnswersTapsWhileASlowPaymentIsUnderWay) {
  EventGame game(PickOneMet());
  WaitForTheStore(game);
  const auto before = EventGame::Owned();
  for (const char* tap : {"PickOneButton/Open", "Offer1/Price"})
    game.Tap(tap);
  LocalStore::Instance().seconds = 100;
  game.Tap("Buy");
  Wait(game, 65);  // the store's overlay has gone
  // A second offer is answered with a notice that a purchase is pending. It starts no other
  // payment.
  for (const char* tap : {"Offer2/Price", "PurchasePendingOk"})
    game.Tap(tap);
  // 105 seconds in all, a little more than the payment takes.
  Wait(game, 40);
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 900)));
}

TEST(PickOne, IsPaidOnce) {
  ExpectPaidOnce({.game = PickOneMet(),
                  .taps = {"PickOneButton/Open", "Offer2/Price", "Buy"},
                  .play = WaitForTheStore,
                  .patience = 1.2});
}

// --- the chain ---

TEST(EndlessSale, ComesAfterAWinAndEndsWhileOpen) {
  EventGame game({.events = {"EndlessSale"}, .date = "2026-03-05T23:00", .level = 38});
  game.WinLevel();
  // The first place is a gift and is claimed by this tap. The slot then holds the next offer,
  // which has to be bought.
  game.Tap("Slot1/Offer/Price", 20);
  Wait(game, 0.7);
  Photograph(game, "sale-endless-claim");
  game.Tap("Slot1/Offer/Price");
  game.Tap("Buy");
  Wait(game, 3);
  Photograph(game, "sale-endless-2");
  EXPECT_EQ(Chain().GetPiecesClaimed(), 2);

  // The window ends while the panel is open, so the panel has to close by itself and the position
  // returns to the start.
  game.StayUntil("2026-03-06T10:01");
  Wait(game, 2);
  EXPECT_FALSE(The<EndlessSaleController>().IsVisible());
  EXPECT_FALSE(game.finger.CanTap("EndlessSaleButton/Open"));
  EXPECT_EQ(Chain().GetPiecesClaimed(), 0);
  game.StayUntil("2026-03-12T10:01");
  Wait(game, 2);
  EXPECT_TRUE(The<EndlessSaleController>().IsEnabled());
}

TEST(EndlessSale, APageOverTheEndOfTheChainKeepsThePosition) {
  EventGame game(ChainAt(4));
  // Opened at the last place, the page also shows slots past the end of the chain, which begin
  // again at its start. Drawing them must not move the position.
  game.Tap("EndlessSaleButton/Open");
  EXPECT_EQ(Chain().GetPiecesClaimed(), 4);
  WaitForTheStore(game);
  game.Tap("Slot1/Offer/Price");
  game.Tap("Buy");
  Wait(game, 3);
  // Buying the last offer leads back to position 0, where the first gift can be claimed again.
  EXPECT_EQ(Chain().GetPiecesClaimed(), 0);
  EXPECT_TRUE(game.finger.CanTap("FREE"));
}

TEST(EndlessSale, AGiftThatWasUnlockedIsPaidWhenTheSaleEnds) {
  // The gift of 100 at position 3 was unlocked by a purchase and is owed. The one at 0 is open to
  // everybody and lapses, and at 2 the next offer is for sale.
  for (const auto& [position, coins] : {std::pair{0, 0}, {2, 0}, {3, 100}}) {
    EventGame game(ChainAt(position));
    const auto before = EventGame::Owned();
    game.StayUntil("2026-03-06T10:01");
    EXPECT_EQ(EventGame::GainedSince(before)["coins"], coins) << position;
    EXPECT_EQ(Chain().GetPiecesClaimed(), 0);
  }
}

TEST(EndlessSale, AGiftAndAPurchaseArePaidOnce) {
  const auto play = [](EventGame& game) {
    WaitForTheStore(game);
    game.Tap("EndlessSaleButton/Open");
    // A run after a kill can begin at any place. The gift is claimed if it is still there, and the
    // purchase starts at position 1 alone, as further on it would buy a second offer. Together
    // they pay 40 and 450.
    if (Chain().GetPiecesClaimed() == 0) game.Tap("Slot1/Offer/Price");
    if (Chain().GetPiecesClaimed() != 1) return;
    game.Tap("Slot1/Offer/Price");
    game.Tap("Buy");
  };
  EXPECT_THAT(ExpectPaidOnce({.game = ChainAt(0), .play = play, .patience = 1}),
              Contains(Pair("coins", 490)));
}

// --- all of them ---

TEST(Sales, WaitForOnlineTimeAndKeepTheirProgress) {
  EventGame game(ChainAt(4));
  game.Play(1);
  // The time service has to fail from the start of the next run, before a sale asks it for the
  // time.
  game.setup.prepare = [] { Platform::LocalTimeService::Get().fails = true; };
  game.ReturnAt("2026-03-05T18:00");
  game.Play(1);
  EXPECT_TRUE(game.Sees("Offline")) << game.Texts();
  EXPECT_FALSE(game.finger.CanTap("EndlessSaleButton/Open"));
  Photograph(game, "sale-offline");
  Platform::LocalTimeService::Get().fails = false;
  // Leaving for ten seconds and coming back lets the game ask for the time again. The position
  // must be the one from before.
  game.Leave(10);
  game.Tap("EndlessSaleButton/Open");
  EXPECT_EQ(Chain().GetPiecesClaimed(), 4);
}

TEST(Sales, CountEveryPurchaseThatArrivesBeforeTheyStart) {
  const auto bothMet = [] {
    for (const char* key : {PickOneDataManager::KEY_FOR_SAVE, EndlessSaleDataManager::KEY_FOR_SAVE})
      Engine::Preferences::SetString(key, R"({"FirstTimeShowing":false,"PiecesClaimed":1})");
  };
  EventGame game({.events = {"PickOne", "EndlessSale"},
                  .date = "2026-03-05T09:00",
                  .level = 46,
                  .profiles = {OwnOffers()},
                  .saved = bothMet});
  const auto deliver = [] {
    // Each sale must pick its own products from the mixed list: one completes pick one, and two
    // move the chain from 1 to 3.
    for (const std::string product : {"sale.endless1", "sale.pickone1", "sale.endless2", "coins1"})
      Store::LwkMarket::OnGrantedWithoutOffer()("com.trayaway.game." + product);
  };
  game.setup.prepare = [deliver] {
    // The step runs before the first scene is loaded, when no controller is there to receive the
    // purchases.
    Engine::Run::Current().AddStep({Engine::StartPhase::BeforeFirstScene, "store", deliver});
  };
  game.Restart();
  game.Play(1);
  EXPECT_TRUE(The<PickOneSaleController>().Data().isCompleted);
  EXPECT_EQ(Chain().GetPiecesClaimed(), 3);
}

TEST(Sales, ANewWindowClosesAPanelThatShowsTheOldOne) {
  EventGame::Options options = PuzzleWith(2);
  options.profiles.emplace_back(R"({"remote": {"LWK_enable_all_sale_modes": true}})");
  EventGame game(options);
  game.Tap("PuzzleSaleButton/Open");
  // The switch opens the next window right at midnight. A panel left open would offer the old
  // window's third piece.
  game.StayUntil("2026-03-09T00:00:01");
  Wait(game, 1);
  EXPECT_FALSE(The<PuzzleSaleController>().IsVisible());
  EXPECT_EQ(Puzzle().GetPiecesClaimed(), 0);
}

// The popups before it took that long.
TEST(Sales, OneWhoseTurnComesAfterItsWindowIsNewInTheNext) {
  const struct {
    const char *event, *date, *next;
    BaseChallengeController& (*sale)();
  } cases[] = {{"PickOne", "2026-03-05T09:59", "2026-03-11T12:00",
                []() -> BaseChallengeController& { return The<PickOneSaleController>(); }},
               {"EndlessSale", "2026-03-06T09:59", "2026-03-12T12:00",
                []() -> BaseChallengeController& { return The<EndlessSaleController>(); }}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.event);
    EventGame game({.events = {c.event}, .date = c.date, .level = 46});
    game.WinLevel();
    // Takes the popup as the queue would and holds it back until the window is over.
    Presentation::IPopup* popup = c.sale().HandlePopupToShow();
    ASSERT_TRUE(popup);
    // Past the end of both cases: pick one closed a day earlier, and the chain a second ago.
    game.StayUntil("2026-03-06T10:00:01");
    popup->Show();
    Wait(game, 1);
    EXPECT_FALSE(c.sale().IsVisible());
    game.StayUntil(c.next);
    EXPECT_TRUE(c.sale().IsEnabled());
    // A popup that didn't appear must not count as the introduction.
    EXPECT_TRUE(c.sale().GetDataManager().firstTimeShowing);
  }
}

TEST(Sales, RunAllWeekWithTheSwitchAndGiveNothingAwayByMistake) {
  EventGame game({.events = {"PuzzleSale", "PickOne", "EndlessSale"},
                  .profiles = {R"({"remote": {"LWK_enable_all_sale_modes": true}})"},
                  .asShipped = true});
  WaitForTheStore(game);
  // No date is set, because with the switch on the sales have to be enabled on whatever day the
  // test runs.
  for (const auto* sale : Engine::Scenes::FindAll<SaleController>())
    EXPECT_TRUE(sale->IsEnabled()) << sale->GetChallengeName();

  // Offers whose product the catalogue lacks are free, and errors in the log. The shop's card promises the
  // catalogue's coins, and the offer's record pays them.
  const Metagame::SaleItem& noAds = Metagame::GameConfiguration::Get().NoAdsSaleItems->noAdWithCoins;
  const auto* listed = Store::Store::Instance()->FindProduct(noAds.productId);
  ASSERT_TRUE(listed) << noAds.productId;
  const auto& [item, count] = listed->Items.back();
  // The offer must hold exactly one reward, equal in kind and number to the last item of the
  // catalogue's product.
  EXPECT_THAT(noAds.items, testing::ElementsAre(Metagame::BaseReward::Of(item, count)));
}

}  // namespace
