/*
 * Keeps a box along the axes as two corners. Including a point moves them outwards, so a box that
 * starts with both at its first point encloses all others.
 */
#pragma once

#include "engine/base/Math.h"

namespace Engine {

// A box in the world.
struct Bounds {
  Vector3 min, max;

  Vector3 Center() const { return (min + max) * 0.5f; }
  Vector3 Size() const { return max - min; }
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

}  // namespace Engine
