/*
 * Shared ground for the tests of the sales: it finds their controllers, waits for the store, and
 * builds profiles with known goods and players who have met a sale before. Tests begin with Met,
 * which takes its goods from OwnOffers, and then let time pass with Wait. The amounts in OwnOffers
 * are what the tests add up, so a change there changes their expected sums.
 */
#pragma once

#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/objects/Scenes.h"
#include "engine/storage/Preferences.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"
#include "support/EventGame.h"

namespace SaleGame {

// Searches the scenes at each call, so it also finds the controller that a restart has created.
template <class Controller>
Controller& The() {
  return *Engine::Ref<Controller>(Engine::Scenes::Find<Controller>());
}

// The assertion leaves this function alone, not the test that called it. The extra frames let the
// screens take up the store's prices.
inline void WaitForTheStore(EventGame& game) {
  ASSERT_TRUE(game.PlayUntil(Store::StoreUtility::IsStoreReady));
  game.Frames(5);
}

// What the button says that sells it.
inline std::string PriceOf(const std::string& product) {
  // The product is named without its prefix. It must be in the catalogue of a market that is
  // ready, as the result is used unchecked.
  const auto* sold =
      Store::MarketManager::ReadyMarket()->FindAvailableProduct("com.trayaway.game." + product);
  return sold->Formatter.FormatPriceAsLocalizedString();
}

// A profile with goods of the tests' own in all three sales.
inline std::string OwnOffers() {
  const auto list = [](std::initializer_list<std::pair<std::string, int>> offers) {
    std::string items;
    for (const auto& [product, coins] : offers) {
      items += (items.empty() ? "" : ", ") + std::string(R"({"productId": ")") +
               (product.empty() ? "" : "com.trayaway.game.sale." + product) + R"(", "items": [{)" +
               Goods("coins", coins) + "}]}";
    }
    return R"({"SaleItems": [)" + items + "]}";
  };
  return R"({"records": {"PuzzleSaleItemProperties": )" +
         list({{"", 50}, {"puzzle1", 450}, {"puzzle2", 1050}, {"puzzle3", 2000}}) +
         R"(, "PickOneSaleItemProperties": )" +
         list({{"pickone1", 900}, {"pickone2", 1900}, {"pickone3", 3100}, {"pickoneall", 5900}}) +
         R"(, "Endless.SaleItemProperties": )" +
         list({{"", 40}, {"endless1", 450}, {"endless2", 900}, {"", 100}, {"endless3", 2000}}) + "}}";
}

// A player who has met the sale in this window already.
inline EventGame::Options Met(const std::string& event, const std::string& date, const char* key,
                              const std::string& record = R"({"FirstTimeShowing":false})") {
  // The record is written before the game reads it. The key is kept as a pointer, so it has to
  // outlive the options, as the managers' constants do.
  return {.events = {event}, .date = date, .level = 46, .profiles = {OwnOffers()}, .saved = [key, record] {
            Engine::Preferences::SetString(key, record);
          }};
}

// Moves on in frames of 0.05 seconds, about twenty for a second, so animations and timers run as
// they would in play.
inline void Wait(EventGame& game, double seconds) {
  for (const double end = game.clock.steady + seconds; game.clock.steady < end;)
    game.Frame(0.05);
}

}  // namespace SaleGame
