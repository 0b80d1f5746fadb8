#include "store/LwkMarket.h"

#include <set>
#include <utility>

#include "analytics/Analytics.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/SaleItems.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/segmentation/PlayerCategorization.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "store/BoughtItems.h"
#include "store/OrderedGoods.h"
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

// An offer may not know yet that the account has one removal of advertisements, as on a new device: whichever
// the player asks for, the store gives that one back instead of selling another.
const std::string& OwnedInPlaceOf(const std::string& productId) {
  const IMarket* market = MarketManager::ReadyMarket();
  if (!market || !Packs::RemovesAds(productId)) return productId;
  for (const auto& product : market->AvailableProducts()) {
    if (Packs::RemovesAds(product->ProductId) && market->IsOwned(product->ProductId))
      return product->ProductId;
  }
  return productId;
}

}  // namespace

LwkMarket::LwkMarket(std::function<int()> getGlobalLevelIndex, Metagame::PlayerProfileData& playerProfileData,
                     Metagame::PlayerCategorization& playerCategorization,
                     const Metagame::ScriptableIntValue& iapCatLevelLimitConfig,
                     Engine::Callback<> saveOnPurchase)
    : _getGlobalLevelIndex(std::move(getGlobalLevelIndex)),
      _profile(playerProfileData),
      _categorization(playerCategorization),
      _iapCatLevelLimit(iapCatLevelLimitConfig),
      _save(std::move(saveOnPurchase)) {
  WaitForMarket().OnEnd({this, &LwkMarket::Subscribe});
}

Engine::CallbackList<const std::string&>& LwkMarket::OnGrantedWithoutOffer() {
  static Engine::RunLocal<Engine::CallbackList<const std::string&>> granted;
  return *granted;
}

Engine::CallbackList<>& LwkMarket::OnOwnedAlready() {
  static Engine::RunLocal<Engine::CallbackList<>> owned;
  return *owned;
}

Engine::CallbackList<>& LwkMarket::OnPaymentPending() {
  static Engine::RunLocal<Engine::CallbackList<>> pending;
  return *pending;
}

// Once the market is started the catalogue listens, which must hear of a purchase first; the store answers
// on a later frame, with what was paid for in an earlier run.
Engine::Task<void> LwkMarket::WaitForMarket() {
  co_await Engine::Until([] { return Store::Instance() && Store::Instance()->Assortments(); });
}

void LwkMarket::Subscribe() {
  const auto manager = MarketManager::Instance();
  if (!manager) return;  // the run ends
  manager->Market().Granters.push_back({"items", {this, &LwkMarket::Grant}});
  manager->Market().OnPurchasedProductSuccess.Add(this, &LwkMarket::OnPurchaseProductIAP);
  manager->Market().OnPurchasedProductFailure.Add(this, [](PurchaseFailReason reason) {
    if (reason == PurchaseFailReason::DuplicateTransaction)
      Quillon::Debug::Log("[QHXPURCHASE]  skipping failed purchase because it's a duplicate transaction");
  });
  manager->Market().OnMarketReady.Add(this, [] { CheckOffers(); });
}

// An offer is free when the catalogue lacks its product, and shows no price when the store does.
void LwkMarket::CheckOffers() {
  std::set<std::string> products;
  for (const Metagame::SaleItem* offer : Metagame::SoldSaleItems())
    products.insert(offer->productId);
  if (const auto& noAds = Metagame::GameConfiguration::Get().NoAdsSaleItems)
    products.insert(noAds->noAd.productId);
  const IMarket& market = MarketManager::Instance()->Market();
  for (const std::string& id : products) {
    if (id.empty() || market.FindAvailableProduct(id)) continue;
    const char* fault = market.FindQnProductInfo(id) ? "The store has no price for " : "The catalogue lacks ";
    Quillon::Debug::LogError("[IAP] " + (fault + id) + ", which a sale offers.");
  }
}

