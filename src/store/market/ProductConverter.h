#pragma once

#include "platform/store/StoreProduct.h"
#include "store/market/Product.h"

namespace Store {

// Fills the configured products with what the store says of them.
class ProductConverter {
 public:
  explicit ProductConverter(Core::Products quillonProducts) : QuillonProducts(std::move(quillonProducts)) {}

  const Core::Products QuillonProducts;

  // None for an id that is not configured.
  std::shared_ptr<Core::Product> ResolveProductId(const std::string& productId) const;
  std::shared_ptr<Core::Product> PluginProductToQnProduct(const Platform::StoreProduct& storeProduct) const;
};

}  // namespace Store
