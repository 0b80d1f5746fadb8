#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "services/crosspromotion/ministore/UiMiniStoreAppIconButton.h"

namespace Quillon::CrossPromotion {

// Makes the mini store's buttons.
class UiMiniStoreIconsPanelFactory final : public Engine::Component {
 public:
  static constexpr std::size_t ButtonsInARow = 9;  // more scroll, or wait behind the arrow

  Engine::ObjectTemplate templateIconButton;
  Engine::Ref<Engine::SceneObject> content, contentLandscape, contentPortrait;
  bool useExpandMethod = false;  // layout and animations follow it

  const std::vector<Engine::Ref<UiMiniStoreAppIconButton>>& Buttons() const { return _buttons; }
  bool FitsTheGrid(std::size_t amountOfButtons) const {
    return amountOfButtons <= ButtonsInARow || useExpandMethod;
  }
  void Initialize(std::size_t amountOfButtons);
  void CreateUi(std::size_t amountOfButtons);
  void ClearUi();

 private:
  std::vector<Engine::Ref<UiMiniStoreAppIconButton>> _buttons;
};

}  // namespace Quillon::CrossPromotion
