#pragma once

#include <memory>
#include <string>
#include <vector>

#include "store/market/CurrencyFormatter.h"
#include "store/market/ProductType.h"

namespace Store::Core {

// A product as the market knows it. There is one object for each, which gets its price when the store
// answers.
struct Product {
  Product() = default;
  Product(std::string productId, ::Store::ProductType type)
      : ProductId(std::move(productId)), ProductType(type) {}
  Product(const Product&) = delete;

  std::string ProductId;
  ::Store::ProductType ProductType = ::Store::ProductType::Consumable;
  std::string Title, Description;
  std::string LocalizedPriceString;  // the store's own text
  Engine::Decimal LocalizedPrice;
  std::string IsoCurrencyCode, CurrencySymbol;
  int FreeDays = 0;  // that this account still gets before it pays
  CurrencyFormatter Formatter{*this};

  bool IsSubscription() const { return ProductType == ::Store::ProductType::Subscription; }
};

using Products = std::vector<std::shared_ptr<Product>>;

// nullptr when there is none.
inline Product* FindProduct(const Products& products, const std::string& productId) {
  for (const auto& product : products) {
    if (product->ProductId == productId) return product.get();
  }
  return nullptr;
}

}  // namespace Store::Core
