#pragma once

#include "store/vip/views/VipView.h"

namespace Store {

// Sells a month, half a year and a year of VIP.
class VipFullPopupView final : public VipView {
 public:
  Engine::Ref<Engine::Button> oneMonthButton, sixMonthButton, oneYearButton;
  Engine::Ref<LocalizedText> oneMonthAmountText, oneMonthUnderText;
  Engine::Ref<LocalizedText> saveText;  // on a tag, which goes when there is nothing to compare
  Engine::Ref<Engine::Label> sixMonthsPriceText, oneYearPriceText;

  void Setup(const VipViewContext& context) override;
  void ApplyConfig(const VipConfig& config) override;

  // Of a year against twelve months, in percent with two digits at least.
  static std::string Saving(Engine::Decimal monthPrice, Engine::Decimal yearPrice);

 private:
  void SetupTexts();

  std::string _oneMonthProductId, _sixMonthsProductId, _oneYearProductId;
};

}  // namespace Store
