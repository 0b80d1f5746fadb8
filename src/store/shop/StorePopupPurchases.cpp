/*
 * Runs the purchase of a pack from the request to the showing of the goods. Both kinds of pack go
 * through Purchase and differ only in the callback for success; a failure takes the same short
 * path for both. After a success with goods, `_origin` decides the rest: from the menu or the
 * results an animation is handed to the result popup, from elsewhere the store closes at once.
 */
#include "engine/base/EnumName.h"
#include "metagame/DataManager.h"
#include "metagame/ILoomwickView.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "store/shop/BeginnerBundle.h"
#include "store/shop/INoAdsOffer.h"
#include "store/shop/IStorePopupHandler.h"
#include "store/shop/StoreItemInfo.h"
#include "store/shop/StorePopup.h"

namespace Store {

using Metagame::DataManager;
using Metagame::LoomwickEventsManager;
using Presentation::RewardsScreenOrigin;

void StorePopup::OnTryToPurchaseProduct(const StoreItemInfo& pack) {
  // The goods are copied into the callback, because `pack` is only a reference and payment may end
  // long after this call.
  Purchase(pack,
           {this, [this, goods = pack.goods](const std::string& id) { OnPurchasedProduct(id, goods); }});
}

void StorePopup::OnTryPurchaseAds(const StoreItemInfo& pack) {
  Purchase(pack, {this, &StorePopup::OnPurchaseAd});
}

void StorePopup::Purchase(const StoreItemInfo& pack, Engine::Callback<const std::string&> onPurchased) {
  DataManager::Get()->PurchaseProduct(pack.productId, Engine::EnumName(_origin),
                                      _isCompact ? "compact" : "full", std::move(onPurchased),
                                      {this, &StorePopup::OnPurchaseFail}, pack.goods);
}

void StorePopup::OnPurchasedProduct(const std::string& productId, Metagame::Rewards rewards) {
  BeginnerBundle::NotePurchase(productId);
  // Only for a store opened for lives outside a level; the menu and the results leave the coins to
  // AnimateRewards.
  const bool announceCoins = _origin == StoreOpenOrigin::Lives && !DataManager::Get()->LevelIsActive();
  if (announceCoins) DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  SetupStore();

  if (_origin == StoreOpenOrigin::Menu || _origin == StoreOpenOrigin::ResultsScreen) {
    // This drops unlimited items from the local copy alone, so they are left out of the animation.
    // The first content decides for the whole reward, so each reward needs at least one.
    std::erase_if(rewards,
                  [](const auto& reward) { return reward.RewardContents[0].ItemIdToReward->IsUnlimited; });
    // Origin and rewards travel as copies: `_origin` may have changed by the time this runs.
    const Engine::Callback<> animate(this,
                                     [this, origin = _origin, rewards] { AnimateRewards(origin, rewards); });
    return LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopupCallback(animate, true, this);
  }
  // The top bar is in sight behind the booster panel.
  DataManager::Get()->View()->UpdateTopHudCoinsAndLives();
  _iStorePopupHandler->CloseStorePopup({});
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(true, this);
}

// With a footer, Menu closes the store and animates on the Home screen, while ResultsScreen only
// announces the coins. Without a footer, ResultsScreen closes the store too and animates on
// Results.
void StorePopup::AnimateRewards(StoreOpenOrigin origin, const Metagame::Rewards& rewards) {
  const bool atHome = origin == StoreOpenOrigin::Menu;
  const bool hasFooter = Metagame::GameFeatures::BottomNavigationEnabled();
  // Over the results the footer's store stays open and nothing flies. Nor does it when a slow payment has
  // come through in a level.
  if (!Object().IsActive() || (hasFooter && !atHome))
    return DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  const auto screen = atHome ? RewardsScreenOrigin::Home : RewardsScreenOrigin::Results;
  // The animation starts from the callback of the closing, and is detached since nothing here
  // waits for it.
  _iStorePopupHandler->CloseStorePopup(
      {this, [rewards, screen] { DataManager::Get()->View()->AnimateRewards(rewards, screen).Detach(); }});
}

// Unlike other packs, this neither sets up the list again nor closes the store; only the no-ads
// row goes.
void StorePopup::OnPurchaseAd(const std::string& /*productId*/) {
  DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  adsPackages->SetActive(false);
  // A scene may have no such offer, which is fine.
  if (auto* offer = Engine::Scenes::Find<INoAdsOffer>()) offer->Completed();
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(true, this);
}

void StorePopup::OnPurchaseFail(const std::string& /*productId*/) {
  LoomwickEventsManager::Get()->OnProductPurchaseSucceedOrFailedPopup(false, this);
}

}  // namespace Store
