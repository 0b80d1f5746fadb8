#pragma once

#include "engine/ui/Graphic.h"

namespace Play {

// Fades from one colour at the top to another one at the bottom.
class VerticalGradient final : public Engine::Graphic {
 public:
  Engine::Color top, bottom;

  void Draw(const Engine::Brush& brush) override;
};

// Colours the upper and the lower end of a scene in one colour that fades towards the middle.
class SceneGradient final : public Engine::Component {
 public:
  Engine::Ref<VerticalGradient> gradientTop, gradientBottom;

  void UpdateColors(Engine::Color color);
};

}  // namespace Play
