/*
 * Checks how real numbers become whole ones and how Decimal calculates, compares and reads text.
 * Most Decimal cases run from text through Parse to a result and back to text through Plain, so
 * that no binary fraction slips in between. Going by text also shows the trailing zeros, which ==
 * does not see.
 */
#include <gtest/gtest.h>

#include <climits>

#include "engine/base/Errors.h"
#include "engine/values/Decimal.h"
#include "engine/values/Rounding.h"

namespace Engine {
namespace {

Decimal D(const char* text) {
  return Decimal::Parse(text);
}

std::string Plain(const Decimal& number) {
  // The invariant culture keeps the machine's language out of the expected texts.
  return number.ToString("", Culture::Invariant());
}

TEST(Rounding, HalvesGoToTheEvenNeighbour) {
  struct {
    double value;
    int rounded;
  } cases[] = {{0.5, 0}, {1.5, 2}, {2.5, 2}, {-0.5, 0}, {-1.5, -2}, {2.51, 3}, {127.5, 128}};
  for (auto& c : cases) {
    EXPECT_EQ(RoundToWhole(c.value), c.rounded) << c.value;
    EXPECT_EQ(Round(static_cast<float>(c.value)), static_cast<float>(c.rounded)) << c.value;
  }
  EXPECT_DOUBLE_EQ(Round(12.345678, 2), 12.35);
  // 0.125 is exact in binary and so a true half, which goes to the even 0.12.
  EXPECT_DOUBLE_EQ(Round(0.125, 2), 0.12);
  // Scaling by 10^15 would pass the largest double, about 1.8e308; the number has to come back as
  // it is.
  EXPECT_DOUBLE_EQ(Round(1e300, 15), 1e300);
}

TEST(Rounding, EveryRealNumberHasAWholeOne) {
  // ToWhole cuts towards zero. What lies outside the type's range takes its nearest limit, and NaN
  // becomes 0.
  EXPECT_EQ(ToWhole(2.9), 2);
  EXPECT_EQ(ToWhole(-2.9), -2);
  EXPECT_EQ(ToWhole(1e20), INT_MAX);
  EXPECT_EQ(ToWhole(-INFINITY), INT_MIN);
  EXPECT_EQ(ToWhole(NAN), 0);
  // 2^63 is one above INT64_MAX and the nearest double to it, so a plain cast would be undefined.
  EXPECT_EQ(ToWhole<std::int64_t>(0x1p63), INT64_MAX);
  EXPECT_EQ(ToWhole<std::uint8_t>(-1), 0);
  EXPECT_EQ(CeilToWhole(45.2), 46);
  EXPECT_EQ(FloorToWhole(-0.1), -1);
}

TEST(DecimalTest, ArithmeticIsExact) {
  // A quotient keeps at most 28 decimals: 2 / 3 has all of them, but 200 / 3 has one fewer, as its
  // digits would otherwise pass MaxValue. Products keep the zeros of both factors, as in -0.600.
  // Cutting 2.999 to cents goes 299.9, 299, 2.99.
  struct {
    Decimal result;
    const char* text;
  } cases[] = {
      {D("0.1") + D("0.2"), "0.3"},
      {D("1.20") + D("1"), "2.20"},
      {D("1") - D("2.5"), "-1.5"},
      {D("1.20") * D("-0.5"), "-0.600"},
      {D("10") / D("4"), "2.5"},
      {D("1") / D("3"), "0.3333333333333333333333333333"},
      {D("2") / D("3"), "0.6666666666666666666666666667"},
      {D("200") / D("3"), "66.666666666666666666666666667"},
      {D("0.0000000000000000000000000001") * D("0.5"), "0.0000000000000000000000000000"},
      {Decimal::MaxValue() - Decimal(1), "79228162514264337593543950334"},
      {(D("2.999") * 100).Truncate() / 100, "2.99"},
      {(D("-1.005") * 100).Truncate() / 100, "-1"},
      {Decimal(INT64_MIN), "-9223372036854775808"},
      {Decimal(4.99), "4.99"},
      {Decimal(0.1f), "0.1"},
      {Decimal(1e20), "100000000000000000000"},
      {Decimal(1e-40), "0"},
  };
  for (auto& c : cases) {
    EXPECT_EQ(Plain(c.result), c.text);
  }
  EXPECT_THROW(Decimal::MaxValue() + Decimal(1), OverflowError);
  EXPECT_THROW(Decimal::MaxValue() * Decimal(2), OverflowError);
  EXPECT_THROW(Decimal(1) / Decimal(0), ArgumentError);
  EXPECT_THROW(Decimal(1e30), OverflowError);
  EXPECT_THROW(Decimal{NAN}, OverflowError);
}

TEST(DecimalTest, OrderAndOtherNumbers) {
  EXPECT_EQ(D("1.0"), D("1.00"));
  EXPECT_LT(D("-2"), D("-1.5"));
  EXPECT_GT(D("0.01"), Decimal());
  // The fraction is dropped before the range is checked, so this still fits.
  EXPECT_EQ(D("-9223372036854775808.9").ToInt64(), INT64_MIN);
  EXPECT_THROW(D("9223372036854775808").ToInt64(), OverflowError);
  EXPECT_EQ(D("-4.99").ToDouble(), -4.99);
}

TEST(DecimalTest, TextIn) {
  // Text with more than 28 decimals is rounded, not refused, and a negative zero loses its sign.
  struct {
    const char *text, *number;
  } cases[] = {
      {" +1,234.50 ", "1234.50"},
      {"1e3", "1000"},
      {"1.5E-3", "0.0015"},
      {"-0.00", "0.00"},
      {".5", "0.5"},
      {"79228162514264337593543950335", "79228162514264337593543950335"},
      {"0.33333333333333333333333333335", "0.3333333333333333333333333334"},
      {"0.000000000000000000000000000000000000000000000000000000000000000000000000000000000000000001",
       "0.0000000000000000000000000000"}};
  for (auto& c : cases) {
    EXPECT_EQ(Plain(D(c.text)), c.number) << c.text;
  }
  // In German the point groups digits and the comma begins the fraction.
  EXPECT_EQ(Plain(Decimal::Parse("1.234,5", Culture::Of("de-DE"))), "1234.5");
  // 79228162514264337593543950336 is one above the largest Decimal.
  for (const char* text : {"", "-", ".", "1.2.3", "12x", "1e", "0x10", "79228162514264337593543950336",
                           "1e29", "1e2000000000", "inf"}) {
    EXPECT_FALSE(Decimal::TryParse(text)) << text;
  }
}

}  // namespace
}  // namespace Engine
