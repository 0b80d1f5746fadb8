/*
 * Keeps the text that the store puts before and after the number of a price, and sets worked-out
 * amounts between the two. CreateFormat has to run once the product has its price text; before
 * that, amounts come out without these signs.
 */
#include "store/market/CurrencyFormatter.h"

#include "core/utilities/CurrencyUtilities.h"
#include "store/market/Product.h"

namespace Store {

// The store's sign may be another than the currency's usual one, as "US$" or a wide yen.
void CurrencyFormatter::CreateFormat() {
  constexpr std::string_view digits = "0123456789";
  const std::string& text = _product.LocalizedPriceString;
  const std::size_t first = text.find_first_of(digits);
  // Without a digit from 0 to 9 there is nothing to split, and both parts stay as they were.
  if (first == std::string::npos) return;
  _before = text.substr(0, first);
  // Searching from the end keeps separators out of both parts: "US$1,299.00" gives "US$" and
  // nothing, "4,99 €" gives nothing and " €".
  _after = text.substr(text.find_last_of(digits) + 1);
}

std::string CurrencyFormatter::FormatPriceAsLocalizedString() const {
  const std::string& told = _product.LocalizedPriceString;
  return told.empty() ? Format(_product.LocalizedPrice) : told;
}

std::string CurrencyFormatter::FormatPriceAsLocalizedString(float price) const {
  return Format(Engine::Decimal(price));
}

std::string CurrencyFormatter::FormatPriceAsLocalizedStringWithFactor(float factor) const {
  return Format(_product.LocalizedPrice * Engine::Decimal(factor));
}

std::string CurrencyFormatter::Format(Engine::Decimal amount) const {
  using QuillonCore::Utilities::CurrencyUtilities;
  return _before + CurrencyUtilities::FormatCurrency(amount, _product.IsoCurrencyCode) + _after;
}

}  // namespace Store
