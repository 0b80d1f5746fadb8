/*
 * Defines the reasons a purchase can fail, numbered 0 to 7.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Store {

enum class PurchaseFailReason {
  PurchasingUnavailable = 0,
  ExistingPurchasePending = 1,
  ProductUnavailable = 2,
  SignatureInvalid = 3,
  UserCancelled = 4,
  PaymentDeclined = 5,
  DuplicateTransaction = 6,
  Unknown = 7,
};
// The list repeats the enumerators by hand; one left out here has no description to be looked up
// by.
BOOST_DESCRIBE_ENUM(PurchaseFailReason, PurchasingUnavailable, ExistingPurchasePending, ProductUnavailable,
                    SignatureInvalid, UserCancelled, PaymentDeclined, DuplicateTransaction, Unknown)

}  // namespace Store
