#include "store/market/CurrencyFormatter.h"

#include <algorithm>
#include <array>

#include "core/utilities/CurrencyUtilities.h"
#include "store/market/Product.h"

namespace Store {

void CurrencyFormatter::CreateFormat() {
  if (_product.CurrencySymbol.empty()) return;
  if (!PlaceSign(_product.CurrencySymbol)) PlaceSign(_product.IsoCurrencyCode);
}

bool CurrencyFormatter::PlaceSign(const std::string& sign) {
  static constexpr std::array<std::string_view, 5> blanks{" ", "\t", "\u00a0", "\u2009", "\u202f"};
  const std::string_view text = _product.LocalizedPriceString;
  const std::size_t at = text.find(sign);
  if (at == std::string_view::npos) return false;

  const bool leads = at == 0;
  const bool apart = std::ranges::any_of(blanks, [&](std::string_view blank) {
    return leads ? text.substr(sign.size()).starts_with(blank) : text.substr(0, at).ends_with(blank);
  });
  const std::string gap = apart ? " " : "";
  _before = leads ? sign + gap : "";
  _after = leads ? "" : gap + sign;
  return true;
}

std::string CurrencyFormatter::FormatPriceAsLocalizedString() const {
  return Format(_product.LocalizedPrice);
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
