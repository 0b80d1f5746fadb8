#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "store/market/IMarket.h"

namespace Metagame {
struct PlayerCategorization;
struct PlayerProfileData;
struct ScriptableIntValue;
}  // namespace Metagame

namespace Store {

// A purchase that waits for the store.
struct PurchaseProductDetails {
  using Answer = Engine::Callback<const std::string& /*productId*/>;

  std::string StoreOrigin, StoreType;  // for analytics
  std::string ProductId;
  Answer onPurchased, onFailed;
};

// The meta-game's door to the market. DataManager owns it and forwards PurchaseProduct.
class LwkMarket final : public Engine::Mortal {
 public:
  using Answer = PurchaseProductDetails::Answer;

  LwkMarket(std::function<int()> getGlobalLevelIndex, Metagame::PlayerProfileData& playerProfileData,
            Metagame::PlayerCategorization& playerCategorization,
            const Metagame::ScriptableIntValue& iapCatLevelLimitConfig,
            Engine::Callback<> saveInventoryOnPurchase);

  // One of the two is called, once; `onFailed` at once when the market refuses, and then the result is false.
  // `onPurchased` grants the goods before it returns. When it is gone by then, as after the end of the game,
  // the player gets what the catalogue lists.
  bool PurchaseProduct(const std::string& productId, const std::string& origin, const std::string& storeType,
                       Answer onPurchased, Answer onFailed);

  // Of such a purchase, after the grant: for offers that are sold only once.
  static Engine::CallbackList<const std::string& /*productId*/>& OnGrantedFromCatalog();
  // After `onFailed`, when the store has sold nothing because the account owns the product. What lasts of it,
  // as the removal of advertisements, has been restored; its coins were given when it was paid for.
  static Engine::CallbackList<>& OnOwnedAlready();

 private:
  Engine::Task<void> WaitForMarket();
  void Subscribe();
  void OnPurchaseProductIAP(const Purchase& purchase, bool isRestore);
  void OnPurchaseProductIAPFailed(PurchaseFailReason reason);
  void FailRequest();
  void Grant(const Purchase& purchase, const Answer& onPurchased);
  void MarkAsPayer();
  void SendAnalytics(const Purchase& purchase, const PurchaseProductDetails& request) const;

  std::function<int()> _getGlobalLevelIndex;
  Metagame::PlayerProfileData& _profile;
  Metagame::PlayerCategorization& _categorization;
  const Metagame::ScriptableIntValue& _iapCatLevelLimit;
  Engine::Callback<> _saveInventory;
  std::optional<PurchaseProductDetails> _pending;
};

}  // namespace Store
