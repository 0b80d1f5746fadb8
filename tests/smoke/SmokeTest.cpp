#include <gtest/gtest.h>

#include "framework/storage/InstallationInfo.h"
#include "support/WholeGame.h"

// The shortest way through everything; keep it to a few seconds.
TEST(Smoke, TheGameStartsIsPlayedAndStartsAgain) {
  WholeGame game;
  game.WinLevel();
  game.Play(1);

  game.Kill();
  game.PassDays(1);
  game.Start();
  EXPECT_NE(Quillon::InstallationInfo::LaunchType(), Quillon::LaunchTypes::FirstLaunch);
}
