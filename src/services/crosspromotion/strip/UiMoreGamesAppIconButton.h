/*
 * Declares the strip's icon button, which adds a choice of click operation, a shadow and scaling
 * by height to the common icon button. Its media type and location name mark what it reports as
 * coming from this strip.
 */
#pragma once

#include "services/crosspromotion/AAppIconButton.h"

namespace Quillon::CrossPromotion {

class UiMoreGamesAppIconButton final : public AAppIconButton {
 public:
  enum class ClickOperationType { None = 0, ExternalStore = 1, RunApp = 2, MiniStore = 3 };

  Engine::Ref<Engine::Picture> shadow;
  Engine::Ref<Engine::Rectangle> GameIconParent;
  // x is the smallest size and y the largest; a factor of 0.5 makes them 8 and 13.
  Engine::Vector2 MinMaxFontSize{16, 26};  // of the name, at the reference height

  CrossPromoMediaTypes CrossPromoMedia() const override { return CrossPromoMediaTypes::MoreGamesPanelIcons; }
  std::string LocationName() const override { return "MoreGamesPanelIcons"; }

  void OnCreate() override;
  void Initialize(const GameEntry& app);
  void SetOpenMethod(ClickOperationType operation) { _operation = operation; }
  void SetShadow(bool isEnabled);
  void SetSizeScale(float parentCanvasScaleFactorBasedOnHeight);
  void SetFontColor(Engine::Color fontColor) { appName->color = fontColor; }

 private:
  void ReportImpression() override;
  void OnClick() override;

  // Clicks are ignored while this is None.
  ClickOperationType _operation = ClickOperationType::None;
};

}  // namespace Quillon::CrossPromotion
