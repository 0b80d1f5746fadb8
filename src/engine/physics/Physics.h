#pragma once

#include <vector>

#include "engine/base/Math.h"
#include "engine/base/Ray.h"
#include "engine/physics/BoxCollider.h"

namespace Engine {

struct RaycastHit {
  BoxCollider* collider = nullptr;  // for use within the call that asked
  Vector3 point;
  float distance = 0;
};

// Questions about the colliders of the run, triggers included, whatever their layer. They see the colliders
// where their objects are shown.
class Physics {
 public:
  // A collider is met in the plane of its object's depth. Nearest first.
  static std::vector<RaycastHit> Raycast(const Ray& ray);
  static std::vector<BoxCollider*> OverlapBox(Vector2 center, Vector2 size, float angle = 0);

  // Called by the frame loop: once a fixed step, after the components' fixed step.
  static void Step(float seconds);
  // Called by the frame loop: once a frame, before the update, with the share of a fixed step that has passed
  // since the last one. Shows moving bodies on their way.
  static void Interpolate(float share);
};

}  // namespace Engine
