#pragma once

#include <optional>

#include "engine/ui/Widget.h"

namespace Engine {

// The root of a part of the interface. A higher order is drawn above and touched first; among equals the
// later enabled one. Its own switch hides everything on it.
class Canvas final : public Widget {
 public:
  int order = 0;
  bool touchable = true;  // off: touches pass through everything on it
  bool ownOrder = false;  // a canvas inside another one is drawn in place unless this is set

  Vector2 referenceSize{1080, 1920};  // all of it is in sight on any screen
  // Only for what may be cut. 0: the reference width fills the screen's width, 1: the heights match; between:
  // both in part.
  std::optional<float> match;

  void OnAttached() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override;
  void HandDown(Inherited& below) const override;

  bool IsRoot() const;
  float ScaleFactor() const;   // pixels for one reference unit
  Vector2 ScreenSize() const;  // pixels
  Vector2 UnitSize() const { return ScreenSize() / ScaleFactor(); }
  // Takes over a changed screen size. Done every frame.
  void Fit();

  // The nearest one on the object or above it; nullptr outside the interface.
  static Canvas* Of(const SceneObject& object);
  static Canvas* RootOf(const SceneObject& object);

 private:
  Vector2 _fitted;
};

}  // namespace Engine
