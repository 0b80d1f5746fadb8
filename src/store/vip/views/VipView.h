#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "framework/native/IBackButtonListener.h"
#include "presentation/localization/ALocalizedTextBase.h"
#include "store/market/IMarket.h"
#include "store/panels/BannerBan.h"
#include "store/vip/IVipUi.h"

namespace Store {

// Base of the VIP views: they live for the whole run, start hidden, and keep banners away while they show.
class VipView : public Engine::Component, public Quillon::IBackButtonListener {
 public:
  using LocalizedText = Brisoka::Localization::Components::ALocalizedTextBase;

  static constexpr const char* StoreProviderAndroid = "Google";
  static constexpr const char* StoreProviderIos = "Apple";

  Engine::Ref<LocalizedText> subscriptionText;  // takes the store's name
  Engine::Ref<Engine::Button> closeButton, restorePurchasesButton, termsButton, privacyPolicyButton;
  Engine::Ref<Engine::Group> popupCanvasGroup;
  Engine::Ref<Engine::Rectangle> popup;  // what slides in
  float fadeTime = 0.4f;
  float animationStartingY = -125;

  Engine::CallbackList<> OnShown;

  void OnCreate() override { Hide(true); }
  void OnBackButtonPressed() override;

  virtual void Setup(const VipViewContext& context);
  virtual void ApplyConfig(const VipConfig& /*config*/) {}
  virtual void PurchaseProduct(const std::string& id);

  const std::string& Origin() const { return _origin; }
  // The action runs when the view has gone again.
  void Show(const std::string& origin, Engine::Callback<> onCloseCallback);

 protected:
  void Hide(bool instant);
  // In place of what the button bought before. A plan that analytics has no name for reports nothing.
  void Sell(Engine::Button& button, const std::string& productId, void (*reportTap)());

  Engine::Ref<IMarket> _market;
  Engine::Callback<const std::string&, const std::string&> UserStartedVipPurchase;

 private:
  Engine::Tween Slide(float y, float alpha);
  void OnHidden();

  BannerBan _vipPopupAdBan{"On VIP Popup"};
  std::string _origin = "unknown";
  Engine::Callback<> _onCloseCallback;
};

}  // namespace Store
