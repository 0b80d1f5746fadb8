#pragma once

#include <optional>
#include <span>

#include "engine/base/Math.h"

namespace Engine {

// A box in the world.
struct Bounds {
  Vector3 min, max;

  Vector3 Center() const { return (min + max) * 0.5f; }
  Vector3 Size() const { return max - min; }
  bool Contains(Vector3 p) const {
    return p.x >= min.x && p.y >= min.y && p.z >= min.z && p.x <= max.x && p.y <= max.y && p.z <= max.z;
  }
  void Include(Vector3 p) {
    min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
    max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
  }
  void Include(const Bounds& other) {
    Include(other.min);
    Include(other.max);
  }
  bool operator==(const Bounds&) const = default;
};

class SceneObject;

// Around everything that is shown of an object and its children; none when nothing is.
std::optional<Bounds> VisibleBounds(const SceneObject& object);

}  // namespace Engine
