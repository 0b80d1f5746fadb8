/*
 * Compares the device orientation once a frame and raises a message on a change; the orientation
 * at creation raises none.
 */
#include "core/bus/MonoEventsTracker.h"

namespace QuillonCore::GlobalEvents {

void MonoEventsTracker::OnCreate() {
  _currentOrientation = Engine::Device::CurrentOrientation();
  _mediator = MediatorLocator::ResolveOrRegister<ICoreEvent>(false);
}

void MonoEventsTracker::Update() {
  const ScreenOrientation orientation = Engine::Device::CurrentOrientation();
  if (orientation == _currentOrientation) {
    return;
  }
  // Stored before raising, so a throwing handler does not cause a repeat next frame.
  _currentOrientation = orientation;
  _mediator->Raise(OnOrientationChanged{orientation});
}

}  // namespace QuillonCore::GlobalEvents
