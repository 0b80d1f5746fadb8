#pragma once

#include <array>
#include <cstdint>

#include "engine/values/Decimal.h"

namespace Ads::PaidEvents {

// A decimal as files hold it: its 96 bits of digits, lowest first, then a word with the number of decimals in
// bits 16 to 23 and the sign in bit 31.
using DecimalWords = std::array<std::uint32_t, 4>;

DecimalWords ToWords(const Engine::Decimal& number);
Engine::Decimal FromWords(const DecimalWords& words);  // FormatError

}  // namespace Ads::PaidEvents
