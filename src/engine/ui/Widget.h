#pragma once

#include <string>

#include "engine/draw/Painter.h"
#include "engine/ui/Rectangle.h"

namespace Engine {

// What objects hand down to those below them.
struct Inherited {
  float alpha = 1;
  bool interactable = true;
  bool looksInteractable = true;
  bool blocksTouches = true;
  bool hidden = false;     // on a canvas that is switched off
  bool elsewhere = false;  // drawn by a canvas with an order of its own
  bool clipped = false;    // to `clip`, in pixels with y up
  Rect clip;
};

enum class Axis { Horizontal, Vertical };

// What an element asks of the layout that it stands in; below 0: no wish.
struct LayoutWish {
  float min = -1, preferred = -1, flexible = -1;
};

// Draws one widget: maps its own coordinates to the target's pixels.
struct Brush {
  Painter& painter;
  const Matrix& place;
  float alpha;
  float targetHeight;

  Quad ToQuad(Rect area) const;
  Vector2 ToPixels(Vector2 point) const;
  Color Fade(Color color) const { return color.WithAlpha(color.a * alpha); }
};

// Base of everything that works on a rectangle; it brings the rectangle along.
class Widget : public Component {
 public:
  void OnAttached() override;
  void OnEnable() override;
  void OnDisable() override;

  Rectangle& Box() const { return Need<Rectangle>(); }

  // --- called by the interface each frame, parents first ---
  virtual void HandDown(Inherited& /*below*/) const {}
  virtual void BeforeDraw(bool /*looksInteractable*/) {}
  virtual void Draw(const Brush& /*brush*/) {}
  virtual bool DrawsOutside() const { return false; }  // of its rectangle, too
  virtual bool StopsTouch(Vector2 /*screenPoint*/) const { return false; }

  // --- layout: all widths are settled before the heights are asked ---
  virtual LayoutWish Wish(Axis /*axis*/) const { return {}; }
  virtual void FitSelf(Axis /*axis*/) {}  // sets the size of its own rectangle
  virtual void Arrange(Axis /*axis*/) {}  // places its children
};

// A new child with a widget in its place:
//   AddWidget<Label>(panel, "Title", Place::Top(120, 40)).text = "Paused";
template <class T>
T& AddWidget(SceneObject& parent, std::string name, const Place& place = {}) {
  SceneObject& object = parent.AddChild(std::move(name));
  object.Add<Rectangle>().Put(place);
  if constexpr (std::is_same_v<T, Rectangle>) {
    return object.Need<Rectangle>();
  } else {
    return object.Add<T>();
  }
}
template <class T>
T& AddWidget(Component& parent, std::string name, const Place& place = {}) {
  return AddWidget<T>(parent.Object(), std::move(name), place);
}

}  // namespace Engine
