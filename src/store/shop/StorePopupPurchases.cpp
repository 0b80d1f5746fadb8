#include "engine/base/EnumName.h"
#include "liveops/noads/NoAdsController.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "screens/LoomwickView.h"
#include "store/catalog/Packs.h"
#include "store/shop/BeginnerBundle.h"
#include "store/shop/IStorePopupHandler.h"
#include "store/shop/StorePopup.h"

namespace Store {

using Metagame::DataManager;
using Metagame::LoomwickEventsManager;
using Presentation::RewardsScreenOrigin;
using Screens::LoomwickView;

void StorePopup::OnTryToPurchaseProduct(const std::string& productId) {
  Purchase(productId, {this, &StorePopup::OnPurchasedProduct});
}

void StorePopup::OnTryPurchaseAds(const std::string& productId) {
  Purchase(productId, {this, &StorePopup::OnPurchaseAd});
}

void StorePopup::Purchase(const std::string& productId, Engine::Callback<const std::string&> onPurchased) {
  DataManager::Get()->PurchaseProduct(productId, Engine::EnumName(_origin), _isCompact ? "compact" : "full",
                                      std::move(onPurchased), {this, &StorePopup::OnPurchaseFail});
}

void StorePopup::OnPurchasedProduct(const std::string& productId) {
  BeginnerBundle::NotePurchase(productId);
  const bool announceCoins = _origin == StoreOpenOrigin::Lives && !DataManager::Get()->LevelIsActive();
  if (announceCoins) DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  SetupStore();

  if (_origin == StoreOpenOrigin::Menu || _origin == StoreOpenOrigin::ResultsScreen) {
    Metagame::Rewards rewards = Packs::RewardsOf(productId);
    std::erase_if(rewards,
                  [](const auto& reward) { return reward.RewardContents[0].ItemIdToReward->IsUnlimited; });
    const Engine::Callback<> animate(this,
                                     [this, origin = _origin, rewards] { AnimateRewards(origin, rewards); });
    return LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopupCallback(animate, true, this);
  }
  LoomwickView::Get()->UpdateTopHudCoinsAndLives();  // the top bar is in sight behind the booster panel
  _iStorePopupHandler->CloseStorePopup({});
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(true, this);
}

void StorePopup::AnimateRewards(StoreOpenOrigin origin, const Metagame::Rewards& rewards) {
  const bool atHome = origin == StoreOpenOrigin::Menu;
  const bool hasFooter = Metagame::GameFeatures::BottomNavigationEnabled();
  // Over the results the footer's store stays open and nothing flies. Nor does it when a slow payment has
  // come through in a level.
  if (!Object().IsActive() || (hasFooter && !atHome))
    return DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  const auto screen = atHome ? RewardsScreenOrigin::Home : RewardsScreenOrigin::Results;
  _iStorePopupHandler->CloseStorePopup(
      {this, [rewards, screen] { LoomwickView::Get()->AnimateRewards(rewards, screen).Detach(); }});
}

void StorePopup::OnPurchaseAd(const std::string& /*productId*/) {
  DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  adsPackages->SetActive(false);
  if (const auto offer = LiveOps::NoAdsController::Get()) offer->Completed();
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(true, this);
}

void StorePopup::OnPurchaseFail(const std::string& /*productId*/) {
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(false, this);
}

}  // namespace Store
