#pragma once

#include <string>

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"

namespace Platform {

enum class ProductKind { Consumable = 0, NonConsumable = 1, Subscription = 2 };
BOOST_DESCRIBE_ENUM(ProductKind, Consumable, NonConsumable, Subscription)

// A product as the store describes it, with the player's latest transaction for it.
struct StoreProduct {
  std::string id;
  ProductKind kind = ProductKind::Consumable;
  bool available = false;
  std::string title, description;
  Engine::Decimal price;
  std::string currency, priceText;
  int freeDays = 0;                    // that this account would get first, when it subscribes now
  std::string transactionId, receipt;  // empty when the player doesn't own it
  bool unconfirmed = false;            // paid, and the game has not said yet that the player got it
};

enum class StoreAnswer { True, False, Unsupported };
BOOST_DESCRIBE_ENUM(StoreAnswer, True, False, Unsupported)

struct SubscriptionInfo {
  std::string productId;
  Engine::DateTime purchaseDate, expireDate;  // UTC
  StoreAnswer isSubscribed = StoreAnswer::Unsupported;
  StoreAnswer isFreeTrial = StoreAnswer::Unsupported;
  StoreAnswer isAutoRenewing = StoreAnswer::Unsupported;
  StoreAnswer isCancelled = StoreAnswer::Unsupported;
  StoreAnswer isExpired = StoreAnswer::Unsupported;
};

enum class StoreFailureReason {
  PurchasingUnavailable,
  ExistingPurchasePending,
  ProductUnavailable,
  SignatureInvalid,
  UserCancelled,
  PaymentDeclined,
  DuplicateTransaction,
  Unknown,
};
BOOST_DESCRIBE_ENUM(StoreFailureReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
                    SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

struct StoreFailure {
  StoreFailureReason reason = StoreFailureReason::Unknown;
  std::string code, message;  // the store's own
};

}  // namespace Platform
