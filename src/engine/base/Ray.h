#pragma once

#include <optional>

#include "engine/base/Math.h"

namespace Engine {

struct Ray {
  Vector3 origin, direction;

  constexpr Vector3 At(float share) const { return origin + direction * share; }
  // Where it meets the plane of a depth; none when it never does.
  constexpr std::optional<Vector3> AtDepth(float z) const {
    if (direction.z == 0 || (z - origin.z) / direction.z < 0) {
      return std::nullopt;
    }
    return At((z - origin.z) / direction.z);
  }
};

}  // namespace Engine
