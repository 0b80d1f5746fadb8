/*
 * Checks how injected presses, moves and releases turn into what Pointer reports frame by frame.
 * Events wait until stage.Frame() takes them, and a press and a release that come together are
 * spread over separate frames. Of several fingers Pointer follows one, and Pointer::Use() binds it
 * to that finger until it lifts.
 */
#include "engine/input/Pointer.h"

#include <gtest/gtest.h>

#include "support/Stage.h"

using namespace Engine;

namespace {

// The words have a fixed order and a space behind each, so one comparison covers all three flags,
// and an idle pointer gives an empty string.
std::string State() {
  std::string state;
  state += Pointer::Pressed() ? "pressed " : "";
  state += Pointer::Held() ? "held " : "";
  state += Pointer::Released() ? "released " : "";
  return state;
}

}  // namespace

TEST(PointerTest, IsHeldFromThePressUntilTheFrameBeforeTheRelease) {
  Stage stage;
  Pointer::InjectPress({10, 20});
  stage.Frame();
  EXPECT_EQ(State(), "pressed held ");
  EXPECT_EQ(Pointer::Position(), (Vector2{10, 20}));
  Pointer::InjectMove({15, 25});
  stage.Frame();
  EXPECT_EQ(State(), "held ");
  EXPECT_EQ(Pointer::Position(), (Vector2{15, 25}));
  Pointer::InjectRelease({16, 26});
  stage.Frame();
  EXPECT_EQ(State(), "released ");
  EXPECT_EQ(Pointer::Position(), (Vector2{16, 26}));
  stage.Frame();
  EXPECT_EQ(State(), "");
}

TEST(PointerTest, TapsFasterThanAFrameAreNotLost) {
  Stage stage;
  // Four events are waiting before the first frame and take one frame each; the fifth frame finds
  // nothing.
  for (int tap = 0; tap < 2; ++tap) {
    Pointer::InjectPress({1, 1});
    Pointer::InjectRelease({1, 1});
  }
  std::string seen;
  for (int frame = 0; frame < 5; ++frame) {
    stage.Frame();
    seen += State() + "| ";
  }
  EXPECT_EQ(seen, "pressed held | released | pressed held | released | | ");
}

TEST(PointerTest, APressIsSeenWhereItBegan) {
  Stage stage;
  Pointer::InjectPress({1, 1});
  // Moves behind a press wait for the next frame, which takes both at once and ends at the last
  // one, 90.
  Pointer::InjectMove({50, 1});
  Pointer::InjectMove({90, 1});
  stage.Frame();
  EXPECT_EQ(Pointer::Position(), (Vector2{1, 1}));
  stage.Frame();
  EXPECT_EQ(Pointer::Position(), (Vector2{90, 1}));
}

TEST(PointerTest, WhatMovesOnAfterTheReleaseDoesNotCountForIt) {
  Stage stage;
  Pointer::InjectPress({1, 1});
  stage.Frame();
  Pointer::InjectMove({50, 1});
  // The move before the release shares its frame, while the one after it has to wait for the next.
  Pointer::InjectRelease({50, 1});
  Pointer::InjectMove({90, 1});
  stage.Frame();
  EXPECT_EQ(State(), "released ");
  EXPECT_EQ(Pointer::Position(), (Vector2{50, 1}));
  stage.Frame();
  EXPECT_EQ(Pointer::Position(), (Vector2{90, 1}));
}

TEST(PointerTest, AFingerThatLandsWhileAnotherLiftsIsHeard) {
  Stage stage;
  Pointer::InjectPress({1, 1}, 1);
  stage.Frame();
  // Finger 1 is bound now, so its release is reported first, and the press of finger 2 follows a
  // frame later instead of getting lost.
  Pointer::Use();
  Pointer::InjectRelease({1, 1}, 1);
  Pointer::InjectPress({9, 9}, 2);
  stage.Frame();
  EXPECT_EQ(State(), "released ");
  stage.Frame();
  EXPECT_EQ(State(), "pressed held ");
  EXPECT_EQ(Pointer::Position(), (Vector2{9, 9}));
}

TEST(PointerTest, AFingerThatDoesNothingLeavesTheGameToTheNext) {
  Stage stage;
  Pointer::InjectPress({1, 1}, 1);
  Pointer::InjectPress({9, 9}, 2);
  // Without Use() the second press takes over in the second frame. From then on, moving or lifting
  // finger 1 changes nothing in the state or the position.
  stage.Frames(2);
  EXPECT_EQ(State(), "pressed held ");
  EXPECT_EQ(Pointer::Position(), (Vector2{9, 9}));
  Pointer::InjectMove({2, 2}, 1);
  Pointer::InjectRelease({2, 2}, 1);
  stage.Frame();
  EXPECT_EQ(State(), "held ");
  EXPECT_EQ(Pointer::Position(), (Vector2{9, 9}));
}

TEST(PointerTest, FollowsTheFingerThatDoesSomethingAndListsAll) {
  Stage stage;
  Pointer::InjectPress({1, 1}, 1);
  stage.Frame();
  Pointer::Use();
  Pointer::InjectPress({9, 9}, 2);
  stage.Frame();
  ASSERT_EQ(Pointer::Touches().size(), 2u);
  EXPECT_EQ(State(), "held ");
  Pointer::InjectMove({8, 8}, 2);
  // A lifted finger is still listed as Ended in this frame and is gone in the next. Finger 2 stays
  // down, but the pointer reports nothing for it.
  Pointer::InjectRelease({2, 2}, 1);
  stage.Frame();
  EXPECT_EQ(State(), "released ");
  EXPECT_EQ(Pointer::Position(), (Vector2{2, 2}));
  EXPECT_EQ(Pointer::Touches()[0].phase, TouchPhase::Ended);
  EXPECT_EQ(Pointer::Touches()[1].phase, TouchPhase::Moved);
  stage.Frame();
  EXPECT_EQ(State(), "") << "the second finger doesn't take over";
  ASSERT_EQ(Pointer::Touches().size(), 1u);
  EXPECT_EQ(Pointer::Touches()[0].phase, TouchPhase::Stationary);
}

TEST(PointerTest, BackIsPressedForOneFrame) {
  Stage stage;
  Pointer::InjectBack();
  stage.Frame();
  EXPECT_TRUE(Pointer::Back());
  stage.Frame();
  EXPECT_FALSE(Pointer::Back());
}
