#include "presentation/common/DraggableElement.h"

#include "framework/Debug.h"

namespace Presentation {

void DraggableElement::OnCreate() {
  if (!AutoSetup) {
    return;
  }
  if (Engine::Canvas* canvas = Engine::Canvas::Of(Object())) {
    Setup(*canvas);
  } else {
    Quillon::Debug::Log("Failed to Automatically Setup Draggable Element " + Name());
  }
}

void DraggableElement::Setup(Engine::Canvas& canvas) {
  _canvas = canvas;
}

void DraggableElement::OnBeginDrag(const Engine::PointerEvent&) {
  _isDragged = true;
}

// On a screen canvas a point of the screen is the point of the world.
void DraggableElement::OnDrag(const Engine::PointerEvent& event) {
  if (_canvas) {
    const Engine::Vector3 place = RestrictPositionToScreen(event.position);
    Object().SetPosition({place.x, place.y, 0});
  }
}

void DraggableElement::OnEndDrag(const Engine::PointerEvent&) {
  _isDragged = false;
}

}  // namespace Presentation
