#pragma once

#include "engine/ui/Widget.h"

namespace Engine {

// Fades, locks or lets touches through for its object and everything below it.
class Group final : public Widget {
 public:
  float alpha = 1;
  bool interactable = true;
  bool greysControls = true;  // while not interactable; off for a lock of a moment
  bool blocksTouches = true;
  bool ignoresParents = false;  // groups above it have no effect

  void HandDown(Inherited& below) const override;

  float Alpha() const { return alpha; }
  void SetAlpha(float value) { alpha = value; }
};

}  // namespace Engine
