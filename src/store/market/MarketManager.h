#pragma once

#include <functional>
#include <memory>

#include "engine/flow/Task.h"
#include "engine/objects/Component.h"
#include "engine/objects/Ref.h"
#include "store/market/IMarket.h"
#include "store/market/MarketMementoHolder.h"

namespace Quillon {
class EventManager;
}

namespace Store {

class IMarketManager {
 public:
  virtual ~IMarketManager() = default;
  virtual IMarket& Market() const = 0;
  virtual bool IsInitialized() const = 0;  // the market was started; its status says how that went
};

// Owns the market for the whole run, and tells attribution and the framework's hub of each purchase.
class MarketManager final : public Engine::Component, public IMarketManager {
 public:
  static constexpr const char* ProductionEnvironment = "production";
  static constexpr const char* StagingEnvironment = "staging";
  static constexpr double ServicesPatienceSeconds = 5;  // the store does without them

  // Absent before the framework has started, and in a game without purchases.
  static Engine::Ref<MarketManager> Instance();
  static MarketManager& CreateInstance(Quillon::EventManager& eventManager);
  // nullptr unless it can sell.
  static IMarket* ReadyMarket();

  IMarket& Market() const override { return *_market; }
  bool IsInitialized() const override { return _isInitialized; }
  const ::Store::MarketMementoHolder& MarketMementoHolder() const { return *_mementos; }

  // Asks for the products only when the market starts, after a wait in which the catalogue may still change.
  Engine::Task<void> Initialize(std::function<Core::Products()> products);

 private:
  void CreateMarket();
  void HandlePurchasedProduct(const Purchase& purchase, bool isRestore);

  Quillon::EventManager* _eventManager = nullptr;
  std::shared_ptr<IMarket> _market;
  std::shared_ptr<::Store::MarketMementoHolder> _mementos;
  bool _isInitialized = false;
};

}  // namespace Store
