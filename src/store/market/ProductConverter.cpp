/*
 * Finds the configured product for a store product and overwrites it in place, so whoever shares
 * that object sees the new price without fetching it again.
 */
#include "store/market/ProductConverter.h"

#include "core/utilities/CurrencyUtilities.h"
#include "framework/Debug.h"
#include "store/market/ProductExtensions.h"

namespace Store {

std::shared_ptr<Core::Product> ProductConverter::ResolveProductId(const std::string& productId) const {
  if (productId.empty()) {
    Quillon::Debug::LogError("[IAP] Tried to resolve a null product id.");
    return nullptr;
  }
  for (const auto& product : QuillonProducts) {
    if (product->ProductId == productId) return product;
  }
  return nullptr;
}

std::shared_ptr<Core::Product> ProductConverter::PluginProductToQnProduct(
    const Platform::StoreProduct& storeProduct) const {
  const auto product = ResolveProductId(storeProduct.id);
  if (!product) return nullptr;
  product->ProductType = ProductExtensions::ToQnProductType(storeProduct.kind);
  // An unavailable product takes over only its type; title, price and free days stay as they were.
  if (!storeProduct.available) return product;

  product->Title = storeProduct.title;
  product->Description = storeProduct.description;
  product->LocalizedPriceString = storeProduct.priceText;
  product->LocalizedPrice = storeProduct.price;
  product->IsoCurrencyCode = storeProduct.currency;
  product->CurrencySymbol =
      QuillonCore::Utilities::CurrencyUtilities::GetCurrencySymbol(storeProduct.currency);
  product->FreeDays = storeProduct.freeDays;
  // Comes after the price and currency are set, because the formatter was built on this same
  // product.
  product->Formatter.CreateFormat();
  return product;
}

}  // namespace Store
