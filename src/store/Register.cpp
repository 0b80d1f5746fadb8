#include "store/Register.h"

#include "engine/storage/Records.h"
#include "framework/AppDeclinationManager.h"
#include "framework/EventManager.h"
#include "framework/ModuleExceptions.h"
#include "framework/QuillonInitializer.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/Inventory.h"
#include "platform/store/LocalStoreProducts.h"
#include "store/catalog/StoreModule.h"
#include "store/market/MarketManager.h"
#include "store/vip/VipLinks.h"

namespace Store {

namespace {

const Quillon::AppDeclination& ThisApp() {
  return *Quillon::AppDeclinationManager::AppDeclination();
}

void StartMarket() {
  if (!ThisApp().IAPEnabled) throw Quillon::DisableModuleException();
  MarketManager::CreateInstance(Quillon::EventManager::Instance());
}

void StartCatalog() {
  const auto store = StoreModule::Instance();
  store->Initialize(*Quillon::Inventory::Instance(), Quillon::RemoteConfig::Instance(), ThisApp().IAPEnabled);
  Store::SetInstance(store);
}

void StartVip() {
  throw Quillon::DisableModuleException();
}

}  // namespace

void Register() {
  Engine::Records::Register<Platform::LocalStoreProducts>();
  Engine::Records::Register<VipLinks>();
}

void AddMarketModule(Quillon::QuillonInitializer& framework) {
  framework.AddModule("NativeMarket", StartMarket, []() -> Engine::Ref<Quillon::IModuleStatus> {
    return MarketManager::Instance() ? &MarketManager::Instance()->Market() : nullptr;
  });
}

void AddStoreModules(Quillon::QuillonInitializer& framework) {
  constexpr bool asynchronous = true;
  framework.AddModuleWithInstance(
      "Store", [] { return &StoreModule::CreateInstance(); }, StartCatalog, nullptr, asynchronous);
  framework.AddModule("VIP Status", StartVip, nullptr, nullptr, asynchronous);
}

}  // namespace Store
