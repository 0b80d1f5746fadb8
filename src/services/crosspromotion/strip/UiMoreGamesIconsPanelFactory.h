/*
 * Declares the component that owns the list of the strip's buttons. Others read the list through
 * Buttons, and creation, removal and sizing stay here.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/ScrollView.h"
#include "services/crosspromotion/strip/UiMoreGamesAppIconButton.h"

namespace Quillon::CrossPromotion {

// Makes the strip's buttons and gives them their size.
class UiMoreGamesIconsPanelFactory final : public Engine::Component {
 public:
  // Multiplying a canvas height by this gives the factor for the name's font size.
  static constexpr float ReferenceResolutionHeightRatio = 1.f / 1386;

  Engine::ObjectTemplate templateIconButton;
  Engine::Ref<Engine::ScrollView> scrollView;
  Engine::Color fontColor{0, 0, 0, 1};

  const std::vector<Engine::Ref<UiMoreGamesAppIconButton>>& Buttons() const { return _buttons; }
  void Initialize();
  void CreateUi();
  void ClearUi();
  void CalculateAndSetButtonsSize();  // once

 private:
  // In the order of CrossPromo's entries; the initializer pairs buttons and games by index.
  std::vector<Engine::Ref<UiMoreGamesAppIconButton>> _buttons;
  bool _hasButtonSizeBeenSet = false;
};

}  // namespace Quillon::CrossPromotion
