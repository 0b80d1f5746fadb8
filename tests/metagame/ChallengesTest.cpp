/*
 * Starts four challenges, of which one chest and one other throw and a third never gets ready, and
 * checks that the sound one still runs. The stub reads its behaviour from its object's name. The
 * start must wait for the slow one, but give up after five seconds, and later calls must pass over
 * failures too.
 */
#include "metagame/challenges/Challenges.h"

#include <gtest/gtest.h>

#include "metagame/time/AppTime.h"
#include "support/Stage.h"

using namespace Metagame;

namespace {

// Its name says how it behaves.
struct ChallengeOfTest final : Engine::Component, IChallenge, IChestChallenge {
  int clockUpdates = 0, focusChanges = 0;

  void Initialise() override {
    if (Name().starts_with("Broken")) throw Engine::Error("no record");
  }
  void Initialise(Screens::ButtonScreenManager*, Screens::ButtonScreenManager*) override { Initialise(); }
  bool CanProceedToGameplay() const override { return Name() != "Slow"; }
  void UpdateChallengeTimeRemaining() override { ++clockUpdates; }
  void OnApplicationFocusCallback(bool) override {
    // Counted before the throw, so that the test can tell a call that failed from one that never
    // came.
    ++focusChanges;
    throw Engine::Error("no schedule");
  }
};

Engine::ObjectTemplate ChallengeNamed(const std::string& name) {
  return {name, [](Engine::SceneObject& root) { root.Add<ChallengeOfTest>(); }};
}

}  // namespace

TEST(Challenges, OneThatFailsOrDawdlesDoesNotHoldTheOthersUp) {
  Stage stage;
  AppTime::Get().Initialize();
  auto& challenges = stage.Add<Challenges>();
  const auto started = challenges.WaitForChallengesInitialization(
      {ChallengeNamed("Broken chest")},
      {ChallengeNamed("Broken"), ChallengeNamed("Slow"), ChallengeNamed("Sound")}, nullptr, nullptr);
  // The two waits add up to 5.2 seconds and so enclose the limit of 5.
  stage.Play(4.9);
  EXPECT_FALSE(started.Done());
  stage.Play(0.3);
  EXPECT_TRUE(started.Succeeded());
  EXPECT_TRUE(stage.Logged("Failed to initialize Broken chest"));
  EXPECT_TRUE(stage.Logged("Failed to initialize Broken"));
  EXPECT_TRUE(stage.Logged("Waited more than 5 seconds for Slow to initialize"));

  // Children stand in the order of the start: 0 is the chest, 1 Broken, 2 Slow and 3 Sound.
  const auto updatesOf = [&](int child) {
    return challenges.Object().Child(child).Need<ChallengeOfTest>().clockUpdates;
  };
  const auto passASecond = [&] {
    stage.PassTime(1);
    AppTime::Get().Tick();
    stage.Frames(3);
  };
  const int before = updatesOf(3);
  passASecond();
  challenges.timeChecking = false;
  passASecond();
  EXPECT_EQ(updatesOf(3), before + 1);
  EXPECT_EQ(updatesOf(1), 0);

  challenges.OnApplicationFocus(true);
  for (const int child : {2, 3})
    EXPECT_EQ(challenges.Object().Child(child).Need<ChallengeOfTest>().focusChanges, 1);
  EXPECT_TRUE(stage.Logged("no schedule"));
}
