#pragma once

#include <memory>

#include "core/singletons/PersistentSingletonMonoBehaviour.h"
#include "engine/flow/Task.h"
#include "framework/IRemoteConfig.h"
#include "store/market/IMarket.h"
#include "store/vip/AVipPromoShowRules.h"
#include "store/vip/IVip.h"
#include "store/vip/IVipUi.h"
#include "store/vip/VIPOpenSource.h"

namespace Store {

// The module of the VIP subscription: it follows the market, tells the game, and opens the offers. In a game
// without VIP, Instance() gives one that is never ready.
class Vip final : public QuillonCore::Utilities::Singletons::PersistentSingletonMonoBehaviour<Vip>,
                  public IVip {
 public:
  using Action = Engine::Callback<>;

  static constexpr const char* RemoteConfigKey = "VipConfig";
  static constexpr const char* LastKnownKey = "vip_last_seen";
  // Beyond its end a subscription may have been renewed, and the store only can't say so.
  static constexpr int DaysToSpare = 7;

  Engine::CallbackList<const VipConfig&> OnVipConfigUpdated;

  // ArgumentError when a service is missing.
  void Initialize(Quillon::IRemoteConfig* remoteConfig, IMarket* market, Quillon::IInventory* inventory,
                  const Quillon::VipData& vipData, const std::string& termsLink,
                  const std::string& privacyLink, std::shared_ptr<IVipUi> vipUi);

  Quillon::ModuleStatus Status() const override { return _status; }
  // While the store is silent, or can't tell any more: as long as what it said last can hold.
  bool IsActive() const override;
  bool AllowVip() const { return _market && _config.AllowVip; }
  bool HasHadFreeDays() const;  // as far as the store tells
  std::vector<Subscription> GetAllSubscriptions() const override { return _config.Subscriptions; }
  std::vector<Subscription> GetActiveSubscriptions() const override;

  // --- offers; the action runs when a view that was shown has closed ---
  bool TryShowVipPromotionPopup(const std::string& origin,
                                Action onCloseCallback = {});  // if the rule agrees
  void ForceShowVipPromoIfVipAvailable(const std::string& origin, Action onCloseCallback = {});
  bool TryShowFullVipPopup(const std::string& origin, bool showNativeAlertIfNotAvailable,
                           Action onCloseCallback = {});
  bool TryShowFullVipPopup(Analytics::VIPOpenSource source, bool showNativeAlertIfNotAvailable,
                           Action onCloseCallback = {});

  static void ShowNativeVipNotAvailablePopup();
  static void OpenManageSubscription();

  IVipUi& Ui() const { return *_vipUi; }  // for testers

 private:
  Engine::Task<void> UpdateConfigAsync(bool waitForMarketReady);
  void ServeBus();
  void OnMarketReady();
  void OnMarketError(const std::string& error);
  void RememberHowLongActive() const;
  bool StoreKnows() const;
  static double LastKnownDaysLeft();
  void AnnounceStatus(Quillon::ModuleStatus status);
  void OnProductOnPurchased(const Purchase& purchase, bool isRestore);

  Quillon::ModuleStatus _status = Quillon::ModuleStatus::WaitingInitialization;
  Engine::Ref<Quillon::IRemoteConfig> _remoteConfig;
  Engine::Ref<IMarket> _market;
  std::shared_ptr<IVipUi> _vipUi;
  std::shared_ptr<AVipPromoShowRules> _promoRules;
  VipConfig _config, _shipped;
};

}  // namespace Store
