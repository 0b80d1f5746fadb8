/*
 * Builds the market for the run, starts it after a bounded wait for the analytics services, and
 * passes purchases on to attribution and the event hub. CreateInstance wires the market and its
 * listeners before it stores the manager, so Instance never hands out a half-built one. Initialize
 * has to follow: until the market has started and the store has answered, ReadyMarket returns
 * nullptr.
 */
#include "store/market/MarketManager.h"

#include "analytics/Analytics.h"
#include "engine/base/Run.h"
#include "engine/flow/Waits.h"
#include "engine/objects/ObjectTemplate.h"
#include "framework/Debug.h"
#include "framework/EventManager.h"
#include "framework/TestDevice.h"
#include "platform/vendoranalytics/VendorAnalyticsService.h"
#include "store/market/PlatformMarket.h"

namespace Store {

using Quillon::Debug;
using Quillon::ModuleStatus;

namespace {

Engine::RunLocal<Engine::Ref<MarketManager>> marketManager;

}  // namespace

Engine::Ref<MarketManager> MarketManager::Instance() {
  return *marketManager;
}

MarketManager& MarketManager::CreateInstance(Quillon::EventManager& eventManager) {
  // A repeated call returns the existing manager and ignores the eventManager passed to it.
  if (*marketManager) return **marketManager;
  auto& manager = Engine::MakeKept<MarketManager>("Quillon - MarketManager");
  manager._eventManager = &eventManager;
  manager.CreateMarket();
  *marketManager = manager;
  return manager;
}

IMarket* MarketManager::ReadyMarket() {
  const auto manager = Instance();
  return manager && manager->Market().Status() == ModuleStatus::Ready ? &manager->Market() : nullptr;
}

void MarketManager::CreateMarket() {
  Debug::LogBreadcrumb(*this, "CreateMarket");
  _market = std::make_shared<PlatformMarket>(Platform::StoreService::Current());
  // The holder subscribes to the purchase callback in its constructor, so it needs a finished
  // market and is registered before HandlePurchasedProduct.
  _mementos = std::make_shared<::Store::MarketMementoHolder>(*_market);
  _market->OnPurchasedProductSuccess.Add(this, &MarketManager::HandlePurchasedProduct);
}

Engine::Task<void> MarketManager::Initialize(std::function<Core::Products()> products) {
  Debug::LogBreadcrumb(*this, "Initialize");
  if (_market->Status() != ModuleStatus::WaitingInitialization) co_return;
  try {
    const bool tester = Quillon::TestDevice::Instance().IsEnabled();
    const Engine::Task<void> services = Platform::VendorAnalyticsService::Current().Initialize(
        tester ? StagingEnvironment : ProductionEnvironment);
    // A timeout or a failure of the services is only logged, so neither can keep the market from
    // starting.
    const bool answered =
        co_await Engine::Within(ServicesPatienceSeconds, [services] { return services.Done(); });
    if (answered) services.Result();
    Debug::Log(answered ? "[IAP] Gaming services have been initialized."
                        : "[IAP] Gaming services don't answer.");
  } catch (const std::exception& error) {
    Debug::LogWarning(std::string("[IAP] Gaming services failed to initialize: ") + error.what());
  }
  // The component may have been destroyed during the wait, so its members are not touched before
  // this check.
  if (IsDestroyed()) co_return;
  _isInitialized = true;
  _market->Initialize(*this, products());
}

void MarketManager::HandlePurchasedProduct(const Purchase& purchase, bool isRestore) {
  // A restore brings no new revenue, so attribution skips it, while the hub hears of both kinds
  // and gets the flag.
  if (!isRestore) {
    const Core::Product* product = _market->FindQnProductInfo(purchase.ProductId);
    Analytics::Analytics::SendAppsFlyerPurchaseEvent(
        purchase.LocalCurrency, purchase.LocalPrice.ToString({}, Engine::Culture::Invariant()),
        purchase.ProductId, product && product->IsSubscription());
  }
  _eventManager->EmitOnProductPurchased(purchase, isRestore);
}

}  // namespace Store
