#pragma once

#include <string>

#include "engine/values/Decimal.h"

namespace Store {

namespace Core {
struct Product;
}

// Writes amounts with the currency's sign where the store puts it in the price of a product.
class CurrencyFormatter {
 public:
  explicit CurrencyFormatter(const Core::Product& product) : _product(product) {}

  void CreateFormat();  // when the store has told the price

  std::string FormatPriceAsLocalizedString() const;
  std::string FormatPriceAsLocalizedString(float price) const;
  std::string FormatPriceAsLocalizedStringWithFactor(float factor) const;

 private:
  bool PlaceSign(const std::string& sign);
  std::string Format(Engine::Decimal amount) const;

  const Core::Product& _product;
  std::string _before, _after;  // the number
};

}  // namespace Store
