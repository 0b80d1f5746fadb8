/*
 * Checks how work moves between worker threads, the main thread and the phases of a frame. Calls
 * from ThreadManager and EngineThreadDispatcher are queued and run as the Stage plays frames, so a
 * test controls when they happen by calling Frame, Play or WaitFor. The Threads fixture collects
 * numbers in ran, whose order tells which callbacks ran and when. Further tests cover loop
 * callbacks, saving of preferences and time-outs.
 */
#include <gmock/gmock.h>

#include <future>
#include <thread>

#include "core/corelib/EngineThreadDispatcher.h"
#include "core/corelib/NoSynchronizationContextScope.h"
#include "core/corelib/TimeOut.h"
#include "core/threading/PlayerLoopCallbacks.h"
#include "core/threading/PlayerLoopUtils.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "core/threading/ThreadManager.h"
#include "core/utilities/TaskExtensions.h"
#include "core/utilities/Yielders.h"
#include "engine/flow/Workers.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace QuillonCore;
using Corvanto::Core::EngineThreadDispatcher;
using Engine::CancellationSource;
using testing::ElementsAre;
using Utilities::Extensions::ActionExtensions;
using Utilities::Extensions::TaskExtensions;

// The stage is declared first so that it exists before the manager is fetched. Starting is left to
// the tests, because several check what happens before or between the two steps.
class Threads : public testing::Test {
 protected:
  Stage stage;
  InternalThreadManager& manager = ThreadManager::Instance();
  std::vector<int> ran;

  void Start() {
    ThreadManager::InitializeAfterAssembliesLoaded();
    ThreadManager::InitializeAfterSceneLoad();
  }
  void Queue(int from, int to) {
    for (int i = from; i <= to; ++i) {
      // Takes i by value, as the call may run long after the loop has ended.
      ThreadManager::RunOnMainThread([this, i] { ran.push_back(i); });
    }
  }
};

TEST_F(Threads, FiveHandedOverCallsRunAFrame) {
  EXPECT_THROW(ThreadManager::RunOnMainThread(Engine::Callback<>()), Engine::InvalidOperationError);
  Start();
  // Joining first makes sure that all twelve calls are queued before a frame runs. They then go in
  // portions of 5, 5 and 2.
  std::thread([&] { Queue(1, 12); }).join();
  EXPECT_TRUE(ran.empty());
  stage.Frame();
  EXPECT_THAT(ran, ElementsAre(1, 2, 3, 4, 5));
  stage.Frames(2);
  EXPECT_EQ(ran.size(), 12u);
}

TEST_F(Threads, AtOnceOnlyBeforeTheFirstScene) {
  ThreadManager::InitializeAfterAssembliesLoaded();
  // Between the two start-up steps a call from the main thread runs on the spot; after the second
  // it waits for a frame, even from the main thread.
  Queue(1, 1);
  EXPECT_THAT(ran, ElementsAre(1));
  ThreadManager::InitializeAfterSceneLoad();
  Queue(2, 2);
  EXPECT_THAT(ran, ElementsAre(1));
  stage.Frame();
  EXPECT_THAT(ran, ElementsAre(1, 2));
}

TEST_F(Threads, AFailingSubscriberStopsNobody) {
  Start();
  Engine::CallbackList<> list;
  list.Add([&] { ran.push_back(1); });
  list.Add([] { throw Engine::InvalidOperationError("second"); });
  list.Add([&] { ran.push_back(3); });
  // The list is handed over as one call. The error of its second subscriber is logged, and both
  // the third subscriber and the next queued call still run.
  ThreadManager::RunOnMainThread(list);
  Queue(4, 4);
  stage.Frame();
  EXPECT_THAT(ran, ElementsAre(1, 3, 4));
  EXPECT_TRUE(stage.Logged("second"));

  // Here the handler gets the error, and what the handler throws does reach the caller.
  EXPECT_THROW(
      ActionExtensions::SafeInvokeOr([](std::exception_ptr error) { std::rethrow_exception(error); }, list),
      Engine::InvalidOperationError);
}

