#pragma once

#include <concepts>
#include <memory>

#include "store/vip/LwkVipLevelAndFrequencyConfig.h"
#include "store/vip/views/VipView.h"

namespace Store {

// Base of the meta-game's offers of VIP, which have a record of their own.
template <std::derived_from<ILwkVipConfig> T>
class LwkVipView : public VipView {
 public:
  void Setup(const VipViewContext& context) override {
    VipView::Setup(context);
    ApplyConfig(context.config);
    OnShown.Add(this, &LwkVipView::SetupButtons);  // the store has told its prices by then
  }

  void ApplyConfig(const VipConfig& config) override {
    LwkVipConfig->UpdateFromVipConfig(config);
    LwkVipConfig->UpdateFromRemoteConfig();
    SetupButtons();
  }

 protected:
  virtual void SetupButtons() = 0;

  std::string StorePriceOf(const std::string& productId) const {
    const Core::Product* product = _market->FindAvailableProduct(productId);
    return product ? product->LocalizedPriceString : "$4.99";
  }

  const std::shared_ptr<T> LwkVipConfig = std::make_shared<T>();
};

}  // namespace Store
