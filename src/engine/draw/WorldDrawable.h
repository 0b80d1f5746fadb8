#pragma once

#include <optional>
#include <string>

#include "engine/draw/Bounds.h"
#include "engine/draw/Painter.h"
#include "engine/objects/Component.h"

namespace Engine {

class Camera;

// How the camera shows one object: turns its own plane into pixels of the target.
struct Projection {
  Vector2 origin, right, up;  // pixels with y down; of the object's origin and of one unit of its axes
  float distance = 0;

  Vector2 Point(Vector2 local) const { return origin + right * local.x + up * local.y; }
  // From a rectangle in the object's plane, y up.
  Quad Place(Rect local) const {
    return {Point({local.x, local.y + local.height}), right * local.width, -up * local.height};
  }
};

// Something that the camera shows: farther things first, then by `sortingOrder`.
class WorldDrawable : public Component {
 public:
  int sortingOrder = 0;
  std::string maskGroup;  // shows only inside the PictureMasks of that name; empty: everywhere

  virtual std::optional<Bounds> WorldBounds() const { return std::nullopt; }

  void OnEnable() override;
  void OnDisable() override;

  // Called by the screen before the interface.
  static void DrawWorld(Painter& painter);

 protected:
  virtual void Draw(Painter& painter, const Projection& projection) = 0;
  virtual bool Shows() const { return true; }
  // The box around a rectangle of the object's plane.
  Bounds BoundsOf(Rect local) const;

 private:
  static void DrawMasked(Painter& painter, const struct Eye& eye, WorldDrawable& drawable);
};

// A window: what belongs to its group shows only inside it. A rectangle in the plane of its object.
class PictureMask final : public Component {
 public:
  std::string group = "mask";
  Rect area{-0.5f, -0.5f, 1, 1};

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace Engine
