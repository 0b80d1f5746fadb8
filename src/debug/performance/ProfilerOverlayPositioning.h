#pragma once

#include "engine/ui/Rectangle.h"

namespace Quillon {

// Moves a part of the overlay clear of the notch or of the banner.
class ProfilerOverlayPositioning final : public Engine::Component {
 public:
  enum class AdjustForEnum { None = 0, Top = 1, Bottom = 2 };

  Engine::Ref<Engine::Rectangle> rectToAdjust;
  AdjustForEnum adjustFor = AdjustForEnum::None;

  void OnStart() override;

 private:
  float PixelsUp() const;
};

}  // namespace Quillon