// Endless, so it ends only by being stopped. The pointer is a parameter because parameters are
// copied into the coroutine's frame and last as long as it does.
Engine::Routine Count(std::vector<int>* ran) {
  for (int i = 1;; ++i) {
    ran->push_back(i);
    co_await Utilities::Yielders::EndOfFrame();
  }
}

TEST_F(Threads, RoutinesAreHandedOverAndStopped) {
  ThreadManager::InitializeAfterAssembliesLoaded();
  auto routine = manager.RunOnMainThread(Count(&ran));  // waits for its home
  EXPECT_TRUE(ran.empty());
  ThreadManager::InitializeAfterSceneLoad();
  stage.Frame();
  // One frame gives two numbers: the routine starts and adds 1, waits for the end of that same
  // frame and then adds 2.
  EXPECT_THAT(ran, ElementsAre(1, 2));
  manager.StopRunningOnMainThread(routine);
  stage.Frames(3);
  EXPECT_THAT(ran, ElementsAre(1, 2));
}

TEST_F(Threads, BackgroundWorkEndsWellAndIsCancelledBeforeItsStart) {
  // Before the start-up steps background work is refused at once rather than queued.
  EXPECT_THROW(manager.RunOnParallelThread([](CancellationSource) {}), Engine::InvalidOperationError);
  Start();
  bool onMain = true;
  auto work =
      manager.RunOnParallelThread([&](CancellationSource) { onMain = Engine::Workers::OnMainThread(); });
  ASSERT_TRUE(stage.WaitFor([&] { return work.Done(); }));
  EXPECT_FALSE(onMain);

  auto failing = manager.RunOnParallelThread<int>([](CancellationSource) -> Engine::Task<int> {
    return Engine::Task<int>::FromError(std::make_exception_ptr(Engine::IoError("disk full")));
  });
  ASSERT_TRUE(stage.WaitFor([&] { return failing.Done(); }));
  // The failure goes to the log and the result is the default, so a caller can't tell it from a
  // real 0 by the result alone.
  EXPECT_EQ(failing.Result(), 0);
  EXPECT_TRUE(stage.Logged("disk full"));

  CancellationSource cancelled;
  cancelled.Cancel();
  // The token is cancelled before the work is handed over, so the body must not run at all, and
  // ran stays empty.
  auto never = manager.RunOnParallelThread([&](CancellationSource) { ran.push_back(1); }, cancelled.Token());
  ASSERT_TRUE(stage.WaitFor([&] { return never.Done(); }));
  EXPECT_EQ(never.Status(), Engine::TaskStatus::Cancelled);
  EXPECT_TRUE(ran.empty());
}

Engine::Task<std::thread::id> ThreadAfter(Engine::Task<void> work) {
  co_await work;
  co_return std::this_thread::get_id();
}

TEST_F(Threads, OnlyTasksWithoutAContextGoOnWhereTheirWorkEnded) {
  std::promise<void> gate;
  // The gate keeps the work unfinished until all three tasks wait for it. Had it ended sooner,
  // they could run straight on without a switch of threads. The future is shared so that the
  // callable can be copied.
  auto work = Engine::Workers::Start([open = gate.get_future().share()] { open.wait(); });
  const auto before = ThreadAfter(work);
  // What counts is the context at the moment of waiting, so only the task begun inside the scope
  // goes on off the main thread. The scope is closed before the gate opens, which shows that its
  // end doesn't change a wait already begun.
  auto scope = Corvanto::Core::NoSynchronizationContextScope::Enter();
  const auto within = ThreadAfter(work);
  scope.Dispose();
  const auto after = ThreadAfter(work);
  gate.set_value();
  ASSERT_TRUE(stage.WaitFor([&] { return before.Done() && within.Done() && after.Done(); }));
  EXPECT_EQ(before.Result(), std::this_thread::get_id());
  EXPECT_NE(within.Result(), std::this_thread::get_id());
  EXPECT_EQ(after.Result(), std::this_thread::get_id());
}

