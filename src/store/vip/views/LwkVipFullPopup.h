#pragma once

#include "store/vip/views/LwkVipView.h"

namespace Store {

// Sells the subscriptions other than the promoted one: two side by side, or one in the middle.
class LwkVipFullPopup final : public LwkVipView<LwkVipLevelAndFrequencyConfig> {
 public:
  Engine::Ref<Engine::Button> button1, button2BestValue, middleButton;
  Engine::Ref<LocalizedText> button1Tmp, button2Tmp, middleButtonText;
  Engine::Ref<Engine::Label> button1Price, button2Price;

 private:
  void SetupButtons() override;
  void SetupPlan(const std::string& productId, Engine::Button& button, LocalizedText& title,
                 Engine::Label& price);
  void SetupOnlyPlan(const std::string& productId);
};

}  // namespace Store
