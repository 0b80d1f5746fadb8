/*
 * Scales a root canvas to the screen and finds the canvas an object belongs to. Attaching and
 * enabling both enter the canvas in its Rectangle, where Of and RootOf look while walking up the
 * parents. A nested canvas leaves the scaling to its root.
 */
#include "engine/ui/Canvas.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Interface.h"

namespace Engine {

void Canvas::OnAttached() {
  Widget::OnAttached();
  Box()._canvas = this;
  Fit();
}

void Canvas::OnEnable() {
  Widget::OnEnable();
  Box()._canvas = this;
  Fit();
  Box().ShapeChanged();  // it may have been measured while it was off and the window another one
  Interface::Current().Add(*this);
}

void Canvas::OnDisable() {
  Interface::Current().Remove(*this);
  Widget::OnDisable();
}

void Canvas::OnDestroy() {
  if (auto* box = Get<Rectangle>()) {
    box->_canvas = nullptr;
  }
}

void Canvas::HandDown(Inherited& below) const {
  below.elsewhere |= ownOrder && !IsRoot();
  below.blocksTouches &= touchable;
}

bool Canvas::IsRoot() const {
  // The search starts at the parent, because from its own object it would find this canvas.
  SceneObject* parent = Object().Parent();
  return !parent || !Of(*parent);
}

Vector2 Canvas::ScreenSize() const {
  return Screen::Size();
}

float Canvas::ScaleFactor() const {
  if (!IsRoot()) {
    return RootOf(Object())->ScaleFactor();
  }
  Vector2 screen = ScreenSize();
  float byWidth = screen.x / referenceSize.x, byHeight = screen.y / referenceSize.y;
  // A 1080x2400 screen gives 1 by width and 1.25 by height for 1080x1920; the smaller keeps
  // everything in sight. With match 0.5 it is about 1.12.
  if (!match) {
    return std::min(byWidth, byHeight);
  }
  return std::pow(byWidth, 1 - *match) * std::pow(byHeight, *match);
}

void Canvas::Fit() {
  if (!IsRoot()) {
    // Clearing the size resets the scale only once, and makes it fit again should it become a root
    // later.
    if (std::exchange(_fitted, {}) != Vector2{}) {  // it was moved below another one, which scales it now
      Object().SetLocalScale(1);
    }
    return;
  }
  float factor = ScaleFactor();
  if (Object().LocalScale().x != factor || _fitted != ScreenSize()) {
    Object().SetLocalScale(factor);
    _fitted = ScreenSize();
    Box().ShapeChanged();
  }
}

Canvas* Canvas::Of(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent()) {
    auto* box = at->Get<Rectangle>();
    if (box && box->OwnCanvas()) {
      return box->OwnCanvas();
    }
  }
  return nullptr;
}

Canvas* Canvas::RootOf(const SceneObject& object) {
  Canvas* root = nullptr;
  for (const SceneObject* at = &object; at; at = at->Parent()) {
    auto* box = at->Get<Rectangle>();
    // Goes on to the top, so the outermost canvas wins.
    root = box && box->OwnCanvas() ? box->OwnCanvas() : root;
  }
  return root;
}

}  // namespace Engine