TEST_F(Threads, ForgottenTasksReportTheirFailure) {
  Engine::TaskSource<int> source, cancelled;
  std::vector<std::string> errors;
  auto note = [&](std::exception_ptr error) { errors.push_back(Engine::TextOf(error)); };
  TaskExtensions::FireAndForget(source.Get(), note);
  TaskExtensions::FireAndForget(cancelled.Get(), note);
  // An empty task is passed over silently, which is why only two errors are expected below.
  TaskExtensions::FireAndForget(Engine::Task<int>(), note);
  // A task still under way doesn't count as a success.
  EXPECT_FALSE(TaskExtensions::IsStatusSuccess(source.Get()));
  source.Fail(std::make_exception_ptr(Engine::IoError("offline")));
  cancelled.Cancel();
  stage.Frame();
  EXPECT_THAT(errors, ElementsAre("offline", "A task was canceled."));
}

TEST_F(Threads, TheDispatcherLetsWorkersWaitForTheMainThread) {
  EngineThreadDispatcher::Initialize();
  // With true, a call made on the main thread runs at once; with false it is queued even there.
  EngineThreadDispatcher::Invoke([&] { ran.push_back(1); }, true);
  EngineThreadDispatcher::Invoke([&] { ran.push_back(2); }, false);
  EXPECT_THAT(ran, ElementsAre(1));
  std::atomic<bool> woken = false;
  std::thread worker([&] {
    EngineThreadDispatcher::InvokeAndWait([&] { ran.push_back(3); });
    woken = true;
  });
  // Wait before joining: the worker is blocked until the main thread runs its call, so joining
  // straight away would leave each waiting for the other. Call 2 was queued earlier and therefore
  // runs before 3.
  stage.WaitFor([&] { return woken.load(); });
  worker.join();
  EXPECT_THAT(ran, ElementsAre(1, 2, 3));
}

TEST_F(Threads, AWaitingWorkerIsReleasedWhenTheDispatcherGoes) {
  EngineThreadDispatcher::Initialize();
  std::atomic<bool> cancelled = false;
  std::thread worker([&] {
    try {
      EngineThreadDispatcher::InvokeAndWait([] {});
    } catch (const Engine::CancelledError&) {
      cancelled = true;
    }
  });
  auto& waiting = Engine::Scenes::Find<Corvanto::Core::EngineThreadDispatcherRuntime>()->actions;
  // Waits for the worker's call to be queued, without playing a frame, since that could run the
  // call and end the wait normally. The flag stops the loop if the worker has already been
  // released.
  while (waiting.IsEmpty() && !cancelled)
    std::this_thread::yield();
  // Takes the dispatcher away with the call still queued; the blocked worker must wake with
  // CancelledError, or the join would never return.
  Engine::DestroyNow(Engine::Scenes::FindObject("Singletons"));
  worker.join();
  EXPECT_TRUE(cancelled);
}

// Marks when components run between the loop callbacks. Set ran before the next frame, as both
// methods use it unchecked.
struct PhaseProbe final : Engine::Component {
  std::vector<int>* ran = nullptr;
  void Update() override { ran->push_back(2); }
  void LateUpdate() override { ran->push_back(3); }
};

TEST_F(Threads, LoopCallbacksFrameTheComponents) {
  auto& loop = PlayerLoop::PlayerLoopCallbacks::Instance();
  auto first = Engine::Callback<>([&] { ran.push_back(1); });
  loop.Update.Add(first);
  // Adding the same callback again has no effect: 1 appears once below.
  loop.Update.Add(first);
  loop.LateUpdate.Add([&] { ran.push_back(4); });
  stage.Add<PhaseProbe>().ran = &ran;
  stage.Frame();
  EXPECT_THAT(ran, ElementsAre(1, 2, 3, 4));
}

TEST_F(Threads, AFailingLoopCallbackIsRemovedForGood) {
  auto& loop = PlayerLoop::PlayerLoopCallbacks::Instance();
  loop.Update.Add([&] { ran.push_back(1); });
  loop.Update.Add([] { throw Engine::InvalidOperationError("bad step"); });
  loop.Update.Add([&] { ran.push_back(3); });
  // The second frame shows that the neighbours of the removed callback keep their places and go on
  // running.
  stage.Frames(2);
  EXPECT_THAT(ran, ElementsAre(1, 3, 1, 3));
  EXPECT_TRUE(stage.Logged("bad step"));
}

