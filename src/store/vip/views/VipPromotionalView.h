/*
 * Declares the weekly trial offer, whose button, trial signs and terms line all follow one product
 * id taken from the config.
 */
#pragma once

#include "store/vip/views/VipTrialSigns.h"
#include "store/vip/views/VipView.h"

namespace Store {

// Offers the weekly subscription with its free days.
class VipPromotionalView final : public VipView {
 public:
  static constexpr const char* FirstDaysFreeTextKey = "qn_vip_free_days_promo";
  static constexpr const char* OneMonthUnderTextDefault = "First 3 Days FREE.\nThen {0} recurring every week";

  Engine::Ref<Engine::Button> tryForFreeButton;
  Engine::Ref<Engine::Label> firstDaysFreeText;
  Engine::Ref<VipTrialSigns> trialSigns;

  void Setup(const VipViewContext& context) override;
  void ApplyConfig(const VipConfig& config) override;

 private:
  void SetupTexts();

  // Kept from ApplyConfig so that SetupTexts can look the product up again on later shows.
  std::string _weeklyProductId;
};

}  // namespace Store
