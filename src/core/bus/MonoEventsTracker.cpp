#include "core/bus/MonoEventsTracker.h"

#include "engine/draw/Screen.h"

namespace QuillonCore::GlobalEvents {

namespace {

ScreenOrientation OrientationNow() {
  const Engine::Vector2 size = Engine::Screen::Size();
  return size.x > size.y ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait;
}

}  // namespace

void MonoEventsTracker::OnCreate() {
  _currentOrientation = OrientationNow();
  _mediator = MediatorLocator::ResolveOrRegister<ICoreEvent>(false);
}

void MonoEventsTracker::Update() {
  const ScreenOrientation orientation = OrientationNow();
  if (orientation == _currentOrientation) {
    return;
  }
  _currentOrientation = orientation;
  _mediator->Raise(OnOrientationChanged{orientation});
}

}  // namespace QuillonCore::GlobalEvents