TEST(Preferences, AreSavedAgainAfterAFailure) {
  const TemporaryFolder folder;
  // A plain file stands where the data folder should be, so saving fails until it is deleted.
  folder.Write("saver_test", "in the way");
  Stage stage({.dataFolder = folder.Path() + "/saver_test"});
  Engine::Preferences::SetInt("coins", 5);
  stage.WaitFor([&] { return stage.Logged("saver_test"); });
  stage.Play(0.5);
  // Half a second later there is still a single entry, so a failed save isn't tried again in every
  // frame.
  EXPECT_EQ(stage.CountLogged("saver_test"), 1);
  Engine::Files::Delete(folder.Path() + "/saver_test");
  PlayerPrefs::PlayerPrefsSaver::Save();  // whoever asks needn't wait for the next try
  stage.Frame();
  const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
  // No frames are played here, so the file has to come from work already under way. The limit of
  // 20 seconds of real time keeps a failure from hanging the run.
  while (!Engine::Files::Exists(Engine::Preferences::FilePath())) {
    ASSERT_LT(std::chrono::steady_clock::now(), end);
  }
}

TEST(PlayerLoop, SystemsAreInsertedAndRemovedByPhase) {
  using PlayerLoop::PlayerLoopUtils;
  struct Physics {};
  struct Mine {};
  // Physics sits two levels below the root, so finding it takes a search through the nested nodes.
  Engine::LoopNode loop{typeid(void), {{typeid(int), {{typeid(Physics)}}}}};
  const Engine::LoopNode node{typeid(Mine), {}, [] {}};
  // A phase that isn't in the tree gives false, whereas a bad position in a known phase throws:
  // Physics has no children yet, so only 0 is valid.
  EXPECT_FALSE(PlayerLoopUtils::InsertSystem<Mine>(loop, node, 0));
  EXPECT_THROW(PlayerLoopUtils::InsertSystem<Physics>(loop, node, 1), Engine::OutOfRangeError);
  EXPECT_TRUE(PlayerLoopUtils::InsertSystem<Physics>(loop, node, 0));
  ASSERT_EQ(loop.children[0].children[0].children.size(), 1u);
  PlayerLoopUtils::RemoveSystem(loop, node);
  EXPECT_TRUE(loop.children[0].children[0].children.empty());
}

struct Alarm final : Corvanto::Core::TimeOutListener {
  std::vector<std::string> rung;
  void OnTimeOut(const std::string& id) override { rung.push_back(id); }
};

TEST_F(Threads, ATimeOutReportsOnceInGameTime) {
  Alarm alarm;
  Corvanto::Core::TimeOut timeOut("login");
  timeOut.SetTimeOutListener(&alarm);
  timeOut.SetTimeOutSeconds(1);
  // Needs a component first; without one the start is refused.
  EXPECT_THROW(timeOut.StartTimeOut(), Engine::NullReferenceError);
  timeOut.SetComponent(&stage.Add<PhaseProbe>());
  // Must be set before the first Play, since the probe's Update writes through this pointer.
  stage.Find<PhaseProbe>().ran = &ran;
  timeOut.StartTimeOut();
  stage.Play(0.7);
  // Starting again begins the count anew: 1.4 seconds have passed after the next Play, but only
  // 0.7 since this start, so the limit of 1 isn't reached.
  timeOut.StartTimeOut();
  stage.Play(0.7);
  EXPECT_TRUE(alarm.rung.empty());
  // At scale 0 game time stands still, so two more seconds of play add nothing to the 0.7. Back at
  // scale 1 the remaining 0.3 run out.
  Engine::Time::SetScale(0);
  stage.Play(2);
  EXPECT_TRUE(alarm.rung.empty());
  Engine::Time::SetScale(1);
  stage.Play(2);
  EXPECT_THAT(alarm.rung, ElementsAre("login"));
  timeOut.StartTimeOut();
  // Stopped before its second is up, so the number of reports stays at 1.
  timeOut.StopTimeOut();
  stage.Play(2);
  EXPECT_EQ(alarm.rung.size(), 1u);
}

}  // namespace
