#pragma once

#include <string>
#include <vector>

#include "platform/store/StoreProduct.h"

namespace Platform {

// A designer record: what the local store sells, as a real store's console would list it.
struct LocalStoreProducts {
  struct Listing {
    std::string id;
    ProductKind kind = ProductKind::Consumable;
    std::string title, germanTitle, description;
    Engine::Decimal price;
    std::string currency = "USD";
    int days = 0, trialDays = 0;  // of a subscription
  };

  std::vector<Listing> products;
};
BOOST_DESCRIBE_STRUCT(LocalStoreProducts::Listing, (),
                      (id, kind, title, germanTitle, description, price, currency, days, trialDays))
BOOST_DESCRIBE_STRUCT(LocalStoreProducts, (), (products))

}  // namespace Platform
