#pragma once

#include <vector>

#include "engine/base/Run.h"
#include "engine/ui/Canvas.h"

namespace Engine {

// All canvases of the run: lays them out before drawing, draws them and finds what lies under a point.
class Interface {
 public:
  static Interface& Current();
  Interface();

  void Add(Canvas& canvas);
  void Remove(Canvas& canvas);

  void Prepare();  // layout and the widgets' own step
  void Draw(Painter& painter);

  // Draws one object, with all below it, moved by a matrix in pixels. Layout, touches and tweens know nothing
  // of it. nullptr: none.
  void Displace(const Ref<SceneObject>& object, const Matrix& how) { _displaced = {object, how}; }

  // The topmost object that stops a touch at a point in pixels; nullptr when there is none.
  SceneObject* ObjectAt(Vector2 screenPoint);
  // All that lie there, topmost first.
  std::vector<SceneObject*> ObjectsAt(Vector2 screenPoint);

  // What reaches an object from itself and everything above it.
  static Inherited StateOf(const SceneObject& object);

 private:
  class TreePainter;
  struct Displaced {
    Ref<SceneObject> object;
    Matrix how;
  };

  std::vector<Canvas*> Layers() const;  // lowest first

  std::vector<Canvas*> _canvases;
  Displaced _displaced;
};

}  // namespace Engine
