#pragma once

#include <string>

#include "engine/ui/Picture.h"
#include "engine/ui/Rectangle.h"
#include "kit/Parent.h"

namespace LiveOps::Look {

// Fades towards its left and right edge, for screens that are wider than the drawing.
class SoftPicture final : public Engine::Picture {
 public:
  float softness = 0;  // the width that fades on either side

  void Draw(const Engine::Brush& brush) override;
};

SoftPicture& AddSoftPicture(Kit::Parent parent, const std::string& picture, const Engine::Place& place,
                            float softness);

}  // namespace LiveOps::Look
