#include "engine/ui/Mask.h"

namespace Engine {

void Mask::HandDown(Inherited& below) const {
  ClipTo(Box(), margins, below);
}

void ClipTo(const Rectangle& box, const Border& margins, Inherited& below) {
  Rect bounds = box.WorldBounds();
  Rect own = box.Area();
  float x = own.width > 0 ? bounds.width / own.width : 1;
  float y = own.height > 0 ? bounds.height / own.height : 1;
  Rect area{bounds.x + margins.left * x, bounds.y + margins.bottom * y,
            bounds.width - (margins.left + margins.right) * x,
            bounds.height - (margins.top + margins.bottom) * y};
  if (below.clipped) {
    area = area.CutTo(below.clip);
  }
  below.clipped = true;
  below.clip = area;
}

}  // namespace Engine
