/*
 * Presses back through a message, the level panel and the store, checking that each press closes
 * just the topmost thing.
 */
#include <gtest/gtest.h>

#include "metagame/events/LoomwickEventsManager.h"
#include "presentation/common/GenericModals.h"
#include "screens/LoomwickView.h"
#include "screens/booster/BoosterTutorial.h"
#include "support/WholeGame.h"

TEST(BackKey, ClosesOneThingAtATimeFromTheTop) {
  WholeGame game({.level = 8});
  const auto back = [&] {
    game.Play(0.6);
    game.Back();
    game.Play(0.6);
  };
  game.Tap("PlayButton");
  game.Play(0.6);
  Screens::LoomwickView::Get()->boosterPanel->tutorial->ContinueTutorial();
  // Back has to act as the message's confirmation, not merely hide it, so the callback sets this
  // flag. The panel below must outlast that press.
  bool confirmed = false;
  Metagame::LoomwickEventsManager::Get()->ShowGenericMessagePopup(
      Presentation::GenericModals::NoRewardedVideoAvailable([&] { confirmed = true; }), nullptr);
  back();
  EXPECT_TRUE(confirmed);
  EXPECT_TRUE(game.finger.CanTap("StartLevel")) << "what lay below the message stays";
  back();

  game.Tap("StoreTab");
  game.Play(1);
  EXPECT_FALSE(game.finger.CanTap("PlayButton"));
  back();
  EXPECT_TRUE(game.finger.CanTap("PlayButton"));
}
