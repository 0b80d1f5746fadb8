/*
 * Checks tweens by building them on a stage, moving time on frame by frame, and comparing the
 * animated value and the callbacks told so far. The animated float and the log of words belong to
 * the fixture, so the tweens of one test write to the same two places. A tween reads its start
 * when it first plays, unless From moves the value at once, so the order of assigning, building
 * and passing frames matters throughout. The easing and curve tests at the end need no stage and
 * compare plain numbers.
 */
#include <gtest/gtest.h>

#include <limits>

#include "engine/draw/PictureRenderer.h"
#include "engine/flow/Task.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "support/Stage.h"

namespace Engine {
namespace {

class TweenTest : public testing::Test {
 protected:
  // Game time passes in frames of at most 0.1 s.
  void Pass(double seconds) {
    // Taking 0.1 away again and again leaves tiny remainders, and the 1e-6 limit keeps them from
    // becoming an extra frame. Pass(0.25) gives frames of 0.1, 0.1 and 0.05.
    for (; seconds > 1e-6; seconds -= 0.1) {
      Frame(std::min(seconds, 0.1));
    }
  }
  void Frame(double seconds) { stage.Frame(seconds); }
  // Linear easing makes the expected numbers plain shares of the time: half the seconds is half
  // the way. The start is read through the first lambda, so a test may still change the value
  // after building the tween.
  Tween Value(float to, float seconds) {
    return Animate(
               &stage, [this] { return value; }, [this](float v) { value = v; }, to, seconds)
        .Ease(Ease::Linear);
  }
  // The word is captured by copy, because the callback runs long after the call to Note has
  // returned.
  auto Note(std::string word) {
    return [this, word] { told += word + " "; };
  }
  // Reading also empties the log, so each expectation sees only what was told since the one
  // before.
  std::string Told() { return std::exchange(told, ""); }

