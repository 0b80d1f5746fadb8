/*
 * Checks that remote values reach the results flow and the goal rule, and that the celebration
 * ends even if its animation never reports that it has. The remote tests start a game with a
 * profile that holds the value, while the animation needs no more than a stage.
 */
#include <gtest/gtest.h>

#include "engine/storage/Profile.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "metagame/flow/ResultsScreenFlow.h"
#include "screens/results/GoalReachedSFX.h"
#include "support/WholeGame.h"

using namespace Engine;

TEST(ResultsFlow, ARemoteRecordReplacesBothValuesUnlessItIsNone) {
  struct Case {
    const char* remote;
    bool showGoalReached, useTapToSkip, isFaulty, isMisspelt = false;
  };
  for (const Case& c : {Case{R"({"useTapToSkip": true})", true, true, false},
                        {R"({"showGoalReached": false})", false, false, false},
                        {R"({"showGoalreached": false})", true, false, false, true},
                        {R"("null")", false, true, false},
                        {R"("{nonsense")", false, true, true}}) {
    SCOPED_TRACE(c.remote);
    // The value is put into the profile as raw JSON, so the last two cases bring their own quotes
    // and arrive as strings.
    WholeGame game(
        {.profiles = {"tester", std::string(R"({"remote": {"LWK_results_flow": )") + c.remote + "}}"},
         .scene = "Hello"});
    Metagame::ResultsScreenFlow flow;
    // The opposite of what a record without fields gives, which is true and false. A record that
    // names one field thus replaces the other as well, and a misspelt field counts as absent but
    // is logged. "null" and broken text leave both values as they are, and only the broken one is
    // logged as an error.
    flow.showGoalReached = false;
    flow.useTapToSkip = true;
    flow.UpdateFromRemoteConfig();
    EXPECT_EQ(flow.showGoalReached, c.showGoalReached);
    EXPECT_EQ(flow.useTapToSkip, c.useTapToSkip);
    EXPECT_EQ(game.Logged("(HANDLED) Error deserializing ResultsScreenFlow: "), c.isFaulty);
    EXPECT_EQ(game.Logged("The remote LWK_results_flow: "), c.isMisspelt);
  }
}

TEST(GoalReached, TheRemoteSwitchReachesTheRule) {
  WholeGame game({.profiles = {R"({"remote": {"LWK_goal_reached_config": false}})"}, .level = 3});
  EXPECT_FALSE(Metagame::GameConfiguration::Get().AGoalReachedBehaviour->goalReachedConfig->boolValue);
}

TEST(GoalReached, EndsWithoutItsFinishingEventAndWithoutAnAnimation) {
  Stage stage;
  SceneObject& object = stage.Make();
  object.SetActive(false);
  auto& effect = object.Add<Screens::GoalReachedSFX>();
  // There are no letters to animate yet, so the task is over at once.
  EXPECT_TRUE(effect.PlayAnimation().Succeeded());

  effect.goalReachedLettersController = object.Add<Screens::GoalReachedLettersController>();
  auto& animator = object.Add<Animator>();
  // The clip carries no event, so only its length of 0.5 seconds can end the task: it is still
  // running at 0.4 and done by 0.6.
  animator.states = {{"Silent", Clip(0.5f)}};
  effect.goalReachedLettersController->goalReachedLettersAnimator = animator;
  const Task<void> playing = effect.PlayAnimation();
  stage.Play(0.4);
  EXPECT_FALSE(playing.Done());
  stage.Play(0.2);
  EXPECT_TRUE(playing.Succeeded());
  EXPECT_FALSE(object.IsActive());
}
