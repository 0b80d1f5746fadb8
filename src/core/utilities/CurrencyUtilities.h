#pragma once

#include <string>
#include <string_view>

#include "engine/values/Decimal.h"

namespace QuillonCore::Utilities {

// Symbols and amounts of the store's prices, by ISO 4217 code.
class CurrencyUtilities {
 public:
  // The code itself when it is unknown.
  static std::string GetCurrencySymbol(std::string_view code);
  // Without a symbol, as the currency's region writes numbers. Cut to two decimals, never rounded up.
  static std::string FormatCurrency(Engine::Decimal amount, std::string_view currencyCode);
};

}  // namespace QuillonCore::Utilities
