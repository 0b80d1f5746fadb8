#include <gtest/gtest.h>

#include "metagame/DataManager.h"
#include "support/Observed.h"
#include "support/WholeGame.h"

using Metagame::DataManager;
using Metagame::GameFlowState;

// The shortest way through everything; keep it to a few seconds.
TEST(Smoke, TheGameStartsIsPlayedAndStartsAgain) {
  WholeGame game({.level = 2});
  game.WinLevel();
  ASSERT_TRUE(ComesTo(game, GameFlowState::Results));
  game.Play(1);

  game.Kill();
  game.PassDays(1);
  game.Start();
  EXPECT_EQ(DataManager::Get()->GlobalLevelIndex(), 3);
  EXPECT_EQ(FlowState(), GameFlowState::Home);
}
