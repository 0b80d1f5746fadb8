/*
 * Checks the helpers that turn values into text, along with those for colours, collections, scene
 * lookup and textures. Many tests are tables of input and expected output, so a new case is
 * usually one more row. Tests that open a Stage do so for the engine state around them, while the
 * rest call plain functions. Much of what they fix is rounding, letter case and edge cases, which
 * differ from one helper to the next.
 */
#include <gmock/gmock.h>

#include <map>

#include "core/utilities/CollectionExtensions.h"
#include "core/utilities/ColorUtilities.h"
#include "core/utilities/CurrencyUtilities.h"
#include "core/utilities/GameObjectExtensions.h"
#include "core/utilities/MathUtilities.h"
#include "core/utilities/StringExtensions.h"
#include "core/utilities/TextureExtensions.h"
#include "core/utilities/UiUtilities.h"
#include "engine/values/DateTime.h"
#include "support/Stage.h"

namespace {

using namespace QuillonCore::Utilities;
using namespace QuillonCore::Utilities::Extensions;
using Engine::Decimal;
using testing::ElementsAre;
using testing::Pair;

TEST(Currency, Symbols) {
  // Codes are matched by exact case here, and one without a symbol comes back unchanged: "usd"
  // stays "usd". Some symbols carry a trailing blank or a direction mark that belongs to the
  // result.
  const std::pair<const char*, const char*> cases[] = {
      {"USD", "$"},  {"usd", "usd"},         {"XXX", "XXX"},        {"", ""},        {"BRL", "R$"},
      {"AFN", "؋ "}, {"SAR", "ر.س.\u200F "}, {"AED", "د.إ.\u200F"}, {"UZS", "so'm"}, {"ZWL", "Z$"},
  };
  for (const auto& [code, symbol] : cases) {
    EXPECT_EQ(CurrencyUtilities::GetCurrencySymbol(code), symbol) << code;
  }
}

TEST(Currency, AmountsAreCutAndWrittenAsTheRegionDoes) {
  // Digits past the second decimal are cut, not rounded: 2.999 gives 2.99. Without a known region
  // there is no grouping and trailing zeros go, so -1.005 is cut to -1.00 and written as -1.
  // Unlike the symbols, the code may be in lower case.
  const std::tuple<const char*, const char*, const char*> cases[] = {
      {"1234.567", "GBP", "1,234.56"},
      {"1234.567", "gbp", "1,234.56"},
      {"5", "USD", "5.00"},
      {"1234.567", "", "1234.56"},
      {"2.999", "", "2.99"},
      {"-1.005", "", "-1"},
      {"2.50", "XYZ", "2.5"},
      {"5", "", "5"},
      {"1234567.8", "INR", "12,34,567.80"},
      {"1234.56", "BRL", "1.234,56"},
      {"1234.56", "RUB", "1 234,56"},
      {"1234.56", "EUR", "1.234,56"},
      {"1234.5", "PLN", "1 234,50"},
  };
  for (const auto& [amount, code, text] : cases) {
    std::string written = CurrencyUtilities::FormatCurrency(Decimal::Parse(amount), code);
    // Regions may group digits with a no-break or a narrow no-break space; both become a plain one
    // so that the table stays readable. Each takes several bytes in UTF-8, hence strlen. Only the
    // first of each kind is replaced, enough for amounts with a single such separator.
    for (const char* blank : {"\u00A0", "\u202F"}) {
      if (auto at = written.find(blank); at != std::string::npos) {
        written.replace(at, strlen(blank), " ");
      }
    }
    EXPECT_EQ(written, text) << amount << " " << code;
  }
}

TEST(Markup, Texts) {
  // 3725 seconds are 1 hour, 2 minutes and 5 seconds. 90000 seconds are 25 hours, but whole days
  // are dropped, leaving 01:00:00. 59.1 is rounded up to 60 and so shows as 01:00. SecondsToFormat
  // ends in milliseconds with four digits, so half a second is 0500. Halves in Percent go to the
  // even neighbour: 12.5 becomes 12 and 37.5 becomes 38. A size of 0.5 is written as a percentage,
  // 24 as it stands. IntToBinary sets a blank before each group of eight digits, counted from the
  // right.
  const std::pair<std::string, std::string> cases[] = {
      {ColorUtilities::ToRed("x"), "<color=#FF7862FF>x</color>"},
      {ColorUtilities::ToMagenta("x"), "<color=#00FF00FF>x</color>"},
      {UiUtilities::SizedText("x", 0.5), "<size=50%>x</size>"},
      {UiUtilities::SizedText("x", 24), "<size=24>x</size>"},
      {UiUtilities::HyperlinkUnderlined("x", "terms"), "<link=\"terms\"><u>x</u></link>"},
      {UiUtilities::Hyperlink("x", "terms"), "<link=terms>x</link>"},
      {UiUtilities::SecondsToString(3725, "00"), "01:02:05"},
      {UiUtilities::SecondsToString(125, "00"), "02:05"},
      {UiUtilities::SecondsToString(90000, "00"), "01:00:00"},
      {UiUtilities::SecondsToString(-1, "00"), "0"},
      {UiUtilities::SecondsToStringFloat(59.1f, "00"), "01:00"},
      {UiUtilities::SecondsToFormat(61.5f), "01:01:0500"},
      {UiUtilities::SecondsToFormat(3661.25f), "01:01:01:0250"},
      {UiUtilities::Percent(0.125f), "12%"},
      {UiUtilities::Percent(0.375f), "38%"},
      {UiUtilities::Replace("a-b-a", "A", "c", true), "c-b-a"},
      {UiUtilities::Replace("a-b-a", "A", "c"), "a-b-a"},
      {UiUtilities::StripJson("{ \"a\": \"b c\"\n}"), "{\"a\":\"bc\"}"},
      {UiUtilities::ValidateText(" <b>two</b>  <COLOR=#FF0000FF>words</color> @@me < 3"),
       "two words @me < 3"},
      {MathUtilities::IntToBinary(5, 10), "00 00000101"},
      {MathUtilities::IntToBinary(5, 8), " 00000101"},
      {MathUtilities::DecimalToHex32(-1), "FFFFFFFF"},
      {StringExtensions::PopSymbols("  a   b c", ' '), " a b c"},
      {StringExtensions::StripNamespace("Screens.Home.View"), "View"},
      {StringExtensions::StripNamespace("View"), "View"},
      {StringExtensions::ReplaceIgnoreCase("Ärger, ärger", "ÄRGER", "Spaß"), "Spaß, Spaß"},
  };
  for (const auto& [text, expected] : cases) {
    EXPECT_EQ(text, expected);
  }
}

TEST(Colours, TextsAndNumbers) {
  for (int byte = 0; byte < 256; ++byte) {
    // Puts the same byte into all four channels. The product is unsigned because 255 gives
    // 0xFFFFFFFF, which would overflow an int.
    const int packed = static_cast<int>(byte * 0x01010101u);
    ASSERT_EQ(ColorUtilities::ColorToInt(ColorUtilities::IntToColor(packed)), packed);
  }
  EXPECT_EQ(ColorUtilities::EncodeColor24(ColorUtilities::Yellow), "FFFF62");
  // Half of 255 is 127.5, which is rounded up to 0x80 here; values outside 0 to 1 are clamped.
  EXPECT_EQ(ColorUtilities::EncodeAlpha(0.5f), "80");
  EXPECT_EQ(ColorUtilities::EncodeAlpha(2), "FF");
  EXPECT_EQ(ColorUtilities::EncodeAlpha(-1), "00");
  // The second argument is the position to start from, 1 to step over the "#".
  EXPECT_EQ(ColorUtilities::ParseColor24("#FF7862", 1), ColorUtilities::Red);
  EXPECT_EQ(ColorUtilities::ParseColor32("00FF00FF", 0), ColorUtilities::Magenta);
  // Seven digits are one short of four channels.
  EXPECT_THROW(ColorUtilities::ParseColor32("00FF00F", 0), Engine::OutOfRangeError);
  // Alpha takes the top byte, then red, green and blue. Here 127.5 is cut to 0x7F, unlike in
  // EncodeAlpha.
  EXPECT_EQ(ColorUtilities::ToUint({1, 0.5f, 0, 1}), 0xFFFF7F00u);
}

TEST(DebugLines, ShowValuesInColours) {
  Stage stage;
  const auto plain = [](const std::string& text) { return UiUtilities::Bold(ColorUtilities::ToWhite(text)); };
  EXPECT_EQ(UiUtilities::ToColoredString(true), "<b><color=#5698FFFF>True</color></b>");
  EXPECT_EQ(UiUtilities::ToColoredString(std::string()), "<b><color=#FFFF62FF>Empty</color></b>");
  EXPECT_EQ(UiUtilities::ToColoredString(std::optional<int>()), "<b><color=#FFFF62FF>NULL</color></b>");
  EXPECT_EQ(UiUtilities::ToColoredString(2.5f), plain("2.5"));
  const Engine::DateTime day(2026, 3, 1, 12, 0, 0, Engine::DateTimeKind::Utc);
  // The same type is shown in two ways depending on the name passed with it: under "startDate" the
  // number is read back as a date, under "count" it stays a number.
  EXPECT_EQ(UiUtilities::ToColoredString(day.ToBinary(), "startDate"), plain(day.ToString()));
  EXPECT_EQ(UiUtilities::ToColoredString(std::int64_t{12}, "count"), plain("12"));
  std::string lines;
  // The inner call runs first and passes the text on, so "ready" comes before "level".
  UiUtilities::AppendValue(UiUtilities::AppendBoolStatus(lines, "ready", false), "level", 12);
  EXPECT_EQ(lines, "ready: <b><color=#FF7862FF>False</color></b>\nlevel: " + plain("12") + "\n");
}

TEST(Collections, AreMergedAndMixed) {
  Stage stage;
  const std::map<std::string, int> first{{"a", 1}, {"b", 2}}, second{{"b", 3}, {"c", 4}};
  // The function is asked only for keys in both maps, with the value of the first map first: b
  // gives 10 * 2 + 3 = 23.
  EXPECT_THAT(CollectionExtensions::Combine(first, second, [](int a, int b) { return 10 * a + b; }),
              ElementsAre(Pair("a", 1), Pair("b", 23), Pair("c", 4)));
  std::map<std::string, int> merged = first;
  // Without a function the incoming value wins, so b changes from 2 to 3.
  CollectionExtensions::MergeFrom(merged, second);
  EXPECT_THAT(merged, ElementsAre(Pair("a", 1), Pair("b", 3), Pair("c", 4)));

  std::vector<int> list{1, 2, 3, 4, 5, 6, 7, 8}, mixed = list;
  CollectionExtensions::Shuffle(mixed);
  // Eight values have 40320 orders, so an unchanged one is hardly to be expected. The next check
  // shows that no value was lost or doubled.
  EXPECT_NE(mixed, list);
  EXPECT_THAT(mixed, testing::UnorderedElementsAreArray(list));
  std::vector<int> empty;
  EXPECT_THROW(CollectionExtensions::Random(empty), Engine::OutOfRangeError);
}

TEST(SceneLookUp, FindsActiveObjectsByTheirExactName) {
  Stage stage;
  auto& panel = stage.Make("Panel");
  // The inactive namesake comes first and higher up, so a search that ignored the active state
  // would stop at it.
  auto& hidden = panel.AddChild("Title");
  hidden.SetActive(false);
  auto& title = panel.AddChild("Box").AddChild("Title");
  EXPECT_EQ(GameObjectExtensions::FindChildByName(&panel, "Title"), &title);
  EXPECT_EQ(GameObjectExtensions::FindChildByName(&panel, "Panel"), &panel);
  EXPECT_EQ(GameObjectExtensions::FindGameObjectByName("Title"), &title);
  EXPECT_EQ(GameObjectExtensions::FindGameObjectByName("title"), nullptr);
  EXPECT_TRUE(UiUtilities::IsChild(&panel, &title));
  // An object isn't its own child, yet it counts as its own parent.
  EXPECT_FALSE(UiUtilities::IsChild(&panel, &panel));
  EXPECT_TRUE(UiUtilities::IsParent(&panel, &panel));
}

TEST(Textures, AreResizedWithoutLeavingTheirEdges) {
  using Mode = TextureExtensions::ImageFilterMode;
  // With one colour throughout, a sample taken from outside the image or weights that don't add up
  // to one would show in the result.
  Engine::Pixels source{3, 3, std::vector<std::uint32_t>(9, 0x804020FF)};
  for (Mode mode : {Mode::Nearest, Mode::Biliner, Mode::Average}) {
    for (float scale : {0.5f, 1.f, 2.4f}) {
      Engine::Pixels target = TextureExtensions::ResizeTexture(source, mode, scale);
      // Sizes are rounded to the nearest whole: 3 * 0.5 = 1.5 gives 2 and 3 * 2.4 = 7.2 gives 7.
      EXPECT_EQ(target.width, scale == 0.5f ? 2 : scale == 1 ? 3 : 7);
      EXPECT_THAT(target.rgba, testing::Each(0x804020FFu));
    }
  }
  source.rgba = {0, 0, 0, 0, 0, 0, 0xFFFFFFFF, 0, 0};  // lower left
  // A single lit corner shows up a flipped or transposed copy, which the even colour above can't.
  EXPECT_EQ(TextureExtensions::ResizeTexture(source, Mode::Nearest, 1).rgba, source.rgba);
}

}  // namespace
