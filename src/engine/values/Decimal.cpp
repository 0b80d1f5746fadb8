/*
 * Does exact decimal arithmetic on numbers kept as a 96-bit magnitude, a count of decimals and a
 * sign. Addition, multiplication and division build an exact fraction in 512-bit integers and give
 * it to DecimalMath::Make, which picks the number of decimals and rounds once. Parsing ends in the
 * same place, and conversion from floating point goes through text to get there.
 */
#include "engine/values/Decimal.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <boost/multiprecision/cpp_int.hpp>
#include <charconv>

#include "engine/base/Errors.h"
#include "engine/values/NumberText.h"

namespace Engine {
namespace {

using Wide = boost::multiprecision::uint512_t;  // holds every intermediate result exactly

constexpr int MostDecimals = 28;
const Wide& Largest() {
  // The largest magnitude that fits the 64 bits of _low and the 32 of _high.
  static const Wide largest = (Wide(1) << 96) - 1;
  return largest;
}

const Wide& PowerOfTen(int exponent) {
  static const auto powers = [] {
    // Holds 10^0 to 10^87. The index isn't checked, so callers must keep exponents in that range;
    // Read turns larger ones away first.
    std::array<Wide, 2 * MostDecimals + 32> list;
    list[0] = 1;
    for (std::size_t i = 1; i < list.size(); ++i) {
      list[i] = list[i - 1] * 10;
    }
    return list;
  }();
  return powers[exponent];
}

}  // namespace

struct DecimalMath {
  // The number without its decimal point: 1.50 is 150 with a scale of 2.
  static Wide Magnitude(const Decimal& number) { return (Wide(number._high) << 64) | number._low; }

  static Wide Divide(const Wide& number, const Wide& by) {
    Wide quotient = number / by;
    Wide twice = (number - quotient * by) * 2;
    // Rounds half to even: 25 / 10 stays 2, while 35 / 10 becomes 4.
    if (twice > by || (twice == by && (quotient & 1) != 0)) {
      ++quotient;
    }
    return quotient;
  }

  // number / by with as many decimals as fit, at most `decimals`; rounded once.
  static Decimal Make(const Wide& number, const Wide& by, int decimals, bool negative) {
    // Each attempt starts again from the exact fraction, since rounding a rounded value could
    // shift the last digit. For 200 / 3, 28 decimals would need 30 digits, so the result has 27.
    for (int scale = std::min(decimals, MostDecimals); scale >= 0; --scale) {
      Wide magnitude = Divide(number * PowerOfTen(scale), by);
      if (magnitude <= Largest()) {
        return Make(magnitude, scale, negative);
      }
    }
    throw OverflowError("Value was either too large or too small for a Decimal.");
  }

  // Expects a magnitude up to Largest and a scale from 0 to 28; higher bits would be cut off
  // silently.
  static Decimal Make(const Wide& magnitude, int scale, bool negative) {
    Decimal result;
    result._low = static_cast<std::uint64_t>(magnitude & ~0ULL);
    result._high = static_cast<std::uint32_t>(magnitude >> 64);
    result._scale = static_cast<std::uint8_t>(scale);
    // Zero is never negative. The comparison looks at the signs first and would otherwise put -0
    // below 0.
    result._negative = negative && magnitude != 0;
    return result;
  }

  static Decimal WithoutTrailingZeros(const Decimal& number) {
    Wide magnitude = Magnitude(number);
    int scale = number._scale;
    while (scale > 0 && magnitude % 10 == 0) {
      magnitude /= 10;
      --scale;
    }
    return Make(magnitude, scale, number._negative);
  }

