/*
 * A component that turns engine callbacks into core bus messages; focus, pause and quit are
 * forwarded directly, orientation is polled.
 */
#pragma once

#include "core/bus/GlobalEvents.h"
#include "core/bus/MediatorLocator.h"
#include "engine/objects/Component.h"

namespace QuillonCore::GlobalEvents {

// Passes what happens to the application on to the core bus.
class MonoEventsTracker final : public Engine::Component {
 public:
  void OnCreate() override;
  void Update() override;
  void OnApplicationFocus(bool focus) override { _mediator->Raise(OnApplicationFocusChanged{focus}); }
  void OnApplicationPause(bool paused) override { _mediator->Raise(OnApplicationPauseChanged{paused}); }
  // The qualifier picks the message type; the bare name would mean this method.
  void OnApplicationQuit() override { _mediator->Raise(GlobalEvents::OnApplicationQuit{}); }

 private:
  // Set in OnCreate, which must run before any other callback.
  Engine::Ref<Mediator<ICoreEvent>> _mediator;
  ScreenOrientation _currentOrientation = ScreenOrientation::Portrait;
};

}  // namespace QuillonCore::GlobalEvents
