#pragma once

#include <string>
#include <utility>

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "presentation/themes/ColorPaletteScriptable.h"

namespace LiveOps {

// A reward's picture with its amount, for a cell that lays its rewards out by itself.
class DailyRewardItem final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> itemImage;
  Engine::Ref<Engine::Label> itemAmount;

  void Setup(Engine::Image sprite, std::string amount) {
    itemImage->image = std::move(sprite);
    SetAmountOnLanguageChange(std::move(amount));
  }
  void SetAmountOnLanguageChange(std::string amount) { itemAmount->text = std::move(amount); }
  void SetTextMaterial(const Loomwick::ColorPaletteCore::TextMaterial& material) {
    material.ApplyTo(*itemAmount);
  }
};

}  // namespace LiveOps