  // Text in the form of PlainNumber.
  static std::optional<Decimal> Read(std::string_view text) {
    bool negative = text.starts_with('-');
    text.remove_prefix(negative ? 1 : 0);
    int exponent = 0;
    if (std::size_t mark = text.find('e'); mark != std::string_view::npos) {
      std::from_chars(text.data() + mark + 1, text.data() + text.size(), exponent);
      // Keeps the sums below small; numbers this far out are decided long before the limit.
      exponent = std::clamp(exponent, -1000, 1000);
      text = text.substr(0, mark);
    }
    // 40 digits decide every rounding; a single one stands for all that follow.
    Wide magnitude = 0;
    int digits = 0;
    bool afterPoint = false, rest = false;
    for (char c : text) {
      if (c == '.') {
        afterPoint = true;
        continue;
      }
      if (digits < 40) {
        magnitude = magnitude * 10 + (c - '0');
        // Leading zeros don't use up the 40 digits.
        digits += magnitude != 0 ? 1 : 0;
        exponent -= afterPoint ? 1 : 0;
      } else {
        rest = rest || c != '0';
        // A dropped digit before the point still multiplies the number by ten.
        exponent += afterPoint ? 0 : 1;
      }
    }
    // The extra digit keeps a dropped remainder from looking like an exact half. "12.5" becomes
    // 1250 with exponent -2, and the -exponent - 1 below gives back its one decimal.
    magnitude = magnitude * 10 + (rest ? 1 : 0);
    --exponent;
    if (magnitude == 0) {
      // Zero keeps its written decimals: "0.00" has a scale of 2.
      return Make(Wide(0), std::clamp(-exponent - 1, 0, MostDecimals), false);
    }
    if (exponent > 0) {
      // The magnitude is at least 10 here, so a larger exponent can't fit and would only run
      // towards the end of the power table.
      return exponent > MostDecimals ? std::nullopt
                                     : Fitting(magnitude * PowerOfTen(exponent), 1, 0, negative);
    }
    // At most 41 digits divided by 10^88 round to zero at 28 decimals.
    if (-exponent >= 2 * MostDecimals + 32) {
      return Make(Wide(0), MostDecimals, false);
    }
    return Fitting(magnitude, PowerOfTen(-exponent), -exponent - 1, negative);
  }

  static std::optional<Decimal> Fitting(const Wide& number, const Wide& by, int decimals, bool negative) {
    try {
      return Make(number, by, decimals, negative);
    } catch (const OverflowError&) {
      return std::nullopt;
    }
  }

