/*
 * Checks how the engine turns values into text and back: composite formats in the notation known
 * from .NET, cultures, letter case, characters, and splitting and parsing. Most tests are tables
 * or single calls that compare with a fixed text. Cultures link formatting and parsing, since what
 * is written for a culture has to be readable with the same one. The current culture is shared
 * state that belongs to a Run, so one test looks at it during a run, after it and in the next.
 */
#include "engine/values/Text.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/Errors.h"
#include "engine/base/Run.h"
#include "engine/values/DateTime.h"
#include "engine/values/Decimal.h"
#include "engine/values/Format.h"

namespace Engine {
namespace {

using Text::Argument;

// Halves are rounded away from zero, so 0.25 gives 0.3 and 0.5 gives 1. Rounding goes by the
// shortest decimal form: the double 1.005 lies slightly below that number but still gives 1.01. A
// comma right before the point divides by a thousand, which makes 12345 into 12.3. A negative
// number that rounds to zero loses its sign.
TEST(FormatTest, Numbers) {
  struct {
    const char* format;
    Argument value;
    const char* text;
  } cases[] = {
      {"{0}", 12, "12"},
      {"{0}", -0.5f, "-0.5"},
      {"{0}", 0.1, "0.1"},
      {"{0}", 0.1f, "0.1"},
      {"{0}", 1e15, "1E+15"},
      {"{0}", 0.00001, "1E-05"},
      {"{0}", 0.0001, "0.0001"},
      {"{0}", 16777216.f, "16777216"},
      {"{0}", NAN, "NaN"},
      {"{0:D2}", 5, "05"},
      {"{0:D6}", -42, "-000042"},
      {"{0:X2}", 10, "0A"},
      {"{0:X}", -1, "FFFFFFFF"},
      {"{0:N0}", 1234567, "1,234,567"},
      {"{0:N0}", 999.5, "1,000"},
      {"{0:N2}", 1234.567, "1,234.57"},
      {"{0:N2}", -0.001, "0.00"},
      {"{0:F1}", 0.25, "0.3"},
      {"{0:F2}", 1.005, "1.01"},
      {"{0:F0}", 0.5, "1"},
      {"{0:G3}", 1234.5, "1.23E+03"},
      {"{0:00}", 7, "07"},
      {"{0:00}", 123, "123"},
      {"{0:0.00}", 2.5, "2.50"},
      {"{0:0.00}", -1.999, "-2.00"},
      {"{0:0.000}", 1.23456, "1.235"},
      {"{0:#.##}", 2.0, "2"},
      {"{0:#.##}", 0.5, ".5"},
      {"{0:#}", 0, ""},
      {"{0:#,##0}", 1234567, "1,234,567"},
      {"{0:#,##0.0#}", 1234.567, "1,234.57"},
      {"{0:0,.0}", 12345, "12.3"},
      {"{0:0%}", 0.256, "26%"},
      {"{0:(000) 000-000}", 123456789, "(123) 456-789"},
      {"{0:+0;-0;none}", 5, "+5"},
      {"{0:+0;-0;none}", -5, "-5"},
      {"{0:+0;-0;none}", 0, "none"},
      {"{0:0 'pcs'}", 3, "3 pcs"},
      {"{0:N2}", Decimal::Parse("1234567.895"), "1,234,567.90"},
      {"{0}", Decimal::Parse("2.50"), "2.50"},
      {"{0:0.##}", Decimal::Parse("2.50"), "2.5"},
  };
  for (auto& c : cases) {
    EXPECT_EQ(Text::FormatList(c.format, std::span(&c.value, 1)), c.text) << c.format;
  }
}

TEST(FormatTest, Composites) {
  // The numbers in braces choose the argument, so the order in the text is free.
  EXPECT_EQ(Text::Format("{1:00}:{0:00}", 5, 12), "12:05");
  // Widths count characters, not bytes: "né" has three bytes but gets three spaces to fill 5. A
  // negative width aligns to the left, and a value that is too long is not cut.
  EXPECT_EQ(Text::Format("[{0,5}|{0,-5}|{1,3}]", "né", 1234), "[   né|né   |1234]");
  EXPECT_EQ(Text::Format("{{{0}}} {{}}", 1), "{1} {}");
  EXPECT_EQ(Text::Format("{0} {1} {2}|{3}", true, 'x', std::string("s"), std::optional<int>()), "True x s|");
  EXPECT_EQ(
      Text::Format("{0:dd.MM.yyyy HH:mm} {1:hh\\:mm}", DateTime(2025, 3, 4, 5, 6, 7), TimeSpan(1, 2, 3)),
      "04.03.2025 05:06 01:02");
  EXPECT_EQ(Text::Format(Culture::Of("de-DE"), "{0:N2}", 1234.5), "1.234,50");

  // Formats come from translators and from the net.
  for (const char* bad : {"{", "}", "{0", "{0}}", "{}", "{a}", "{-1}", "{1}", "{0,x}", "{0,99999999999}",
                          "{0:Q}", "{0:D9999}", "{0:D2} {", "{99999999999}"}) {
    // Besides broken braces these hold an index without an argument, numbers too large for an int,
    // and a format that fails only after a good part.
    EXPECT_THROW(Text::Format(bad, 1), FormatError) << bad;
  }
  // D is for whole numbers, and a double is refused, not rounded.
  EXPECT_THROW(Text::Format("{0:D2}", 1.5), FormatError);
}

TEST(CultureTest, NumbersOfTheWorld) {
  struct {
    const char *culture, *text;
  } cases[] = {{"en-US", "-1,234,567.80"}, {"de-DE", "-1.234.567,80"},           {"pt_BR", "-1.234.567,80"},
               {"en-IN", "-12,34,567.80"}, {"fr-FR", "-1\u202F234\u202F567,80"}, {"", "-1,234,567.80"}};
  for (auto& c : cases) {
    // India groups by two digits after the first three, French uses a narrow no-break space, and
    // "pt_BR" shows that an underscore is taken as well.
    EXPECT_EQ(Text::Of(-1234567.8, "N2", Culture::Of(c.culture)), c.text) << c.culture;
    EXPECT_EQ(Text::TryParseDouble(c.text, Culture::Of(c.culture)), -1234567.8) << c.culture;
  }
  EXPECT_EQ(Culture::CurrencyOf("de-DE"), "EUR");
  // A language without a region has no currency. For the same reason "en" is missing from the
  // regional names below.
  EXPECT_EQ(Culture::CurrencyOf("en"), "");
  auto names = Culture::RegionalNames();
  EXPECT_GT(names.size(), 200u);
  EXPECT_NE(std::find(names.begin(), names.end(), "en-US"), names.end());
  EXPECT_EQ(std::find(names.begin(), names.end(), "en"), names.end());
}

TEST(CultureTest, ThePlayersCultureLastsAsLongAsTheRun) {
  {
    Engine::Run run;
    Culture::SetCurrent(Culture::Of("de-DE"));
    EXPECT_EQ(Text::Format("{0:0.00}", 1.5), "1,50");
    EXPECT_EQ(Text::Format(Culture::Invariant(), "{0:0.00}", 1.5), "1.50");
  }
  EXPECT_EQ(Text::Format("{0:0.00}", 1.5), "1.50");
  Engine::Run next;
  // Compares addresses: the next run begins with the invariant culture itself, whatever the last
  // one had set.
  EXPECT_EQ(&Culture::Current(), &Culture::Invariant());
}

// Case can't be changed letter by letter: "ß" becomes two letters, Turkish has its own pair for
// "i", and a sigma at the end of a word has its own small form.
TEST(TextTest, CaseOfAllLanguages) {
  EXPECT_EQ(Text::ToUpper("straße é"), "STRASSE É");
  EXPECT_EQ(Text::ToUpper("iı", Culture::Of("tr-TR")), "İI");
  EXPECT_EQ(Text::ToLower("ÀΣΑΣ"), "àσας");
  EXPECT_EQ(Text::ToTitle("the éTUDE, don't STOP"), "The Étude, Don't Stop");
  EXPECT_TRUE(Text::EqualsIgnoreCase("ÉTÉ", "été"));
  EXPECT_TRUE(Text::StartsWithIgnoreCase("Level_12", "LEVEL"));
  // The ending is longer than the text, which has to give false and not read before its start.
  EXPECT_FALSE(Text::EndsWithIgnoreCase("Date", "Update"));
  EXPECT_TRUE(Text::ContainsIgnoreCase("SummerChest", "chest"));
}

TEST(TextTest, CountsCharactersNotBytes) {
  EXPECT_EQ(Text::Length("né😀"), 3u);
  EXPECT_EQ(Text::Cut("né😀x", 1, 2), "é😀");
  EXPECT_EQ(Text::Cut("abc", 5), "");
  EXPECT_EQ(Text::Left("né😀x", 10), "né😀x");
  // A byte that belongs to no complete character counts as one, so broken text still has a length.
  EXPECT_EQ(Text::Length("a\xC3"), 2u);  // cut off in the middle of a character
  // The two broken bytes count as two characters, so position 2 is the "b". The literal is split
  // because "\x9Fb" would be read as one longer number.
  EXPECT_EQ(Text::Cut("\xF0\x9F"
                      "b",
                      2),
            "b");
}

TEST(TextTest, Pieces) {
  using Parts = std::vector<std::string>;
  EXPECT_EQ(Text::Split("a,,b,", ','), (Parts{"a", "", "b", ""}));
  EXPECT_EQ(Text::Split("a,,b,", ',', true), (Parts{"a", "b"}));
  EXPECT_EQ(Text::Split("a::b", "::"), (Parts{"a", "b"}));
  // An empty text has one empty part, and none once empty parts are dropped.
  EXPECT_EQ(Text::Split("", ','), Parts{""});
  EXPECT_EQ(Text::Split("", ',', true), Parts{});
  EXPECT_EQ(Text::Join(", ", Parts{"a", "", "b"}), "a, , b");
  EXPECT_EQ(Text::Trim(" \t a b\r\n"), "a b");
  EXPECT_TRUE(Text::IsBlank(" \n"));
  // Searches from the left without overlap: the first two letters become "b", and the third
  // remains.
  EXPECT_EQ(Text::Replace("aaa", "aa", "b"), "ba");
  EXPECT_EQ(Text::ReplaceFirst("x-x", "x", "xy"), "xy-x");
  EXPECT_THROW(Text::Replace("a", "", "b"), ArgumentError);
}

TEST(TextTest, NumbersFromText) {
  EXPECT_EQ(Text::TryParseInt(" +12 "), 12);
  EXPECT_EQ(Text::TryParseInt("-2147483648"), INT32_MIN);
  EXPECT_EQ(Text::TryParse<std::int64_t>("9223372036854775807"), INT64_MAX);
  // 2147483648 is one more than an int holds and gives nothing instead of wrapping round.
  for (const char* text : {"", "2147483648", "1.5", "12a", "+-1", "+", "0x1", "1 2"}) {
    EXPECT_FALSE(Text::TryParseInt(text)) << text;
  }
  EXPECT_EQ(Text::TryParseDouble("1,234.5e1"), 12345);
  // Too small a number becomes 0, while one too large, such as 1e400 below, is refused.
  EXPECT_EQ(Text::TryParseFloat("1e-60"), 0.f);
  for (const char* text : {"", "1.2.3", "1e400", "nan", "1e", "e5", ",5"}) {
    EXPECT_FALSE(Text::TryParseDouble(text)) << text;
  }
  EXPECT_EQ(Text::TryParseBool("TRUE"), true);
  EXPECT_FALSE(Text::TryParseBool("1"));
}

}  // namespace
}  // namespace Engine
