/*
 * Tests coroutines on a Stage whose frames and clock the test moves itself. Routines belong to a
 * component and end with its object, while tasks carry a result or an error and go on without it.
 * Most cases start one, advance some frames or seconds and then look at a recorded story, a status
 * or the log. The last ones bring in real threads, for workers and for cancelling while others
 * register.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

#include "engine/flow/Task.h"
#include "engine/flow/Waits.h"
#include "engine/flow/Workers.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace {

// Writes down what its coroutines do, so that the tests can compare the order of the steps.
struct Actor : Component {
  std::vector<std::string> story;
  RoutineHandle own;

  Routine Walk(int steps) {
    // Runs when the coroutine ends in whatever way, by reaching its last line or by being stopped
    // at a wait.
    Finally cleanUp([this] { story.push_back("end"); });
    for (int i = 0; i < steps; ++i) {
      story.push_back("step");
      co_await NextFrame();
    }
  }
  Routine Outer() {
    story.push_back("outer");
    co_await Walk(1);
    story.push_back("back");
  }
  Routine StopsItself() {
    // Gives StartRoutine time to return, so that `own` is set before it is used.
    co_await NextFrame();
    // Stopping from within doesn't cut the routine off here: it runs on to its next wait and ends
    // there, hence "still here" but not "never".
    own.Stop();
    story.push_back("still here");
    co_await NextFrame();
    story.push_back("never");
  }
  Routine Fails() {
    co_await NextFrame();
    throw Error("lost the way");
  }
  Task<int> Add(int a, int b, double seconds) {
    // With 0 seconds there is no wait, and the task is done before its caller gets it.
    if (seconds > 0) {
      co_await RealSeconds(seconds);
    }
    story.push_back("added");
    co_return a + b;
  }
  Task<int> Twice() {
    const int first = co_await Add(1, 2, 0);
    const int second = co_await Add(first, 3, 0.1);
    co_return second;
  }
  Routine WaitsFor(Task<int> task) { story.push_back(std::to_string(co_await task)); }
};

Task<void> FailAfter(double seconds) {
  co_await RealSeconds(seconds);
  throw Error("too late");
}

Task<void> WaitWith(CancellationToken token) {
  co_await RealSeconds(100, token);
}

Task<void> WaitForTrouble() {
  // The condition counts its own looks: false twice, an error on the third.
  co_await Until([count = 0]() mutable {
    if (++count == 3) {
      throw Error("bad condition");
    }
    return false;
  });
}

}  // namespace

TEST(Routines, RunUpToTheirFirstWaitAtOnce) {
  Stage stage;
  Actor& actor = stage.Add<Actor>();
  RoutineHandle outer = actor.StartRoutine(actor.Outer());
  EXPECT_THAT(actor.story, ElementsAre("outer", "step"));
  stage.Frame();
  // One frame finishes the inner routine, runs its clean-up and carries on with the outer one, in
  // this order.
  EXPECT_THAT(actor.story, ElementsAre("outer", "step", "end", "back"));
  EXPECT_FALSE(outer.IsRunning());
}

TEST(Routines, StopWithTheirObjectAndCleanUp) {
  Stage stage;
  Actor& actor = stage.Add<Actor>();
  actor.StartRoutine(actor.Walk(100));
  stage.Frame();
  // The clean-up runs inside this call, not in the next frame. An object that is switched off
  // accepts no new routines either.
  actor.Object().SetActive(false);
  EXPECT_EQ(actor.story.back(), "end");
  const auto count = actor.story.size();
  stage.Frames(3);
  EXPECT_EQ(actor.story.size(), count);
  EXPECT_THROW(actor.StartRoutine(actor.Walk(1)), InvalidOperationError);
}

TEST(Routines, MayStopThemselvesAndFail) {
  Stage stage;
  Actor& actor = stage.Add<Actor>();
  actor.own = actor.StartRoutine(actor.StopsItself());
  actor.StartRoutine(actor.Fails());
  stage.Frames(4);
  EXPECT_THAT(actor.story, ElementsAre("still here"));
  EXPECT_TRUE(stage.Logged("lost the way"));
}

TEST(Routines, AConditionMayEndItsOwnRoutine) {
  Stage stage;
  struct Door : Component {
    bool open = false;
    std::string sign = "a text that is long enough to live outside its string";
    Routine WaitForKey() {
      // The second look switches off the door's object and so ends the routine that owns this very
      // condition. The condition must stay alive until it returns, and reading its own copy of
      // `sign` afterwards puts that to the test.
      co_await Until([this, sign = sign, looks = 0]() mutable {
        if (++looks == 2) {
          Object().SetActive(false);
        }
        return sign.empty();
      });
      open = true;
    }
  };
  Door& door = stage.Add<Door>();
  const RoutineHandle waiting = door.StartRoutine(door.WaitForKey());
  stage.Frames(3);
  EXPECT_FALSE(waiting.IsRunning());
  EXPECT_FALSE(door.open);
}

TEST(Routines, AFailingCleanUpIsLogged) {
  Stage stage;
  struct Guest : Component {
    Ref<SceneObject> screen;
    Routine Visit() {
      // `screen` is never set, so the clean-up itself fails, in the middle of SetActive(false).
      // The error has to end in the log and not reach the caller.
      Finally unlock([this] { screen->SetActive(true); });
      co_await Seconds(100);
    }
  };
  Guest& guest = stage.Add<Guest>();
  guest.StartRoutine(guest.Visit());
  guest.Object().SetActive(false);
  EXPECT_TRUE(stage.Logged("Object reference not set"));
}

TEST(Routines, GameTimeStandsStillWhilePaused) {
  Stage stage;
  struct Sleeper : Component {
    bool game = false, real = false;
    Routine Game() { co_await Seconds(0.5), game = true; }
    Routine Real() { co_await RealSeconds(0.5), real = true; }
  };
  Sleeper& sleeper = stage.Add<Sleeper>();
  sleeper.StartRoutine(sleeper.Game());
  sleeper.StartRoutine(sleeper.Real());
  // With a scale of 0, one second passes for Real and none for Game. Afterwards Game still needs
  // its full 0.5: 0.45 is too little, 0.55 enough.
  Time::SetScale(0);
  stage.Play(1);
  EXPECT_TRUE(sleeper.real);
  EXPECT_FALSE(sleeper.game);
  Time::SetScale(1);
  stage.Play(0.45);
  EXPECT_FALSE(sleeper.game);
  stage.Play(0.1);
  EXPECT_TRUE(sleeper.game);
}

TEST(Tasks, AWaitForSomebodyOutsideEnds) {
  Stage stage;
  bool answered = false;
  // Gives true as soon as the condition holds and false when the second is over. The answer comes
  // after 0.8 seconds, in time for `late`; at 1.1 `silent` has run out.
  const Task<bool> silent = Within(1, [] { return false; });
  const Task<bool> late = Within(1, [&answered] { return answered; });
  stage.Play(0.8);
  answered = true;
  EXPECT_FALSE(silent.Done());
  stage.Play(0.3);
  EXPECT_TRUE(late.Result());
  EXPECT_FALSE(silent.Result());
}

TEST(Tasks, AwaitingWhatIsDoneGoesOnAtOnce) {
  Stage stage;
  Actor& actor = stage.Add<Actor>();
  Task<int> task = actor.Twice();
  // The first Add has no wait, so it is done before any frame. The second adds 3 to its result of
  // 3, and WaitsFor writes down the 6.
  EXPECT_THAT(actor.story, ElementsAre("added"));
  actor.StartRoutine(actor.WaitsFor(task));
  stage.Play(0.2);
  EXPECT_EQ(task.Result(), 6);
  EXPECT_THAT(actor.story, ElementsAre("added", "added", "6"));
}

TEST(Tasks, OutliveTheirObjectWithoutHarm) {
  Stage stage;
  Actor& actor = stage.Add<Actor>();
  // A task isn't stopped with the object on which it was called, unlike a routine.
  Task<int> task = actor.Add(2, 2, 0.1);
  DestroyNow(&actor.Object());
  stage.Play(0.2);
  EXPECT_EQ(task.Result(), 4);
}

TEST(Tasks, FailuresAreNeverLost) {
  Stage stage;
  FailAfter(0.1);  // nobody looks
  std::string told;
  // Whoever takes the error here keeps it out of the log, so this one isn't in the count below.
  FailAfter(0.1).Detach([&](std::exception_ptr error) { told = TextOf(error); });
  // All waits for its slowest member even though another failed at 0.05, and only then passes on
  // the error. First gives the index of whichever ends first, even by failing: 1, after 0.02
  // seconds.
  Task<void> all = All({FailAfter(0.05), FailAfter(0.2)});
  Task<std::size_t> first = First({FailAfter(5), FailAfter(0.02)});
  stage.Play(0.15);
  EXPECT_EQ(told, "too late");
  EXPECT_EQ(stage.CountLogged("too late"), 2);  // that one, and the first of `first`
  EXPECT_TRUE(stage.Logged("too late"));
  EXPECT_FALSE(all.Done());
  stage.Play(0.1);
  EXPECT_THROW(all.Result(), Error);
  EXPECT_EQ(first.Result(), 1u);
  Task<void> trouble = WaitForTrouble();
  stage.Frames(4);
  EXPECT_THROW(trouble.Result(), Error);
}

TEST(Tasks, EndWithTheirToken) {
  Stage stage;
  CancellationSource source;
  Actor& actor = stage.Add<Actor>();
  // Either of the two tokens ends the wait. `source` is never cancelled here, so it is the
  // destroyed object that does it.
  Task<void> linked = WaitWith(CancellationSource::Linked({source.Token(), actor.DestroyToken()}).Token());
  stage.Frame();
  EXPECT_EQ(linked.Status(), TaskStatus::Running);
  DestroyNow(&actor.Object());
  stage.Frame();
  // The linked source itself is gone by now: its token still lives in the waiting task.
  EXPECT_EQ(linked.Status(), TaskStatus::Cancelled);
}

TEST(Tasks, WorkersAnswerOnTheMainThread) {
  Stage stage;
  struct Reader : Component {
    std::thread::id resumed;
    int value = 0;
    Task<void> Read() {
      // The function runs on a worker, but the lines after the wait must run on the thread that
      // drives the frames, where components may be touched.
      value = co_await Workers::Start([] {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        return 42;
      });
      resumed = std::this_thread::get_id();
    }
  };
  Reader& reader = stage.Add<Reader>();
  Task<void> reading = reader.Read();
  stage.WaitFor([&] { return reading.Done(); });
  EXPECT_EQ(reader.value, 42);
  EXPECT_EQ(reader.resumed, std::this_thread::get_id());
}

// Cancel races with 20 registrations, 200 times over. A callback registered before it is told by
// Cancel, one that comes too late must be told on registering, and none may be missed or told
// twice.
TEST(Cancellation, TellsEverybodyExactlyOnce) {
  Stage stage;
  for (int i = 0; i < 200; ++i) {
    CancellationSource source;
    std::atomic<int> told = 0;
    std::atomic<bool> ready = false;
    std::thread listener([&, token = source.Token()] {
      ready = true;
      for (int k = 0; k < 20; ++k) {
        token.Register([&] { ++told; });
      }
    });
    // Waits until the listener is running, so that the two really overlap.
    while (!ready) {
    }
    source.Cancel();
    // The count is final only after this, and the listener uses variables of this round.
    listener.join();
    ASSERT_EQ(told, 20);
  }
}