  static Decimal FromReal(double value, int digits) {
    // Rounding to the digits that the type can hold makes 0.1 come out as 0.1 and not as its long
    // binary expansion.
    const auto number = Decimal::TryParse(fmt::format("{:.{}e}", value, digits - 1));
    if (!number) {
      throw OverflowError("Value was either too large or too small for a Decimal.");
    }
    return WithoutTrailingZeros(*number);
  }
};

// Leaves _high and _scale alone, so it counts on them being zero.
void Decimal::SetWhole(std::uint64_t magnitude, bool negative) {
  _low = magnitude;
  _negative = negative;
}

Decimal::Decimal(double value) : Decimal(DecimalMath::FromReal(value, 15)) {}
Decimal::Decimal(float value) : Decimal(DecimalMath::FromReal(value, 7)) {}

Decimal Decimal::MaxValue() {
  return DecimalMath::Make(Largest(), 0, false);
}

Decimal Decimal::operator+(const Decimal& other) const {
  int scale = std::max(_scale, other._scale);
  Wide a = DecimalMath::Magnitude(*this) * PowerOfTen(scale - _scale);
  Wide b = DecimalMath::Magnitude(other) * PowerOfTen(scale - other._scale);
  if (_negative == other._negative) {
    return DecimalMath::Make(a + b, PowerOfTen(scale), scale, _negative);
  }
  // Wide is unsigned, so the smaller magnitude is subtracted from the larger, whose sign the
  // result takes.
  return a >= b ? DecimalMath::Make(a - b, PowerOfTen(scale), scale, _negative)
                : DecimalMath::Make(b - a, PowerOfTen(scale), scale, other._negative);
}

Decimal Decimal::operator*(const Decimal& other) const {
  int scale = _scale + other._scale;
  return DecimalMath::Make(DecimalMath::Magnitude(*this) * DecimalMath::Magnitude(other), PowerOfTen(scale),
                           scale, _negative != other._negative);
}

Decimal Decimal::operator/(const Decimal& other) const {
  // Both scales move into the fraction: the divisor gets this number's power of ten and the
  // dividend the other's.
  Wide by = DecimalMath::Magnitude(other) * PowerOfTen(_scale);
  if (by == 0) {
    throw ArgumentError("Attempted to divide by zero.");
  }
  Decimal quotient = DecimalMath::Make(DecimalMath::Magnitude(*this) * PowerOfTen(other._scale), by,
                                       MostDecimals, _negative != other._negative);
  // Make uses as many decimals as fit, so 1 / 4 arrives with a long tail of zeros and is cut to
  // 0.25.
  return DecimalMath::WithoutTrailingZeros(quotient);
}

Decimal Decimal::operator-() const {
  return DecimalMath::Make(DecimalMath::Magnitude(*this), _scale, !_negative);
}

std::strong_ordering Decimal::operator<=>(const Decimal& other) const {
  if (_negative != other._negative) {
    return _negative ? std::strong_ordering::less : std::strong_ordering::greater;
  }
  int scale = std::max(_scale, other._scale);
  Wide a = DecimalMath::Magnitude(*this) * PowerOfTen(scale - _scale);
  Wide b = DecimalMath::Magnitude(other) * PowerOfTen(scale - other._scale);
  // Among negative numbers the larger magnitude is the smaller number. With scales made equal, 1.0
  // and 1.00 compare as the same.
  int order = _negative ? b.compare(a) : a.compare(b);
  return order <=> 0;
}

Decimal Decimal::Truncate() const {
  return DecimalMath::Make(Wide(DecimalMath::Magnitude(*this) / PowerOfTen(_scale)), 0, _negative);
}

double Decimal::ToDouble() const {
  // The invariant culture writes the point that from_chars expects.
  std::string text = ToString({}, Culture::Invariant());
  double value = 0;
  std::from_chars(text.data(), text.data() + text.size(), value);
  return value;
}

std::int64_t Decimal::ToInt64() const {
  Decimal whole = Truncate();
  if (whole > Decimal(INT64_MAX) || whole < Decimal(INT64_MIN)) {
    throw OverflowError("Value was either too large or too small for an Int64.");
  }
  // After the range check _low holds the whole magnitude. Negating it unsigned also works for
  // INT64_MIN, whose magnitude doesn't fit an int64.
  return static_cast<std::int64_t>(_negative ? 0 - whole._low : whole._low);
}

std::string Decimal::ToString(std::string_view format, const Culture& culture) const {
  std::string digits = DecimalMath::Magnitude(*this).str();
  if (format.empty() || format == "G" || format == "g") {
    if (static_cast<int>(digits.size()) <= _scale) {
      // Makes room for a digit before the mark: 5 with a scale of 2 becomes "005" and then "0.05".
      digits.insert(0, _scale + 1 - digits.size(), '0');
    }
    if (_scale > 0) {
      digits.insert(digits.size() - _scale, culture.decimalMark);
    }
    return _negative ? culture.minusSign + digits : digits;
  }
  Digits number;
  number.negative = _negative;
  if (digits != "0") {
    // Counts the digits before the decimal point: 3 for 123.45 and -1 for 0.05.
    number.point = static_cast<int>(digits.size()) - _scale;
    number.digits = std::move(digits);
  }
  return NumberText(std::move(number), format, culture);
}

std::optional<Decimal> Decimal::TryParse(std::string_view text, const Culture& culture) {
  std::string plain = PlainNumber(text, culture);
  // An empty text from PlainNumber is taken as no number; one beyond the range also gives an empty
  // result, by way of Fitting.
  return plain.empty() ? std::nullopt : DecimalMath::Read(plain);
}

Decimal Decimal::Parse(std::string_view text, const Culture& culture) {
  if (auto number = TryParse(text, culture)) {
    return *number;
  }
  throw FormatError();
}

}  // namespace Engine
