#include "presentation/common/DraggableButton.h"

#include <algorithm>

#include "engine/draw/Screen.h"

namespace Presentation {

void DraggableButton::SetOnClick(Engine::Callback<> action) {
  _onClick = std::move(action);
  button->onClick.AddOnce(this, &DraggableButton::Click);
}

void DraggableButton::Click() {
  if (!IsDragged()) {
    _onClick();
  }
}

Engine::Vector3 DraggableButton::RestrictPositionToScreen(Engine::Vector3 position) const {
  // The lower end holds when the button is larger than the screen.
  auto inside = [](float at, float size, float room) {
    return std::max(std::min(at, room - size / 2), size / 2);
  };
  const Engine::Rect own = Need<Engine::Rectangle>().WorldBounds();
  const Engine::Vector2 screen = Engine::Screen::Size();
  return {inside(position.x, own.width, screen.x), inside(position.y, own.height, screen.y), position.z};
}

void DraggableButton::OnStart() {
  Engine::Screen::Resized().Add(this, &DraggableButton::StayOnScreen);
  StayOnScreen();
}

// Its canvas takes a new size over only at the end of the frame.
void DraggableButton::StayOnScreen() {
  if (Engine::Canvas* canvas = Engine::Canvas::RootOf(Object())) canvas->Fit();
  Object().SetPosition(RestrictPositionToScreen(Object().Position()));
}

}  // namespace Presentation
