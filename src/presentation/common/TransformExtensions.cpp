/*
 * Applies a layer to a whole tree of objects, destroys the children of one, and converts a point
 * of the world to a place on a canvas.
 */
#include "presentation/common/TransformExtensions.h"

#include "engine/draw/Screen.h"
#include "engine/objects/ObjectTemplate.h"

namespace LoomwickCommon::Extensions {

using Engine::SceneObject;

void TransformExtensions::SetLayerRecursively(SceneObject& parent, int layer) {
  parent.layer = layer;
  for (SceneObject* child : parent.Children()) {
    SetLayerRecursively(*child, layer);
  }
}

void TransformExtensions::DestroyChildren(SceneObject& parent, const SceneObject* exceptFor) {
  const std::vector<SceneObject*> children = parent.Children();
  // Runs over the copy made above, since destroying a child at once may change the parent's own
  // list.
  for (auto it = children.rbegin(); it != children.rend(); ++it) {
    if (*it != exceptFor) Engine::DestroyNow(*it);
  }
}

Engine::Vector2 TransformExtensions::WorldToCanvasPosition(Engine::Vector3 position,
                                                           const Engine::Rectangle& canvasRect,
                                                           const Engine::Camera& camera) {
  const Engine::Vector2 share = camera.WorldToScreen(position).XY() / Engine::Screen::Size();
  // The share runs from 0 to 1 across the screen; taking off a half moves the origin to the
  // middle. On a canvas 1000 wide, a point at 0.75 of the width gets x = 250.
  return canvasRect.Size() * (share - Engine::Vector2{0.5f, 0.5f});
}

}  // namespace LoomwickCommon::Extensions
