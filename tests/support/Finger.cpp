#include "support/Finger.h"

#include "engine/draw/Camera.h"
#include "engine/input/Pointer.h"

using namespace Engine;

void Finger::Press(Vector2 point) {
  Pointer::InjectPress(point);
  _stage.Frame();
}

void Finger::Move(Vector2 point) {
  Pointer::InjectMove(point);
  _stage.Frame();
}

void Finger::Release() {
  Pointer::InjectRelease(Pointer::Position());
  _stage.Frame();
}

void Finger::Tap(Vector2 point) {
  Press(point);
  Release();
}

void Finger::Tap(const Component& widget) {
  Tap(MiddleOf(widget));
}

void Finger::Tap(std::string_view object) {
  const SceneObject& target = _stage.Find(object);
  if (const auto* widget = target.Get<Rectangle>()) {
    Tap(*widget);
  } else {
    Tap(Camera::Main()->WorldToScreen(target.Position()).XY());
  }
}

void Finger::Drag(Vector2 from, Vector2 to, int frames) {
  Press(from);
  for (int i = 1; i <= frames; ++i) {
    Move(Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
  }
  Release();
}

Vector2 Finger::MiddleOf(const Component& widget) {
  return widget.Need<Rectangle>().WorldBounds().Center();
}
