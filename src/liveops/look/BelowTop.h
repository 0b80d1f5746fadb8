#pragma once

#include "engine/ui/Rectangle.h"

namespace LiveOps::Look {

// Its middle lies `down` below the top edge of the parent.
inline Engine::Place BelowTop(Engine::Vector2 size, float x, float down) {
  return {{0.5f, 1}, {0.5f, 1}, {0.5f, 0.5f}, {x, -down}, size};
}

}  // namespace LiveOps::Look
