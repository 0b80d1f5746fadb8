#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/values/Culture.h"

namespace Engine {

// An exact decimal number: a whole number of up to 96 bits with 0 to 28 decimals. It remembers trailing zeros
// (2.50), but compares by value. What needs more digits is rounded half to even; what is too large raises an
// OverflowError.
class Decimal {
 public:
  constexpr Decimal() = default;
  template <std::integral Whole>
  Decimal(Whole value) {
    if constexpr (std::is_signed_v<Whole>) {
      SetWhole(value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value),
               value < 0);
    } else {
      SetWhole(value, false);
    }
  }
  // Binary fractions keep the digits that they are sure of: 15, and 7 for a float.
  explicit Decimal(double value);
  explicit Decimal(float value);
  static Decimal MaxValue();

  Decimal operator+(const Decimal& other) const;
  Decimal operator-(const Decimal& other) const { return *this + -other; }
  Decimal operator*(const Decimal& other) const;
  Decimal operator/(const Decimal& other) const;  // by zero: throws ArgumentError
  Decimal operator-() const;
  Decimal& operator+=(const Decimal& other) { return *this = *this + other; }
  Decimal& operator-=(const Decimal& other) { return *this = *this - other; }
  Decimal& operator*=(const Decimal& other) { return *this = *this * other; }
  Decimal& operator/=(const Decimal& other) { return *this = *this / other; }
  bool operator==(const Decimal& other) const { return (*this <=> other) == 0; }
  std::strong_ordering operator<=>(const Decimal& other) const;

  Decimal Truncate() const;  // toward zero
  bool IsNegative() const { return _negative; }
  int Decimals() const { return _scale; }  // how many are stored

  double ToDouble() const;
  std::int64_t ToInt64() const;  // cuts the fraction off; throws OverflowError

  // Formats as for other numbers; without one, all stored decimals are written.
  std::string ToString(std::string_view format = {}, const Culture& culture = Culture::Current()) const;
  static std::optional<Decimal> TryParse(std::string_view text,
                                         const Culture& culture = Culture::Invariant());
  static Decimal Parse(std::string_view text,
                       const Culture& culture = Culture::Invariant());  // throws FormatError

 private:
  friend struct DecimalMath;
  void SetWhole(std::uint64_t magnitude, bool negative);

  std::uint64_t _low = 0;
  std::uint32_t _high = 0;
  std::uint8_t _scale = 0;
  bool _negative = false;
};

}  // namespace Engine
