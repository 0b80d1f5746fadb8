#pragma once

#include "store/vip/IVipUi.h"
#include "store/vip/views/VipView.h"

namespace Store {

// Makes the three views of VIP, and lets one offer be open at a time. Vip owns it.
class VipUi final : public IVipUi, public Engine::Mortal {
 public:
  void SetupUI(const VipViewContext& context) override;
  bool TryShowFullVipView(const std::string& origin, Engine::Callback<> onCloseCallback) override {
    return TryShow(*_fullVipView, origin, std::move(onCloseCallback));
  }
  bool TryShowPromoView(const std::string& origin, Engine::Callback<> onCloseCallback) override {
    return TryShow(*_vipPromoPopup, origin, std::move(onCloseCallback));
  }
  const std::string& Origin() const override { return _origin; }

  static VipView& CreateVipView(const std::string& templateName, const VipViewContext& context);

 private:
  bool TryShow(VipView& view, const std::string& origin, Engine::Callback<> onCloseCallback);
  void SetConfigOnViews(const VipConfig& config);

  Engine::Ref<VipView> _fullVipView, _vipPromoPopup, _activeView;
  std::string _origin;
};

}  // namespace Store
