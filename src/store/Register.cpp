/*
 * Registers the store's saved record types and debug pages, and gives the framework the functions
 * that start the market, the catalogue and VIP. These meet through shared instances: StartMarket
 * creates the MarketManager, StartCatalog publishes the StoreModule as the store's instance, and
 * StartVip passes on the manager's market if there is one. The market therefore has to start
 * before the other two.
 */
#include "store/Register.h"

#include "debug/menu/DebugPages.h"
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
#include "store/pages/IAPDebugMenu.h"
#include "store/pages/StoreDebugMenu.h"
#include "store/pages/VipStatusDebugMenu.h"
#include "store/vip/LwkVipLevelFrequencyPromoShowRules.h"
#include "store/vip/Vip.h"
#include "store/vip/VipLinks.h"
#include "store/vip/VipPromoShowRules.h"
#include "store/vip/look/VipLook.h"
#include "store/vip/views/VipUi.h"

namespace Store {

namespace {

const Quillon::AppDeclination& ThisApp() {
  return *Quillon::AppDeclinationManager::AppDeclination();
}

void StartMarket() {
  // Leaves before a manager exists, so without purchases MarketManager::Instance() stays empty and
  // callers have to check it.
  if (!ThisApp().IAPEnabled) throw Quillon::DisableModuleException();
  MarketManager::CreateInstance(Quillon::EventManager::Instance());
}

void StartCatalog() {
  StoreModule& store = StoreModule::CreateInstance();
  // The flag is the one that StartMarket checks, so the catalogue reaches for the manager only
  // when one was to be created.
  store.Initialize(*Quillon::Inventory::Instance(), Quillon::RemoteConfig::Instance(), ThisApp().IAPEnabled);
  // From here on the game can find the store, though its catalogue may still be empty: it is read
  // in a coroutine, perhaps only after a fetch.
  Store::SetInstance(&store);
}

void StartVip() {
  const Quillon::AppDeclination& app = ThisApp();
  if (!app.VipData.VipEnabled) return;
  const auto manager = MarketManager::Instance();
  Vip::Instance()->Initialize(&Quillon::RemoteConfig::Instance(), manager ? &manager->Market() : nullptr,
                              Quillon::Inventory::Instance().Get(), app.VipData, app.UserAgreementLink,
                              app.PrivacyAndPolicyLink, std::make_shared<VipUi>());
}

}  // namespace

void Register() {
  Engine::Records::Register<Platform::LocalStoreProducts>();
  Engine::Records::Register<VipLinks>();
  Engine::Records::Register<VipPromoShowRules, AVipPromoShowRules>();
  Engine::Records::Register<LwkVipLevelFrequencyPromoShowRules, AVipPromoShowRules>();
  Look::RegisterVipViews();

  using QuillonCore::DebugSystem::DebugPages;
  DebugPages::Add<Quillon::StoreDebugMenu>();
  DebugPages::Add<Quillon::VipStatusDebugMenu>();
  DebugPages::Add<Quillon::Modules::IAP::IAPDebugMenu>();
}

void AddMarketModule(Quillon::QuillonInitializer& framework) {
  framework.AddModule("NativeMarket", StartMarket, []() -> Engine::Ref<Quillon::IModuleStatus> {
    // Looked up at each call, because the manager doesn't exist yet when the module is added.
    return MarketManager::Instance() ? &MarketManager::Instance()->Market() : nullptr;
  });
}

void AddStoreModules(Quillon::QuillonInitializer& framework) {
  constexpr bool asynchronous = true;
  framework.AddModule("Store", StartCatalog, nullptr, nullptr, asynchronous);
  framework.AddModule("VIP Status", StartVip, nullptr, nullptr, asynchronous);
}

}  // namespace Store