bool LwkMarket::PurchaseProduct(const std::string& productId, const std::string& origin,
                                const std::string& storeType, Answer onPurchased, Answer onFailed,
                                const Metagame::Rewards& goods) {
  const auto manager = MarketManager::Instance();
  if (manager && manager->Market().IsPurchaseInProgress()) {  // it keeps its overlay and gets its answer
    Quillon::Debug::LogWarning("[IAP] Another purchase is already in progress.");
    onFailed(productId);
    OnPaymentPending()();
    return false;
  }
  if (const std::string& owned = OwnedInPlaceOf(productId); owned != productId)
    return PurchaseProduct(owned, origin, storeType, std::move(onPurchased), std::move(onFailed));
  ShowStoreOverlay(true);
  const auto takeBack = OrderedGoods::Keep(productId, goods.empty() ? Packs::RewardsOf(productId) : goods);
  const PurchaseProductDetails request{origin, storeType, productId, std::move(onPurchased), onFailed};
  const auto onAnswer = [this, request, takeBack](PurchaseOutcome outcome, const Purchase& purchase) {
    --_openOrders;
    if (purchase.ProductId.empty()) takeBack();  // nothing was sold
    OnAnswer(request, outcome, purchase);
  };
  ++_openOrders;
  if (manager && manager->Market().PurchaseProduct(productId, {this, onAnswer})) return true;
  --_openOrders;
  takeBack();
  ShowStoreOverlay(false);
  onFailed(productId);
  return false;
}

// Of a restored purchase the player has had the items.
void LwkMarket::Grant(const Purchase& purchase) {
  const IMarket& market = MarketManager::Instance()->Market();
  const Core::Product* product = market.FindQnProductInfo(purchase.ProductId);
  if (!market.IsFirstDelivery(purchase) || (product && product->IsSubscription())) return;
  OrderedGoods::Demand(purchase.ProductId);
  const Metagame::Rewards goods = OrderedGoods::Of(purchase.ProductId);
  Metagame::DataManager::Get()->UpdateUserInventoryFromRewards(goods);
  BoughtItems::Note(goods);
}

void LwkMarket::OnPurchaseProductIAP(const Purchase& purchase, bool isRestore) {
  Quillon::Debug::LogFormat("[IAP] LWK just purchased {0}, isRestore: {1}", {purchase.ProductId, isRestore});
  OrderedGoods::Forget(purchase.ProductId);  // not earlier: another part of the goods may have failed
  MarkAsPayer();
  _save();
  const bool isLate = isRestore && MarketManager::Instance()->Market().IsFirstDelivery(purchase);
  if (isLate) AnnounceWithoutOffer(purchase.ProductId);
  if (!isRestore && _openOrders == 0) SendAnalytics(purchase, {});  // a tester has bought it
}

void LwkMarket::OnAnswer(const PurchaseProductDetails& request, PurchaseOutcome outcome,
                         const Purchase& purchase) {
  ShowStoreOverlay(false);
  if (outcome == PurchaseOutcome::Bought) {
    ShowPurchase(request);
    return SendAnalytics(purchase, request);
  }
  request.onFailed(request.ProductId);
  if (outcome == PurchaseOutcome::Owned) OnOwnedAlready()();
  if (outcome == PurchaseOutcome::Pending) OnPaymentPending()();
}

// An offer that is gone, or fails, must still count as taken.
void LwkMarket::ShowPurchase(const PurchaseProductDetails& request) {
  try {
    if (request.onPurchased.Lives()) return request.onPurchased(request.ProductId);
  } catch (...) {
    Quillon::Debug::LogException(std::current_exception(), "LwkMarket");
  }
  AnnounceWithoutOffer(request.ProductId);
}

void LwkMarket::AnnounceWithoutOffer(const std::string& productId) {
  Metagame::DataManager::Get()->InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY);
  OnGrantedWithoutOffer()(productId);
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
