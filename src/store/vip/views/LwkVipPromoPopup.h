#pragma once

#include "presentation/shared/IPopupHandler.h"
#include "store/vip/views/LwkVipView.h"
#include "store/vip/views/VipTrialSigns.h"

namespace Store {

// Offers the free days of VIP. It takes a turn in every pass of the popup queue, and asks the rule then.
class LwkVipPromoPopup final : public LwkVipView<LwkVipLevelAndFrequencyConfig>,
                               public Presentation::IPopup,
                               public Presentation::IPopupHandler {
 public:
  static constexpr const char* PromoPopupOrigin = "level_frequency";

  Engine::Ref<Engine::Button> middlePromoButton;
  Engine::Ref<LocalizedText> afterTrialText;  // takes a price
  Engine::Ref<VipTrialSigns> trialSigns;

  void Setup(const VipViewContext& context) override;

  using VipView::Show;
  void Show() override;
  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::AfterChest;
  }
  int Priority() const override { return 99; }
  void SendMyselfToPopup() override;
  IPopup* HandlePopupToShow() override { return this; }

 private:
  void SetupButtons() override;
  static void ContinuePopupManagerSequence();
};

}  // namespace Store
