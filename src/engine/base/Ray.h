#pragma once

#include "engine/base/Math.h"

namespace Engine {

struct Ray {
  Vector3 origin, direction;

  constexpr Vector3 At(float share) const { return origin + direction * share; }
};

}  // namespace Engine
