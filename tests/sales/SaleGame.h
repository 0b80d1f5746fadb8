#pragma once

#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/objects/Scenes.h"
#include "engine/storage/Preferences.h"
#include "store/catalog/StoreUtility.h"
#include "support/EventGame.h"

namespace SaleGame {

template <class Controller>
Controller& The() {
  return *Engine::Ref<Controller>(Engine::Scenes::Find<Controller>());
}

inline void WaitForTheStore(EventGame& game) {
  ASSERT_TRUE(game.PlayUntil(Store::StoreUtility::IsStoreReady));
  game.Frames(5);
}

// A player who has met the sale in this window already.
inline EventGame::Options Met(const std::string& event, const std::string& date, const char* key,
                              const std::string& record = R"({"FirstTimeShowing":false})") {
  return {.events = {event}, .date = date, .level = 46, .saved = [key, record] {
            Engine::Preferences::SetString(key, record);
          }};
}

inline void Wait(EventGame& game, double seconds) {
  for (const double end = game.clock.steady + seconds; game.clock.steady < end;)
    game.Frame(0.05);
}

}  // namespace SaleGame
