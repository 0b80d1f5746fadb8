/*
 * Defines the product kinds under fixed numbers, with a helper that tests for one of them.
 */
#pragma once

#include "engine/base/Describe.h"

namespace Store {

enum class ProductType { Consumable = 0, NonConsumable = 10, Subscription = 20 };
// Boost.Describe knows just the enumerators listed here, so a new one must be added to this list
// too.
BOOST_DESCRIBE_ENUM(ProductType, Consumable, NonConsumable, Subscription)

struct ProductTypeHelper {
  static bool IsConsumable(ProductType type) { return type == ProductType::Consumable; }
};

}  // namespace Store
