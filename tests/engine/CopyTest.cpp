/*
 * Checks that a copied component takes over no running routine, cancellation or callback from its
 * original.
 */
#include <gtest/gtest.h>

#include "engine/flow/Waits.h"
#include "support/Stage.h"

namespace {

struct BusyOriginal final : Engine::Component {
  Engine::RoutineHandle routine;
  Engine::CancellationSource work;
  Engine::Callback<> done;

  Engine::Routine Wait() { co_await Engine::Seconds(10); }
};

TEST(Copies, HaveNoPartInWhatTheOriginalIsDoing) {
  Stage stage;
  auto& original = stage.Add<BusyOriginal>();
  original.routine = original.StartRoutine(original.Wait());
  original.done = [] {};

  auto& copy = Engine::Copy(original.Object()).Need<BusyOriginal>();
  // Acts through the copy on purpose: if it shared its handles with the original, the original's
  // routine would stop and its work be cancelled here.
  copy.routine.Stop();
  copy.work.Cancel();
  EXPECT_TRUE(original.routine.IsRunning());
  EXPECT_FALSE(original.work.IsCancelled());
  EXPECT_FALSE(copy.done);
}

}  // namespace
