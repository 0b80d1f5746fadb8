#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "metagame/rewards/BaseReward.h"
#include "store/StoreOpenOrigin.h"

namespace Store {

class IStorePopupHandler;
class NoAdsStoreItem;
class StoreItem;
struct StoreItemInfo;
class StoreVipPackage;

// The list of packs that are sold for money. It lives in a host, shows what both catalogue and market know,
// in the order for this player, and hands over what was bought. One source file for the list, one for buying.
class StorePopup final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> masterObject;
  bool isMenuStore = false;  // it can be swiped to, so it is set up without being opened
  Engine::Ref<Engine::Rectangle> productsContent;  // the packs are its children
  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::SceneObject> unavailablePopup;
  float compactShortSize = 0.9f;  // the list's scale in the compact store of a short phone
  // These may be absent.
  Engine::Ref<Engine::Button> moreButton;
  Engine::Ref<Engine::SceneObject> adsPackages;
  Engine::Ref<NoAdsStoreItem> adsItem, adsCoinsItem;
  Engine::Ref<StoreVipPackage> vipPackage;

  Engine::CallbackList<> onListOpened;  // at an opening and when it expands, with the packs in their places

  void Update() override;
  void Initialize(Engine::Ref<IStorePopupHandler> iStorePopupHandler);
  void SetupView(StoreOpenOrigin origin, bool isCompact, bool isExpand);

 private:
  // --- the list (StorePopup.cpp) ---
  Engine::Task<void> WaitForMarketReady();
  void Expand();
  void Refresh();
  void OpenList();
  void SetupSize();
  void SetupStore();
  void BindPacks();
  void OrderStore();
  void PlaceAdsPackages();
  void PlaceVipPackage();

  // --- buying (StorePopupPurchases.cpp) ---
  void OnTryToPurchaseProduct(const StoreItemInfo& pack);
  void OnTryPurchaseAds(const StoreItemInfo& pack);
  void Purchase(const StoreItemInfo& pack, Engine::Callback<const std::string&> onPurchased);
  void OnPurchasedProduct(const std::string& productId, Metagame::Rewards rewards);
  void OnPurchaseAd(const std::string& productId);
  void OnPurchaseFail(const std::string& productId);
  void AnimateRewards(StoreOpenOrigin origin, const Metagame::Rewards& rewards);

  Engine::Ref<IStorePopupHandler> _iStorePopupHandler;
  std::map<std::string, Engine::Ref<StoreItem>> _storeItems;  // by the pack's name; without the no-ads packs
  StoreOpenOrigin _origin = StoreOpenOrigin::Menu;
  bool _isCompact = false;
};

}  // namespace Store
