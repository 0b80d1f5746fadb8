/*
 * Creates the VIP views from their templates and guards the two offers with one _activeView slot.
 * SetupUI has to run before either offer is requested, as it fills the references that TryShow and
 * SetConfigOnViews use.
 */
#include "store/vip/views/VipUi.h"

#include "engine/objects/Templates.h"
#include "framework/Debug.h"
#include "store/vip/Vip.h"

namespace Store {

void VipUi::SetupUI(const VipViewContext& context) {
  _fullVipView = CreateVipView(context.vipData.VipFullPopupView, context);
  _vipPromoPopup = CreateVipView(context.vipData.VipPromotionalView, context);
  // The reference isn't kept: VipGrantedView opens itself on OnVipGranted, outside the one-offer
  // guard.
  CreateVipView(context.vipData.VipGrantedView, context);
  context.vip.OnVipConfigUpdated.Add(this, &VipUi::SetConfigOnViews);
}

VipView& VipUi::CreateVipView(const std::string& templateName, const VipViewContext& context) {
  auto& view = Engine::Instantiate<VipView>(Engine::Templates::Get(templateName));
  Engine::KeepAcrossScenes(view.Object());
  view.Setup(context);
  return view;
}

// On refusal the callback is not run and _origin keeps the earlier offer's value, so the caller
// has to act on the false result.
bool VipUi::TryShow(VipView& view, const std::string& origin, Engine::Callback<> onCloseCallback) {
  if (_activeView) {
    Quillon::Debug::LogWarning("Another VIP view (" + _activeView->Name() +
                               ") is already active, not showing");
    return false;
  }
  _origin = origin;
  _activeView = view;
  // Free before the caller's action: one that fails must not lock the offers for good.
  view.Show(origin, {this, [this, onCloseCallback] {
                       _activeView = nullptr;
                       onCloseCallback();
                     }});
  return true;
}

void VipUi::SetConfigOnViews(const VipConfig& config) {
  _fullVipView->ApplyConfig(config);
  _vipPromoPopup->ApplyConfig(config);
}

}  // namespace Store
