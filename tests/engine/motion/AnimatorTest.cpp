/*
 * Tests the Animator on a small chest whose clips move, turn, fade and scale its parts. Triggers,
 * switches or a direct Play choose the state, and the frames of a Stage drive the time. Events and
 * ends are gathered through callbacks, so their number and order can be compared.
 */
#include "engine/motion/Animator.h"

#include <gtest/gtest.h>

#include "engine/draw/PictureRenderer.h"
#include "support/Stage.h"

namespace Engine {
namespace {

const ObjectTemplate Chest("Chest", [](SceneObject& chest) {
  SceneObject& lid = chest.AddChild("Lid");
  // The lid rests at height 2, and the keys of its clip count from there: a key of 1 means a
  // height of 3.
  lid.SetLocalPosition({0, 2, 0});
  lid.AddChild("Shine").Add<PictureRenderer>();
  auto& animator = chest.Add<Animator>();
  animator.states = {
      {"Idle", Clip(), 0},
      {"Open",
       Clip()
           .Move("Lid", {{0, {0, 0, 0}}, {0.2f, {0, 1, 0}, Ease::Linear}})
           .Rotate("Lid", {{0, 0}, {0.2f, 40, Ease::Linear}})
           .Fade("Lid/Shine", {{0, 0}, {0.1f, 1}})
           .Event(0, "creak")
           .Event(0.1f, "open"),
       1, "Opened"},
      {"Opened", Clip().Scale("", {{0, 1}, {0.1f, 2, Ease::Linear}}).Event(0.05f, "pulse"), 0},
  };
  // The second rule names no starting state, so it can lead back to Idle from Opened.
  animator.rules = {{.trigger = "open", .from = "Idle", .to = "Open"},
                    {.toggle = "locked", .on = true, .to = "Idle"}};
});

TEST(Animators, PlayStatesByTriggersAndSwitches) {
  Stage stage;
  auto& animator = Instantiate<Animator>(Chest);
  SceneObject& lid = *animator.Object().Find("Lid");
  std::string told;
  animator.onEvent.Add([&](const std::string& event) { told += event + " "; });
  animator.onEnd.Add([&](const std::string& state) { told += "end:" + state + " "; });
  EXPECT_EQ(animator.CurrentState(), "Idle");
  stage.Frame(0.1);
  EXPECT_EQ(told, "");

  animator.SetTrigger("open");
  EXPECT_EQ(animator.CurrentState(), "Open");
  EXPECT_FLOAT_EQ(animator.Length(), 0.2f);
  EXPECT_EQ(lid.Find("Shine")->Need<PictureRenderer>().color.a, 0);
  stage.Frame(0.1);
  EXPECT_EQ(told, "creak open ");
  // Halfway through 0.2 seconds the lid has moved 0.5 of 1, which gives 2 + 0.5.
  EXPECT_NEAR(lid.LocalPosition().y, 2.5, 1e-4);
  EXPECT_NEAR(lid.LocalAngles().z, 20, 1e-3);
  EXPECT_EQ(lid.Find("Shine")->Need<PictureRenderer>().color.a, 1);
  stage.Frame(0.1);
  stage.Frame(0.001);
  EXPECT_EQ(animator.CurrentState(), "Opened");
  // Opened doesn't move the lid, so it returns to its resting place.
  EXPECT_NEAR(lid.LocalPosition().y, 2, 1e-4);
  told.clear();
  // Four frames of 0.05 make 0.2 seconds, two rounds of a clip of 0.1.
  for (int i = 0; i < 4; ++i) {
    stage.Frame(0.05);
  }
  EXPECT_EQ(told, "pulse pulse ");

  animator.SetBool("locked", true);
  EXPECT_EQ(animator.CurrentState(), "Idle");
  EXPECT_EQ(animator.Object().LocalScale(), Vector3::One());
}

TEST(Animators, PlayAsOftenAsAsked) {
  Stage stage;
  auto& animator = Instantiate<Animator>(Chest);
  int pulses = 0, ends = 0;
  animator.onEvent.Add([&](const std::string&) { ++pulses; });
  animator.onEnd.Add([&](const std::string&) { ++ends; });
  animator.speed = 2;
  animator.Play("Opened", 3);
  // At double speed three rounds take 0.15 seconds, so the end is told once and the last scale
  // stays.
  stage.Play(0.5);
  EXPECT_EQ(pulses, 3);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(animator.Object().LocalScale().x, 2);

  animator.Play("Missing");
  EXPECT_TRUE(stage.Logged("no state 'Missing'"));
  animator.Object().SetActive(false);
  animator.Play("Opened");
  animator.Object().SetActive(true);
  EXPECT_EQ(animator.CurrentState(), "Opened");
  // A state asked for while the object is inactive begins at its first key once the object is
  // active.
  EXPECT_EQ(animator.Object().LocalScale().x, 1);
}

}  // namespace
}  // namespace Engine
