/*
 * Runs the common life of a VIP view: wiring the links and buttons, starting purchases, and
 * sliding in and out. Show stores the origin that later purchases report, bans banners, and raises
 * OnShown so derived views refresh their prices. Hide lifts the ban and slides out, after which
 * OnHidden deactivates the object and runs the close callback. Input is accepted only between the
 * two animations.
 */
#include "store/vip/views/VipView.h"

#include <utility>

#include "engine/motion/Views.h"
#include "framework/native/BackButtonController.h"
#include "metagame/DataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "store/market/RestorePurchaseCommon.h"
#include "store/vip/Vip.h"
#include "store/vip/views/VipPopupsCommonFunctionality.h"

namespace Store {

void VipView::Setup(const VipViewContext& context) {
  // Reaches hidden views too; Hide returns early for those.
  context.vip.OnVipGranted.Add(this, [this](const std::string&, bool) { Hide(false); });
  _market = context.market;
  UserStartedVipPurchase = context.userStartedVipPurchase;

  const VipPopupsCommonFunctionality links{context.termsLink, context.privacyLink};
  closeButton->onClick.Add(this, [this] { Hide(false); });
  termsButton->onClick.Add([links] { links.OpenTerms(); });
  privacyPolicyButton->onClick.Add([links] { links.OpenPrivacyPolicy(); });
  restorePurchasesButton->onClick.Add([] { RestorePurchaseCommon::RestorePurchasesClicked(); });
  subscriptionText->UpdateParameters({Quillon::Native::IsAndroid() ? StoreProviderAndroid : StoreProviderIos},
                                     true);
}

void VipView::Sell(Engine::Button& button, const std::string& productId, void (*reportTap)()) {
  button.onClick.Clear();
  if (reportTap) button.onClick.Add(reportTap);
  // The id is captured by value, since the config string behind the reference may change before
  // the tap.
  button.onClick.Add(this, [this, productId] { PurchaseProduct(productId); });
}

// The module hears of the subscription by itself.
void VipView::PurchaseProduct(const std::string& id) {
  UserStartedVipPurchase(id, _origin);
  const Engine::Callback<const std::string&> onFailed(this, [this](const std::string&) {
    Metagame::LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(false, this);
  });
  Metagame::DataManager::Get()->PurchaseProduct(id, _origin, "vip_popup", nullptr, onFailed);
}

void VipView::Show(const std::string& origin, Engine::Callback<> onCloseCallback) {
  _origin = origin;
  _onCloseCallback = std::move(onCloseCallback);
  _vipPopupAdBan.Add();
  Quillon::BackButtonController::Register(this);
  popupCanvasGroup->alpha = 0;
  popupCanvasGroup->interactable = false;
  popup->SetAnchoredPosition({0, animationStartingY});
  Object().SetActive(true);
  Slide(0, 1).OnComplete(this, [this] { popupCanvasGroup->interactable = true; });
  // Comes last, so listeners find the object active and the origin set.
  OnShown();
}

void VipView::Hide(bool instant) {
  if (!Object().ActiveSelf()) return;
  _vipPopupAdBan.Remove();
  popupCanvasGroup->interactable = false;
  if (instant) return OnHidden();
  Slide(animationStartingY, 0).OnComplete(this, [this] {
    Quillon::BackButtonController::Unregister(this);
    OnHidden();
  });
}

// Hidden first: the action may show it again.
void VipView::OnHidden() {
  Object().SetActive(false);
  // The member is emptied before the call, so a callback stored by a Show inside the action isn't
  // wiped afterwards.
  std::exchange(_onCloseCallback, nullptr)();
}

void VipView::OnBackButtonPressed() {
  // Going through the button runs its other handlers too, such as the closed event in
  // VipGrantedView.
  if (popupCanvasGroup->interactable) closeButton->Click();
}

Engine::Tween VipView::Slide(float y, float alpha) {
  // Without this, a Hide during the opening slide would leave two tweens driving the same position
  // and alpha.
  Engine::KillTweens(popup);
  Engine::KillTweens(popupCanvasGroup);
  // Unscaled, because VipGrantedView sets the time scale to 0 before it shows, and a scaled slide
  // would never finish.
  Engine::MoveAnchoredY(*popup, y, fadeTime).Unscaled();
  return Engine::Fade(*popupCanvasGroup, alpha, fadeTime).Unscaled();
}

}  // namespace Store
