#pragma once

#include <functional>
#include <string>

#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "metagame/rewards/BaseReward.h"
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

// The meta-game's door to the market: it asks for the purchases and grants what they hold. DataManager owns
// it and forwards PurchaseProduct.
class LwkMarket final : public Engine::Mortal {
 public:
  using Answer = PurchaseProductDetails::Answer;

  LwkMarket(std::function<int()> getGlobalLevelIndex, Metagame::PlayerProfileData& playerProfileData,
            Metagame::PlayerCategorization& playerCategorization,
            const Metagame::ScriptableIntValue& iapCatLevelLimitConfig, Engine::Callback<> saveOnPurchase);

  // One of the two is called, once; `onFailed` at once when the market refuses, and then the result is false.
  // By the time of `onPurchased` the player has the goods, and only the counter of coins hasn't been told:
  // the offer lets them fly, or calls InvokeItemChangedEvent. `goods` are what the offer promises; none: what
  // the catalogue lists.
  bool PurchaseProduct(const std::string& productId, const std::string& origin, const std::string& storeType,
                       Answer onPurchased, Answer onFailed, const Metagame::Rewards& goods = {});

  // Of a purchase that has come without its offer, as after the end of the game: for offers that are sold
  // only once.
  static Engine::CallbackList<const std::string& /*productId*/>& OnGrantedWithoutOffer();
  // After `onFailed`, when the store has sold nothing because the account owns the product. What lasts of it,
  // as the removal of advertisements, has been restored; its coins were given when it was paid for.
  static Engine::CallbackList<>& OnOwnedAlready();
  // After `onFailed`, while a payment is under way: its goods come later.
  static Engine::CallbackList<>& OnPaymentPending();

 private:
  Engine::Task<void> WaitForMarket();
  void Subscribe();
  static void CheckOffers();
  void Grant(const Purchase& purchase);
  void OnPurchaseProductIAP(const Purchase& purchase, bool isRestore);
  void OnAnswer(const PurchaseProductDetails& request, PurchaseOutcome outcome, const Purchase& purchase);
  static void ShowPurchase(const PurchaseProductDetails& request);
  static void AnnounceWithoutOffer(const std::string& productId);
  void MarkAsPayer();
  void SendAnalytics(const Purchase& purchase, const PurchaseProductDetails& request) const;

  std::function<int()> _getGlobalLevelIndex;
  Metagame::PlayerProfileData& _profile;
  Metagame::PlayerCategorization& _categorization;
  const Metagame::ScriptableIntValue& _iapCatLevelLimit;
  Engine::Callback<> _save;
  int _openOrders = 0;  // each is reported with its answer
};

}  // namespace Store
