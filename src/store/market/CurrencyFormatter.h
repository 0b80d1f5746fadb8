#pragma once

#include <string>

#include "engine/values/Decimal.h"

namespace Store {

namespace Core {
struct Product;
}

// Writes prices as the store does. What the product itself costs is the store's own text; an amount that is
// worked out gets the signs that stand around the number there.
class CurrencyFormatter {
 public:
  explicit CurrencyFormatter(const Core::Product& product) : _product(product) {}

  void CreateFormat();  // when the store has told the price

  std::string FormatPriceAsLocalizedString() const;
  std::string FormatPriceAsLocalizedString(float price) const;
  std::string FormatPriceAsLocalizedStringWithFactor(float factor) const;

 private:
  std::string Format(Engine::Decimal amount) const;

  const Core::Product& _product;
  std::string _before, _after;  // the number
};

}  // namespace Store
