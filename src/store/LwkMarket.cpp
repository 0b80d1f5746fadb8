#include "store/LwkMarket.h"

#include <algorithm>
#include <utility>

#include "analytics/Analytics.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "metagame/DataManager.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"
#include "store/panels/StoreLoadingScreenController.h"

namespace Store {

namespace {

// A store may leave a request open, as with a slow way to pay. Then the game goes on, and the goods come
// later.
constexpr float LongestWaitUnderTheOverlay = 60;

void ShowStoreOverlay(bool show) {
  if (const auto overlay = StoreLoadingScreenController::Get())
    show ? overlay->ActivateAndAutoDisable(LongestWaitUnderTheOverlay) : overlay->DeactivateScreen();
}

}  // namespace

LwkMarket::LwkMarket(std::function<int()> getGlobalLevelIndex, Metagame::PlayerProfileData& playerProfileData,
                     Metagame::PlayerCategorization& playerCategorization,
                     const Metagame::ScriptableIntValue& iapCatLevelLimitConfig,
                     Engine::Callback<> saveInventoryOnPurchase)
    : _getGlobalLevelIndex(std::move(getGlobalLevelIndex)),
      _profile(playerProfileData),
      _categorization(playerCategorization),
      _iapCatLevelLimit(iapCatLevelLimitConfig),
      _saveInventory(std::move(saveInventoryOnPurchase)) {
  WaitForMarket().OnEnd({this, &LwkMarket::Subscribe});
}

Engine::CallbackList<const std::string&>& LwkMarket::OnGrantedFromCatalog() {
  static Engine::RunLocal<Engine::CallbackList<const std::string&>> granted;
  return *granted;
}

Engine::CallbackList<>& LwkMarket::OnOwnedAlready() {
  static Engine::RunLocal<Engine::CallbackList<>> owned;
  return *owned;
}

// Once the market is started the catalogue listens, which must hear of a purchase first; the store answers
// on a later frame, with what was paid for in an earlier run.
Engine::Task<void> LwkMarket::WaitForMarket() {
  co_await Engine::Until([] { return Store::Instance() && Store::Instance()->Assortments(); });
}

void LwkMarket::Subscribe() {
  const auto manager = MarketManager::Instance();
  if (!manager) return;  // the run ends
  manager->Market().OnPurchasedProductSuccess.Add(this, &LwkMarket::OnPurchaseProductIAP);
  manager->Market().OnPurchasedProductFailure.Add(this, &LwkMarket::OnPurchaseProductIAPFailed);
}

bool LwkMarket::PurchaseProduct(const std::string& productId, const std::string& origin,
                                const std::string& storeType, Answer onPurchased, Answer onFailed) {
  if (_pending) {  // it keeps its overlay and gets its answer
    Quillon::Debug::LogWarning("[IAP] Another purchase is already in progress.");
    onFailed(productId);
    return false;
  }
  ShowStoreOverlay(true);
  _pending = {origin, storeType, productId, std::move(onPurchased), std::move(onFailed)};
  const auto manager = MarketManager::Instance();
  if (manager && manager->Market().PurchaseProduct(productId)) return true;
  FailRequest();
  return false;
}

void LwkMarket::OnPurchaseProductIAP(const Purchase& purchase, bool isRestore) {
  Quillon::Debug::LogFormat("[IAP] LWK just purchased {0}, isRestore: {1}", {purchase.ProductId, isRestore});
  PurchaseProductDetails request;
  if (_pending && _pending->ProductId == purchase.ProductId) {
    request = *std::exchange(_pending, std::nullopt);
    ShowStoreOverlay(false);
  }
  if (isRestore && !request.ProductId.empty()) {
    request.onFailed(request.ProductId);
    OnOwnedAlready()();
  } else {
    Grant(purchase, request.onPurchased);
  }
  _saveInventory();
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  MarkAsPayer();
  if (!isRestore) SendAnalytics(purchase, request);
}

void LwkMarket::Grant(const Purchase& purchase, const Answer& onPurchased) {
  if (onPurchased.Lives()) return onPurchased(purchase.ProductId);
  if (!MarketManager::Instance()->Market().IsFirstDelivery(purchase)) return;
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(Packs::RewardsOf(purchase.ProductId), true);
  OnGrantedFromCatalog()(purchase.ProductId);
}

void LwkMarket::OnPurchaseProductIAPFailed(PurchaseFailReason reason) {
  if (reason == PurchaseFailReason::DuplicateTransaction)  // it has come as a success already
    return Quillon::Debug::Log(
        "[QHXPURCHASE]  skipping failed purchase because it's a duplicate transaction");
  FailRequest();
}

void LwkMarket::FailRequest() {
  const auto request = std::exchange(_pending, std::nullopt);
  if (!request) return;
  ShowStoreOverlay(false);
  request->onFailed(request->ProductId);
}

void LwkMarket::MarkAsPayer() {
  if (!_profile.purchasedAtLeastOneIAP) {
    _profile.OnPurchaseProductIAP(_getGlobalLevelIndex());
    _categorization.OnPurchaseProductIAP();
  }
  const bool early = _profile.levelOfFirstPurchase < _iapCatLevelLimit.intValue;
  Analytics::Analytics::SetIapCatUserProperty(early ? "before_limit" : "after_limit");
}

void LwkMarket::SendAnalytics(const Purchase& purchase, const PurchaseProductDetails& request) const {
  const int level = _getGlobalLevelIndex();
  Analytics::Analytics::SendIapPurchasedEvent(level, request.StoreOrigin, request.StoreType, purchase);
  Analytics::Analytics::TervaskInAppPurchaseEvent(
      purchase.TransactionId, level, purchase.LocalCurrency,
      purchase.LocalPrice.ToString({}, Engine::Culture::Invariant()),
      StoreUtility::GetProductFamily(purchase.ProductId), purchase.ProductId, "store", purchase.Receipt,
      purchase.LocalPrice.ToDouble(), purchase.SignedReceipt, purchase.StoreId, purchase.TransactionId);
}

}  // namespace Store
