#pragma once

#include "engine/objects/Component.h"

namespace Presentation {

// Scales its canvas by the width on phones and by the height on tablets.
class GameCanvasMatchWidthOrHeight final : public Engine::Component {
 public:
  float phoneMatch = 0, tabletMatch = 1;

  void OnCreate() override;
};

}  // namespace Presentation
