/*
 * Plays the Hello example through two launches on one data folder and expects the counter to go on
 * where it stopped.
 */
#include <gtest/gtest.h>

#include "engine/draw/WorldLabel.h"
#include "support/Finger.h"
#include "support/TemporaryFolder.h"

using namespace Engine;

TEST(Hello, CountsHopsOverLaunches) {
  TemporaryFolder saved;
  {
    // The inner scope ends this launch before the second begins.
    Stage stage({.dataFolder = saved.Path()});
    stage.Open("Hello");
    Finger(stage).Tap("Block");
    stage.Play(0.6);
    EXPECT_EQ(stage.Find("Counter").Need<WorldLabel>().text, "1 hops");
  }
  Stage stage({.dataFolder = saved.Path()});
  stage.Open("Hello");
  const auto& counter = stage.Find("Counter").Need<WorldLabel>();
  EXPECT_EQ(counter.text, "1 hops");
  stage.Play(2.6);
  EXPECT_EQ(counter.text, "2 hops");
}
