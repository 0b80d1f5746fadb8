/*
 * Runs the layout for a moment and switches it off again; each refresh starts this anew.
 */
#include "presentation/modals/LazyDisableLayoutGroup.h"

#include "engine/flow/Waits.h"

namespace Modals {

void LazyDisableLayoutGroup::OnStart() {
  RefreshLayout();
}
void LazyDisableLayoutGroup::OnEnable() {
  RefreshLayout();
}

void LazyDisableLayoutGroup::RefreshLayout() {
  // A run left over from before would switch the layout off in the midst of the new one.
  StopRoutine(_running);
  _running = StartRoutine(LayOutOnce());
}

Engine::Routine LazyDisableLayoutGroup::LayOutOnce() {
  ReferenceComponent()->SetEnabled(true);
  co_await Engine::NextFrame();
  Engine::RebuildLayoutNow(ReferenceComponent()->Box());
  co_await Engine::EndOfFrame();
  ReferenceComponent()->SetEnabled(false);
}

}  // namespace Modals
