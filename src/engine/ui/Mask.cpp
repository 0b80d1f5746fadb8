/*
 * Narrows the clip handed down to a rectangle's world bounds, within any clip already in force.
 */
#include "engine/ui/Mask.h"

namespace Engine {

void Mask::HandDown(Inherited& below) const {
  ClipTo(Box(), below);
}

void ClipTo(const Rectangle& box, Inherited& below) {
  const Rect area = box.WorldBounds();
  below.clip = below.clipped ? area.CutTo(below.clip) : area;
  below.clipped = true;
}

}  // namespace Engine
