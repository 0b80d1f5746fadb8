#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/values/Culture.h"

namespace Engine {

// A number as its decimal digits: 0.ddd times ten to the power of `point`, without leading zeros.
struct Digits {
  std::string digits;
  int point = 0;
  bool negative = false;
  // Up to this many places a real number is written out, beyond that with an exponent. 0: always written out.
  int longest = 0;
  // Whole numbers only: their bits, for hexadecimal text.
  std::uint64_t bits = 0;
  bool whole = false;
  std::string special;  // "NaN" or "Infinity" instead of digits

  static Digits Of(std::int64_t value, int bytes = 8);
  static Digits Of(std::uint64_t value);
  static Digits Of(double value);  // the fewest digits that read back as the same number
  static Digits Of(float value);
};

// Standard formats with an optional number of digits: D (whole numbers), F, N, G, R, X. Custom ones: "0.00",
// "#,##0",
// "#.##", "00", "%", texts in quotes, sections for negative numbers and zero after ";". Rounds halves away
// from zero. Throws FormatError.
std::string NumberText(Digits number, std::string_view format, const Culture& culture);

// A written number in the form that the standard library reads: no blanks, group marks or plus sign, a point
// before the decimals. Empty when the text isn't a number.
std::string PlainNumber(std::string_view text, const Culture& culture);

}  // namespace Engine
