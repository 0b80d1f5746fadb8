#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "framework/AppDeclination.h"
#include "store/vip/VipConfig.h"

namespace Store {

class IMarket;
class Vip;

// What the views of VIP work with; only for the call that gets it.
struct VipViewContext {
  const Quillon::VipData& vipData;
  const VipConfig& config;
  Vip& vip;
  IMarket& market;
  std::string termsLink, privacyLink;
  Engine::Callback<const std::string& /*productId*/, const std::string& /*origin*/> userStartedVipPurchase;
};

class IVipUi {
 public:
  virtual ~IVipUi() = default;

  virtual void SetupUI(const VipViewContext& context) = 0;
  // False while one of the two is open.
  virtual bool TryShowFullVipView(const std::string& origin, Engine::Callback<> onCloseCallback) = 0;
  virtual bool TryShowPromoView(const std::string& origin, Engine::Callback<> onCloseCallback) = 0;
  virtual const std::string& Origin() const = 0;  // of the view shown last
};

}  // namespace Store
