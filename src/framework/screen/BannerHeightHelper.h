#pragma once

#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

namespace Quillon {

// Gives a panel the place and the height of the footer's banner.
class BannerHeightHelper final : public Engine::Component {
 public:
  Engine::Ref<Engine::Rectangle> rectTransform;
  Engine::Ref<Engine::Canvas> parentCanvas;

  void AdjustHeightAndPosition(int footerHeight);

  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;
};

}  // namespace Quillon
