#include "store/shop/StorePopup.h"

#include <algorithm>

#include "ads/AdUnitAvailabilityController.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "framework/native/Native.h"
#include "metagame/config/GameConfiguration.h"
#include "store/LwkMarket.h"
#include "store/catalog/IStore.h"
#include "store/catalog/Packs.h"
#include "store/catalog/StoreUtility.h"
#include "store/market/MarketManager.h"
#include "store/shop/BeginnerBundle.h"
#include "store/shop/INoAdsOffer.h"
#include "store/shop/NoAdsStoreItem.h"
#include "store/shop/StoreOrder.h"
#include "store/shop/StoreVipPackage.h"
#include "store/shop/UserProfile.h"

namespace Store {

using Engine::SceneObject;

namespace {

bool CheckIfStoreAvailable() {
  return Engine::Device::HasNetwork() && StoreUtility::IsStoreReady();
}

// False when the catalogue or the market lacks the product, or there is nothing in it.
bool Bind(StoreItem& pack, const std::string& productId, StoreItem::BuyAction onBuy) {
  const auto* listed = Store::Instance()->FindProduct(productId);
  const auto* sold = MarketManager::ReadyMarket()->FindAvailableProduct(productId);
  const Metagame::Rewards goods = Packs::RewardsOf(productId);
  if (!listed || !sold || (goods.empty() && !Packs::RemovesAds(productId))) return false;

  pack.itemInfo = {.productName = pack.itemInfo.productName,
                   .productId = productId,
                   .goods = goods,
                   .price = sold->Formatter.FormatPriceAsLocalizedString()};
  for (const auto& [id, count] : listed->Items)
    pack.itemInfo.SetCount(id, count);
  pack.SetupView(std::move(onBuy));
  return true;
}

// Its index among all children; the end when none fits.
template <class Test>
int IndexOfFirstShown(const SceneObject& list, Test test) {
  const auto& rows = list.Children();
  const auto found =
      std::ranges::find_if(rows, [&](SceneObject* row) { return row->ActiveSelf() && test(*row); });
  return static_cast<int>(found - rows.begin());
}

}  // namespace

void StorePopup::Initialize(Engine::Ref<IStorePopupHandler> iStorePopupHandler) {
  _iStorePopupHandler = iStorePopupHandler;
  for (SceneObject* child : productsContent->Object().Children()) {
    if (auto* pack = child->Get<StoreItem>()) _storeItems[pack->itemInfo.productName] = pack;
  }
  if (moreButton) moreButton->onClick.Add(this, &StorePopup::Expand);
  if (vipPackage) vipPackage->Setup().Detach();
  if (isMenuStore) SetupView(StoreOpenOrigin::Menu, false, false);
  WaitForMarketReady().Detach();
}

// Each opening builds the list, so only a store that is in sight needs these.
Engine::Task<void> StorePopup::WaitForMarketReady() {
  co_await Engine::Until([] { return MarketManager::Instance() && Store::Instance(); }, DestroyToken());
  Store::Instance()->OnCatalogueChanged.Add(this, &StorePopup::Refresh);
  IMarket& market = MarketManager::Instance()->Market();
  market.OnMarketReady.Add(this, &StorePopup::Refresh);
  market.OnRestoreProductsSuccess.Add(this, &StorePopup::Refresh);
  LwkMarket::OnOwnedAlready().Add(this, &StorePopup::Refresh);
  if (isMenuStore) Refresh();  // it may be ready already
}

void StorePopup::SetupView(StoreOpenOrigin origin, bool isCompact, bool isExpand) {
  _origin = origin;
  _isCompact = isCompact && !isExpand;
  masterObject->SetActive(true);
  OpenList();
}

void StorePopup::Expand() {
  _isCompact = false;
  OpenList();
}

void StorePopup::OpenList() {
  if (moreButton) moreButton->Object().SetActive(_isCompact);
  Refresh();
  SetupSize();
  // Not by its normalized position, which goes by the height of the last layout.
  scrollRect->StopMovement();
  productsContent->SetAnchoredPosition({});
  onListOpened();
}

void StorePopup::Refresh() {
  const bool available = CheckIfStoreAvailable();
  unavailablePopup->SetActive(!available);
  scrollRect->Object().SetActive(available);
  if (available) SetupStore();
}

// The network may come back while the player stands before the closed store.
void StorePopup::Update() {
  if (unavailablePopup->ActiveSelf() && CheckIfStoreAvailable()) Refresh();
}

void StorePopup::SetupSize() {
  const Engine::Vector2 screen = Engine::Screen::Size();
  const bool isShortPhone = !Quillon::Native::IsTablet() && screen.x / screen.y > 0.5f;
  productsContent->Object().SetLocalScale(_isCompact && isShortPhone ? compactShortSize : 1);
}

void StorePopup::SetupStore() {
  BindPacks();
  OrderStore();
  if (adsPackages) PlaceAdsPackages();
  if (moreButton) moreButton->Object().MoveLast();
  if (vipPackage) PlaceVipPackage();
}

// Afterwards exactly those are shown that can be bought.
void StorePopup::BindPacks() {
  for (const auto& [name, pack] : _storeItems)
    pack->Object().SetActive(false);
  for (const Assortment& assortment : *Store::Instance()->Assortments()) {
    for (const auto& product : assortment.Products) {
      const auto pack = _storeItems.find(StoreItemInfo::NameOf(product.ProductId));
      if (pack != _storeItems.end())
        Bind(*pack->second, product.ProductId, {this, &StorePopup::OnTryToPurchaseProduct});
    }
  }
}

// A pack's place is that of the first entry that holds its name.
void StorePopup::OrderStore() {
  const auto& order = Metagame::GameConfiguration::Get().StoreOrder->GetStoreOrder(
      UserProfile::GetUserCategory(), _isCompact);
  std::multimap<std::ptrdiff_t, SceneObject*> byPlace;
  for (const auto& pack : _storeItems) {
    const std::string& name = pack.first;
    const auto entry =
        std::ranges::find_if(order, [&](const auto& one) { return one.find(name) != std::string::npos; });
    const bool offered =
        entry != order.end() && (name != BeginnerBundle::PackName || BeginnerBundle::IsOnSale());
    if (!offered) pack.second->Object().SetActive(false);
    byPlace.emplace(entry - order.begin(), &pack.second->Object());
  }
  for (const auto& [place, pack] : byPlace)
    pack->MoveLast();
}

// In front of the coin packs, in a game that offers this elsewhere, too.
void StorePopup::PlaceAdsPackages() {
  adsPackages->SetActive(false);
  if (_isCompact || !Engine::Scenes::Find<INoAdsOffer>()) return;
  if (Ads::AdUnitAvailabilityController::IsAnyNoAdsItemPurchased()) return;

  for (const auto& pack : {adsItem, adsCoinsItem}) {
    if (!pack) continue;
    const std::string productId = pack->OfferedProductId();
    const bool isSold =
        Packs::RemovesAds(productId) && Bind(*pack, productId, {this, &StorePopup::OnTryPurchaseAds});
    pack->Object().SetActive(isSold);
    if (isSold) adsPackages->SetActive(true);
  }
  adsPackages->MoveLast();
  adsPackages->SetSiblingIndex(IndexOfFirstShown(productsContent->Object(), [](const SceneObject& row) {
    return row.Get<StoreItem>() && row.Get<StoreItem>()->isCoins;
  }));
}

// In the second place, also while it is hidden: it may learn only later that it is to be shown.
void StorePopup::PlaceVipPackage() {
  vipPackage->Object().MoveLast();
  const int first = IndexOfFirstShown(productsContent->Object(), [](const SceneObject&) { return true; });
  vipPackage->Object().SetSiblingIndex(first + 1);
}

}  // namespace Store
