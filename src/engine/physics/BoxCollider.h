#pragma once

#include "engine/base/Math.h"
#include "engine/objects/Component.h"

namespace Engine {

// A solid box without friction or bounce. It belongs to the nearest Body on its object or above; without one
// it is a wall. Follows every change of its fields and of its object's place.
class BoxCollider final : public Component {
 public:
  Vector2 offset;
  Vector2 size{1, 1};
  float edgeRadius = 0;    // how far the corners are cut; the box keeps its size
  bool isTrigger = false;  // rays find it, but it stops nobody

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace Engine
