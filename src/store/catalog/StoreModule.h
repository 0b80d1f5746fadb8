/*
 * Declares a class with three roles: a framework module with its own status, the IStore that the
 * game asks, and the register through which a market can have a product's items granted.
 * Initialize has to come first, as it sets the inventory and settings that the rest uses. Until
 * the settings are applied, lookups see an empty catalogue.
 */
#pragma once

#include "engine/flow/Task.h"
#include "framework/IRemoteConfig.h"
#include "framework/Module.h"
#include "store/catalog/IStore.h"
#include "store/market/IMarket.h"

namespace Store {

// Reads the catalogue from the remote settings, starts the market with its products, and puts what is bought
// into the framework's inventory.
class StoreModule final : public Quillon::Module<StoreModule>,
                          public IStore,
                          public IMarketConsumableRegister {
 public:
  // The shipped catalogue is found under the same key as the remote one.
  static constexpr const char* RemoteConfigKey = "StoreConfig";

  struct Config {
    std::vector<Assortment> Assortments;
    std::vector<PriceList> PriceLists;
  };

  void Initialize(Quillon::IInventory& inventory, Quillon::IRemoteConfig& remoteConfig,
                  bool nativeMarketEnabled);
  void InitializeMarket();  // once
  void ApplyPurchasedNonConsumables();

  // Whatever a remote catalogue says.
  static std::vector<Quillon::ItemConfig> ShippedItemsOf(const std::string& productId);

  bool UseInternalStatus() const override { return true; }
  void Purchase(const std::string& productId) override;
  bool Purchase(const PriceEntry& item) override;
  // Depends on the market, not on the catalogue: without one it stays nullptr even after loading,
  // while PriceLists() still answers.
  const std::vector<Assortment>* Assortments() const override {
    return _market ? &_config.Assortments : nullptr;
  }
  const std::vector<PriceList>& PriceLists() const override { return _config.PriceLists; }
  bool HasMadeAtLeastOnePurchase() const override;
  const StoreSystem::Product* FindProduct(const std::string& productId) const override;
  bool ApplyConsumable(const std::string& productId) override { return GrantItems(productId); }

 private:
  Engine::Task<void> ApplyConfigAsync();
  Core::Products MarketProducts() const;
  void GrantPurchase(const Quillon::Purchase& purchase);
  bool GrantItems(const std::string& productId);

  Engine::Ref<Quillon::IInventory> _inventory;
  Engine::Ref<Quillon::IRemoteConfig> _remoteConfig;
  bool _nativeMarketEnabled = false;
  // Replaced as a whole when settings are applied, which invalidates pointers that FindProduct has
  // given out.
  Config _config;
  // Empty until InitializeMarket has run; being set also marks that step as done.
  Engine::Ref<IMarket> _market;
};
BOOST_DESCRIBE_STRUCT(StoreModule::Config, (), (Assortments, PriceLists))

}  // namespace Store