  Stage stage;
  float value = 0;
  std::string told;
};

TEST_F(TweenTest, StartsFromTheValueAtItsFirstPlayAndEndsExactly) {
  // The value becomes 6 after the tween is built but before it plays, so half way is 6 + (10 - 6)
  // / 2 = 8. A start read at building would give 5.
  Tween tween = Value(10, 0.2f);
  value = 6;
  EXPECT_EQ(value, 6);
  Frame(0.1);
  EXPECT_NEAR(value, 8, 1e-4);
  Frame(0.1);
  EXPECT_EQ(value, 10);
  EXPECT_FALSE(tween.IsActive());
  EXPECT_EQ(Tweens::Count(), 0);
}

TEST_F(TweenTest, FromJumpsAtOnce) {
  value = 5;
  Value(10, 0.1f).From(1);
  EXPECT_EQ(value, 1);
  Frame(0.1);
  EXPECT_EQ(value, 10);

  // Without an argument From swaps the ends: the value jumps to 2 and runs back to the 10 it had.
  Value(2, 0.1f).From();
  EXPECT_EQ(value, 2);
  Frame(0.1);
  EXPECT_EQ(value, 10);

  // Relative has to come before From, which acts within the call: 10 + 2 = 12 is set at once, and
  // the tween then returns to 10.
  Value(2, 0.1f).Relative().From();
  EXPECT_EQ(value, 12);
  Frame(0.1);
  EXPECT_EQ(value, 10);
}

TEST_F(TweenTest, RelativeAndDelayed) {
  value = 1;
  Value(10, 0.1f).Relative().Delay(0.2f).OnStart(Note("start"));
  Pass(0.1);
  // Changed during the delay, and still counted: the start is read when the delay is over, so the
  // end is 3 + 10 = 13 and not 1 + 10.
  value = 3;
  EXPECT_EQ(Told(), "");
  Pass(0.2);
  EXPECT_EQ(Told(), "start ");
  EXPECT_EQ(value, 13);
}

TEST_F(TweenTest, ZeroSecondsCompletesOnTheNextUpdate) {
  Tween tween = Value(1, 0).OnComplete(Note("done"));
  EXPECT_EQ(value, 0);
  EXPECT_EQ(Told(), "");
  // Even a frame of no length is an update, and it is enough to finish a tween of zero seconds.
  // Building alone changes nothing.
  Frame(0);
  EXPECT_EQ(value, 1);
  EXPECT_EQ(Told(), "done ");
}

TEST_F(TweenTest, Loops) {
  struct Case {
    Loop loop;
    float after150, end;
  };
  for (auto [loop, after150, end] :
       {Case{Loop::Restart, 5, 10}, {Loop::Yoyo, 5, 0}, {Loop::Incremental, 15, 20}}) {
    value = 0;
    Tween tween = Value(10, 0.1f).Loops(2, loop).OnComplete(Note("done"));
    // Two frames of 0.075 s reach 0.15 s, the middle of the second loop. Restart is again at 5,
    // Yoyo is on its way back at 5, and Incremental has added 5 to the 10 of its first loop. The
    // loop's end falls inside the second frame, so the time left over has to be carried on.
    Frame(0.075);
    Frame(0.075);
    EXPECT_NEAR(value, after150, 1e-3);
    EXPECT_EQ(tween.CompletedLoops(), 1);
    EXPECT_EQ(Told(), "");
    Frame(0.05);
    EXPECT_NEAR(value, end, 1e-3);
    EXPECT_EQ(tween.CompletedLoops(), 2);
    EXPECT_EQ(Told(), "done ");
  }
}

TEST_F(TweenTest, TurnsForEverBeyondAFullCircle) {
  SceneObject& rays = stage.Make("Rays");
  Tween turn = Rotate(rays, 360, 0.5f).Ease(Ease::Linear).Loops(Endless, Loop::Incremental);
  // 1.25 s at half a second for each turn is 2.5 turns, or 900 degrees: the angle is kept as it
  // is, not wrapped at 360.
  Pass(1.25);
  EXPECT_NEAR(rays.LocalAngles().z, 900, 0.1);
  // An endless tween has no end to jump to, so Complete leaves it running. Kill(true) does stop
  // it.
  turn.Complete();
  EXPECT_TRUE(turn.IsActive());
  turn.Kill(true);
  EXPECT_FALSE(turn.IsActive());

  rays.SetLocalAngles({0, 0, 350});
  // From 350 the short way to 10 leads upwards by 20 degrees, so half way is 360. The last frame
  // sets exactly 10 and not 370.
  RotateShortWay(rays, 10, 0.1f).Ease(Ease::Linear);
  Frame(0.05);
  EXPECT_NEAR(rays.LocalAngles().z, 360, 0.1);
  Frame(0.05);
  EXPECT_EQ(rays.LocalAngles().z, 10);
}

TEST_F(TweenTest, TheUpdateCallbackReadsTheLoops) {
  std::vector<int> seen;
  Tween tween = Value(1, 0.1f).Loops(3, Loop::Yoyo);
  // Added in a second step because the callback needs the finished handle. It captures a copy,
  // which refers to the same tween. The loops are counted before the callback runs, so the first
  // frame of 0.1 s already reads 1.
  tween.OnUpdate([&seen, tween] { seen.push_back(tween.CompletedLoops()); });
  Pass(0.3);
  EXPECT_EQ(seen, (std::vector{1, 2, 3}));
}

TEST_F(TweenTest, KillAndComplete) {
  auto make = [&] { return Value(10, 0.2f).OnComplete(Note("complete")).OnKill(Note("kill")); };
  Tween tween = make();
  Frame(0.1);
  tween.Kill();
  EXPECT_EQ(Told(), "kill ");
  Frame(0.1);
  EXPECT_NEAR(value, 5, 1e-3);
  // Once a tween has ended, its handle may still be used, and the calls do nothing: no callback is
  // told a second time.
  tween.Kill();
  tween.Complete();
  EXPECT_EQ(Told(), "");

  // Killing with true first jumps to the end value and tells of completion, then of the kill. A
  // tween that runs out by itself tells both in the same order, as the last lines show.
  make().Kill(true);
  EXPECT_EQ(value, 10);
  EXPECT_EQ(Told(), "complete kill ");

  value = 0;
  tween = make().Pause();
  Frame(0.1);
  EXPECT_EQ(value, 0);
  tween.Play();
  Frame(0.1);
  EXPECT_NEAR(value, 5, 1e-3);
  Pass(0.1);
  EXPECT_EQ(value, 10);
  EXPECT_EQ(Told(), "complete kill ");
}

TEST_F(TweenTest, ByTarget) {
  SceneObject &one = stage.Make("One"), &two = stage.Make("Two");
  Tween first = Move(one, {1, 0, 0}, 0.2f), second = Move(two, {1, 0, 0}, 0.2f);
  // Killing by target also reaches a tween held in a sequence, but not the sequence itself. The
  // scale stays at 1 while the callback after it is still told.
  Sequence().Append(ScaleX(one, 3, 0.2f)).AppendCallback(Note("end"));
  KillTweens(one);
  EXPECT_FALSE(first.IsActive());
  EXPECT_TRUE(second.IsActive());
  Pass(0.2);
  EXPECT_EQ(one.LocalScale().x, 1);
  EXPECT_EQ(two.Position(), Vector3(1, 0, 0));
  EXPECT_EQ(Told(), "end ");
  Move(two, {2, 0, 0}, 0.2f);
  KillTweens(two, true);
  EXPECT_EQ(two.Position(), Vector3(2, 0, 0));
  // An empty reference is accepted and ends nothing.
  KillTweens(Ref<SceneObject>());
}

TEST_F(TweenTest, EndsQuietlyWithItsTarget) {
  SceneObject& object = stage.Make("Gone");
  Tween tween = Move(object, {1, 0, 0}, 0.2f).OnComplete(Note("complete")).OnKill(Note("kill"));
  // The sequence does not belong to the object, so it outlives it: the scaling drops out and the
  // next callback is told. The single tween tells of its kill but not of a completion.
  Sequence().Append(Scale(object, 0, 0.1f)).AppendCallback(Note("next"));
  DestroyNow(&object);
  Frame(0.1);
  EXPECT_FALSE(tween.IsActive());
  EXPECT_EQ(Told(), "kill next ");
}

TEST_F(TweenTest, ItsOwnCallbacksMayEndEverything) {
  Tween outer = Sequence();
  // The callback ends the sequence that is running it, in the middle of a frame that would
  // otherwise reach the next callback too. Nothing after the kill may be told.
  outer.Append(Value(1, 0.05f)).AppendCallback([outer] { outer.Kill(); }).AppendCallback(Note("never"));
  outer.OnKill(Note("killed"));
  Frame(0.1);
  EXPECT_EQ(Told(), "killed ");

  SceneObject& object = stage.Make("Piece");
  // The target goes away inside the update of its own tween. The second frame would have completed
  // it, yet nothing may be told.
  Move(object, {1, 0, 0}, 0.1f).OnUpdate([&object] { DestroyNow(&object); }).OnComplete(Note("complete"));
  Frame(0.05);
  Frame(0.05);
  EXPECT_EQ(Told(), "");

  Tween hurried = Sequence();
  // Complete is called from within the sequence's own first callback. It skips the 9 seconds and
  // still tells what follows, all in one frame.
  hurried.AppendCallback([hurried] { hurried.Complete(); }).AppendInterval(9).AppendCallback(Note("rest"));
  Frame(0.05);
  EXPECT_EQ(Told(), "rest ");
  EXPECT_EQ(Tweens::Count(), 0);
}

TEST_F(TweenTest, AThrowingCallbackIsLoggedAndTheOthersGoOn) {
  // A second OnComplete adds to the first instead of replacing it. The exception is logged, and
  // the remaining callbacks run.
  Value(1, 0.1f).OnComplete([] { throw InvalidOperationError("Oh."); }).OnComplete(Note("second"));
  Sequence().AppendCallback([] { throw InvalidOperationError("No."); }).AppendCallback(Note("third"));
  Frame(0.1);
  EXPECT_EQ(Told(), "second third ");
  EXPECT_TRUE(stage.Logged("Oh."));
  EXPECT_TRUE(stage.Logged("No."));
}

TEST_F(TweenTest, ASequenceRunsInTheOrderOfTime) {
  float other = 0;
  // The times are: first 0 to 0.02, between at 0.02, second from 0.02 to 0.04 with the joined one
  // ending at 0.03, a pause until 0.05, then the inner sequence, whose callback falls at 0.06.
  // Inserted callbacks go by their time and not by the order of the calls, so outer at 0.07 comes
  // before late at 0.09.
  Sequence()
      .Append(Value(1, 0.02f).OnStart(Note("first")).OnComplete(Note("firstDone")))
      .AppendCallback(Note("between"))
      .Append(Value(2, 0.02f).OnStart(Note("second")))
      .Join(Animate(&stage, 0.f, 4.f, 0.01f, [&](float v) { other = v; }).OnComplete(Note("joined")))
      .AppendInterval(0.01f)
      .Append(Sequence().AppendInterval(0.01f).AppendCallback(Note("inner")).AppendInterval(0.5f))
      .InsertCallback(0.09f, Note("late"))
      .InsertCallback(0.07f, Note("outer"))
      .InsertCallback(1, Note("past"))
      .OnComplete(Note("end"));
  Frame(0.1);
  EXPECT_EQ(Told(), "first firstDone between second joined inner outer late ");
  EXPECT_EQ(value, 2);
  EXPECT_EQ(other, 4);
  // The inner sequence ended at 0.56 s, but the callback at 1 s makes the whole longer. At 0.9 s
  // nothing new has happened, and the end comes together with past.
  Pass(0.8);
  EXPECT_EQ(Told(), "");
  Pass(0.1);
  EXPECT_EQ(Told(), "past end ");
}

TEST_F(TweenTest, SequencesLoop) {
  auto make = [&](Loop loop) {
    value = 0;
    return Sequence()
        .Append(Value(1, 0.1f))
        .AppendCallback(Note("mid"))
        .Append(Value(3, 0.1f))
        .AppendCallback(Note("end"))
        .Loops(2, loop);
  };
  make(Loop::Restart);
  // A pass takes 0.2 s, so this is 0.05 s into the second one. The value has gone back to 0 and
  // risen to 0.5.
  Pass(0.25);
  EXPECT_NEAR(value, 0.5, 1e-3);
  Pass(0.15);
  EXPECT_EQ(value, 3);
  EXPECT_EQ(Told(), "mid end mid end ");

  make(Loop::Yoyo);
  Pass(0.3);
  EXPECT_NEAR(value, 1, 1e-3);
  Pass(0.05);
  EXPECT_NEAR(value, 0.5, 1e-3);
  Pass(0.05);
  EXPECT_EQ(value, 0);
  // On the way back the callbacks are passed in reverse. The one at the turning point is told once
  // and not again for the return, so only mid follows it.
  EXPECT_EQ(Told(), "mid end mid ");
}

// What happens, and in which order, must not depend on how long the frames are.
TEST_F(TweenTest, LongFramesTellTheSameStory) {
  for (Loop loop : {Loop::Restart, Loop::Yoyo, Loop::Incremental}) {
    std::string expected;
    // The shortest frames come first and set the story for the others. The whole takes less than 2
    // s, so a frame of 5 s can hold all loops at once.
    for (double frame : {0.001, 0.016, 0.11, 5.0}) {
      value = 0;
      auto tween = [&](std::string name, float seconds) {
        // The length of the name is the end value, so the final number also shows which tween
        // wrote last.
        return Value(static_cast<float>(name.size()), seconds)
            .OnStart(Note(name + "+"))
            .OnComplete(Note(name + "-"));
      };
      Tween inner = Sequence()
                        .Append(tween("a", 0.105f).Loops(2, loop))
                        .AppendCallback(Note("x"))
                        .Join(tween("bb", 0.043f).Delay(0.02f))
                        .InsertCallback(0.031f, Note("y"))
                        .Loops(2, loop);
      // Unscaled takes the sequence off game time, which passes in frames of at most 0.1 s, so the
      // long frames are not cut short.
      Tween outer = Sequence()
                        .AppendInterval(0.017f)
                        .Append(inner)
                        .InsertCallback(0.3f, Note("z"))
                        .Append(tween("ccc", 0.07f))
                        .Append(tween("dddd", 0))
                        .Loops(3, loop)
                        .Unscaled();
      while (outer.IsActive()) {
        Frame(frame);
      }
      std::string story = Told() + std::to_string(value);
      // A story is never empty, since it ends with the value, so only the first frame length sets
      // the expectation.
      expected = expected.empty() ? story : expected;
      EXPECT_EQ(story, expected) << "frames of " << frame << " s";
    }
  }
}

TEST_F(TweenTest, ASequenceEasesAllThatItHolds) {
  int swings = -1;
  Tween swing = Value(1, 0.1f).Loops(4, Loop::Yoyo).Pause();
  swing.OnUpdate([&, swing] { swings = swing.CompletedLoops(); });
  // The sequence plays the swing although it was paused on its own. Its easing bends the time of
  // everything inside: the curve leaves with slope 2 and arrives with slope 0, which gives 0.5 +
  // 0.125 * 2 = 0.75 at half time. That is 0.3 s of the swing's 0.4 s, or three loops.
  Sequence().Append(swing).Ease(Curve{{0, 0, 0, 2}, {1, 1, 0, 0}});
  Pass(0.2);
  EXPECT_EQ(swings, 3);  // 0.75 of the way at half time
  Pass(0.2);
  EXPECT_EQ(swings, 4);
}

TEST_F(TweenTest, CompletingASequencePlaysTheRest) {
  Tween sequence =
      Sequence().AppendInterval(5).AppendCallback(Note("call")).Append(Value(7, 3)).OnComplete(Note("end"));
  Frame(0.1);
  sequence.Complete();
  EXPECT_EQ(Told(), "call end ");
  EXPECT_EQ(value, 7);
}

TEST_F(TweenTest, TheOutermostDecidesWhichTimeCounts) {
  float inside = 0;
  Time::SetScale(0);
  Value(1, 0.1f);
  // The inner tween would follow game time, which stands still here, but the outermost sequence
  // decides for all it holds. The single tween above stays at 0.
  Sequence().Append(Animate(&stage, 0.f, 1.f, 0.1f, [&](float v) { inside = v; })).Unscaled();
  Frame(0.1);
  Time::SetScale(1);
  EXPECT_EQ(value, 0);
  EXPECT_EQ(inside, 1);
}

// The tween is taken by value, so that the coroutine keeps its own handle while it waits. The
// string is only pointed to and has to outlive the wait.
Task<> WaitFor(Tween tween, std::string* told) {
  co_await tween.Ended();
  *told += "ended ";
}

// The same wait in the form of a routine, which a component starts with StartRoutine.
struct Waiting : Component {
  bool done = false;
  Routine Wait(Tween tween) {
    co_await tween.Ended();
    done = true;
  }
};

TEST_F(TweenTest, CanBeAwaited) {
  Tween completed = Value(1, 0.1f), killed = Value(1, 9);
  WaitFor(completed, &told);
  WaitFor(killed, &told);
  EXPECT_EQ(Told(), "");
  Frame(0.1);
  EXPECT_EQ(Told(), "ended ");
  killed.Kill();
  Frame(0.1);
  EXPECT_EQ(Told(), "ended ");
  // Waiting for a tween that has ended, or for an empty handle, goes on at once without a frame.
  WaitFor(killed, &told);
  WaitFor(Tween(), &told);
  EXPECT_EQ(Told(), "ended ended ");

  auto& waiting = stage.Add<Waiting>();
  waiting.StartRoutine(waiting.Wait(Value(2, 0.1f)));
  Frame(0.1);
  EXPECT_TRUE(waiting.done);
}

TEST_F(TweenTest, JumpsPathsAndShakes) {
  SceneObject& coin = stage.Make("Coin");
  Jump(coin, {4, 0, 0}, 2, 2, 0.1f).Ease(Ease::Linear);
  // A quarter of the time is the middle of the first of two hops: x is 1 of 4, and y is at the
  // full height of 2.
  Frame(0.025);
  EXPECT_NEAR(coin.LocalPosition().x, 1, 1e-3);
  EXPECT_NEAR(coin.LocalPosition().y, 2, 1e-3);
  Frame(0.075);
  EXPECT_EQ(coin.LocalPosition(), Vector3(4, 0, 0));

  coin.SetLocalPosition({});
  MoveAlong(coin, {{1, 1, 0}, {2, 0, 5}}, 0.1f).Ease(Ease::Linear);
  float nearest = 9;
  for (int i = 0; i < 100; ++i) {
    Vector3 before = coin.LocalPosition();
    Frame(0.001);
    // The speed is even along the path and not from point to point: the second stretch is far
    // longer than the first, yet every frame covers about a hundredth of the whole, roughly 6.7
    // units.
    EXPECT_NEAR((coin.LocalPosition() - before).Length(), 0.067, 0.01);
    nearest = std::min(nearest, (coin.LocalPosition() - Vector3(1, 1, 0)).Length());
  }
  // The path goes through its middle point. With steps of about 0.067 the nearest place seen is at
  // most some 0.034 away.
  EXPECT_LT(nearest, 0.05);
  EXPECT_EQ(coin.LocalPosition(), Vector3(2, 0, 5));
}

// As when a locked piece is touched again and again.
TEST_F(TweenTest, WhateverShakesComesToRestInItsPlace) {
  SceneObject& piece = stage.Make("Piece");
  const Vector3 home{2, 0, 5}, strength{0.1f, 0.05f, 0};
  piece.SetLocalPosition(home);
  ShakePosition(piece, 0.2f, strength, {20, 0});
  Frame(0.03);
  EXPECT_GT((piece.LocalPosition() - home).Length(), 0.05);
  // The second shake starts while the first has the piece out of place. It must not take that
  // place for home, or the piece would wander a little with every touch.
  ShakePosition(piece, 0.2f, strength);
  Pass(0.3);
  EXPECT_EQ(piece.LocalPosition(), home);

  ShakePosition(piece, 0.2f, strength);
  Frame(0.03);
  // Killing a shake also takes its offset away, without another frame.
  KillTweens(piece);
  EXPECT_EQ(piece.LocalPosition(), home);

  // A shake only adds to the position, so a move may run beneath it, and the piece comes to rest
  // where the move ends.
  MoveLocal(piece, {}, 0.1f);
  ShakePosition(piece, 0.2f, strength);
  Pass(0.3);
  EXPECT_EQ(piece.LocalPosition(), Vector3());
}

TEST_F(TweenTest, WorldAndInterfaceFadeFillCountAndMove) {
  auto& renderer = stage.Add<PictureRenderer>();
  auto& group = stage.Add<Group>();
  auto& bar = stage.Add<Picture>();
  auto& label = stage.Add<Label>();
  Fade(renderer, 0, 0.1f);
  Fade(group, 0, 0.1f).Ease(Ease::Linear);
  Fill(bar, 0, 0.1f).Ease(Ease::Linear);
  Tint(bar, {0, 0, 0, 0}, 0.1f);
  Count(label, 100, 200, 0.1f).Ease(Ease::Linear);
  MoveAnchored(bar.Box(), {0, 40}, 0.1f).From({0, -40}).Ease(Ease::Linear);
  Resize(bar.Box(), {300, 50}, 0.1f);
  // Only the linear ones are checked half way. The others are checked at their ends, where easing
  // makes no difference.
  Frame(0.05);
  EXPECT_EQ(label.text, "150");
  EXPECT_NEAR(group.alpha, 0.5, 1e-3);
  EXPECT_NEAR(bar.fillAmount, 0.5, 1e-3);
  EXPECT_NEAR(bar.Box().AnchoredPosition().y, 0, 1e-3);
  Frame(0.05);
  EXPECT_EQ(renderer.color.a, 0);
  EXPECT_EQ(bar.color, Color(0, 0, 0, 0));
  EXPECT_EQ(bar.Box().Size(), Vector2(300, 50));
}

TEST(EaseTest, KnownShares) {
  struct Case {
    Ease ease;
    double quarter, half, threeQuarters;
  };
  // The Out forms mirror the In forms: OutBack at a quarter is 1 minus InBack at three quarters, 1
  // - 0.18259 = 0.81741. Back and Elastic may leave the range from 0 to 1 on the way.
  const Case cases[] = {
      {Ease::Linear, 0.25, 0.5, 0.75},
      {Ease::InSine, 0.07612, 0.29289, 0.61732},
      {Ease::OutQuad, 0.4375, 0.75, 0.9375},
      {Ease::InOutQuad, 0.125, 0.5, 0.875},
      {Ease::OutCubic, 0.578125, 0.875, 0.984375},
      {Ease::InQuart, 0.00390625, 0.0625, 0.31640625},
      {Ease::InOutQuint, 0.015625, 0.5, 0.984375},
      {Ease::OutExpo, 0.823223, 0.96875, 0.994476},
      {Ease::InCirc, 0.0317542, 0.133975, 0.338562},
      {Ease::InBack, -0.0641366, -0.0876975, 0.182590},
      {Ease::OutBack, 0.817410, 1.0876975, 1.0641366},
      {Ease::InOutBack, -0.0996818, 0.5, 1.0996818},
      {Ease::OutElastic, 0.911612, 1.015625, 1.005524},
      {Ease::OutBounce, 0.472656, 0.765625, 0.972656},
      {Ease::InBounce, 0.027344, 0.234375, 0.527344},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(static_cast<int>(c.ease));
    Easing easing(c.ease);
    // Both ends are compared exactly, since a tween has to land on its end value and not just near
    // it.
    EXPECT_EQ(easing.At(0), 0);
    EXPECT_NEAR(easing.At(0.25), c.quarter, 1e-4);
    EXPECT_NEAR(easing.At(0.5), c.half, 1e-4);
    EXPECT_NEAR(easing.At(0.75), c.threeQuarters, 1e-4);
    EXPECT_EQ(easing.At(1), 1);
  }
}

TEST(CurveTest, GoesThroughItsKeysWithTheirTangents) {
  Curve straight{{0, 0, 1, 1}, {2, 2, 1, 1}};
  EXPECT_NEAR(straight.At(0.5f), 0.5, 1e-6);
  // Easing stretches its share over the time of the curve: half of 2 s is time 1, where the value
  // is 1. The values themselves are not scaled to end at 1.
  EXPECT_NEAR(Easing(straight).At(0.5), 1, 1e-6);
  // The keys may come in any order. With flat tangents the value at 0.25 is 3 * 0.0625 - 2 *
  // 0.015625 = 0.15625, and outside the keys the nearest one holds.
  Curve soft{{1, 1}, {0, 0}};
  EXPECT_NEAR(soft.At(0.25f), 0.15625, 1e-6);
  EXPECT_EQ(soft.At(-1), 0);
  EXPECT_EQ(soft.At(5), 1);
  constexpr float jump = std::numeric_limits<float>::infinity();
  // An infinite tangent makes a step: the value stays at 3 until the next key.
  EXPECT_EQ((Curve{{0, 3, 0, jump}, {1, 4}}).At(0.9f), 3);
  EXPECT_NEAR(Curve::Smooth({{0, 0}, {1, 1}, {2, 2}}).At(1.3f), 1.3, 1e-6);
}

}  // namespace
}  // namespace Engine
