/*
 * Checks how marked-up text splits into styled spans and how a change of letter case alters them.
 * Shown writes the spans of ParseMarkup as one string, so a case is just an input and the string
 * expected for it; tags that aren't understood come back as readable text. The second test sends
 * the spans on through InCase, with a Stage alive all the while.
 */
#include "engine/ui/Markup.h"

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "support/Stage.h"

using namespace Engine;

namespace {

// Each span with what marks it, as in "b:bold|plain".
std::string Shown(std::string_view text) {
  std::string all;
  for (const TextSpan& span : ParseMarkup(text)) {
    std::string marks;
    marks += span.bold ? "b" : "";
    marks += span.italic ? "i" : "";
    marks += span.underlined ? "u" : "";
    if (span.color) {
      // Adding 0.5 before the cut to int rounds to the nearest byte, so hex 80, read as 128 / 255,
      // prints as 80 again even if the product lands just under 128.
      marks += fmt::format("#{:02x}{:02x}{:02x}{:02x}", int(span.color->r * 255 + 0.5f),
                           int(span.color->g * 255 + 0.5f), int(span.color->b * 255 + 0.5f),
                           int(span.color->a * 255 + 0.5f));
    }
    marks += span.size > 0 ? fmt::format("s{}", span.size) : "";
    // A share of 1 prints nothing: a size of 50% shows as x0.5, an absolute size of 40 as s40.
    marks += span.sizeShare != 1 ? fmt::format("x{}", span.sizeShare) : "";
    marks += span.link.empty() ? "" : "@" + span.link;
    marks += span.sprite.empty() ? "" : "$" + span.sprite;
    all += (all.empty() ? "" : "|") + (marks.empty() ? "" : marks + ":") + span.text;
  }
  return all;
}

TEST(MarkupTest, ReadsWhatItKnowsAndShowsTheRest) {
  struct Case {
    std::string_view text, shown;
  } cases[] = {
      {"", ""},
      {"plain", "plain"},
      {"<b>bold</b> plain", "b:bold| plain"},
      {"<b>a<i>b</i>c</b>", "b:a|bi:b|b:c"},
      {"<color=#FF9122>x<color=#00ff0080>y</color>z</color>w", "#ff9122ff:x|#00ff0080:y|#ff9122ff:z|w"},
      {"<#A037C5>x</color>y <#1>", "#a037c5ff:x|y <#1>"},
      {"<color=red>x", "#ff0000ff:x"},
      {"<size=40>x</size><size=50%>y</size>", "s40:x|x0.5:y"},
      {"<sprite=0> 900", "$0:| 900"},
      {"<sprite name=\"coin\">", "$coin:"},
      {"see <link=\"terms\"><u>terms</u></link>.", "see |u@terms:terms|."},
      {"one<br>two\nthree", "one\n|two\n|three"},
      // Not ours: it stays readable.
      {"1 < 2 > 0", "1 < 2 > 0"},
      {"<3 <b>love</b>", "<3 |b:love"},
      {"<color=#12>x</color>", "<color=#12>x"},
      {"<size=big>x", "<size=big>x"},
      {"<wave>x</wave>", "<wave>x</wave>"},
      {"end <", "end <"},
      {"</b>x</color></size>", "x"},
  };
  for (const Case& one : cases) {
    EXPECT_EQ(Shown(one.text), one.shown) << one.text;
  }
}

TEST(Markup, LetterCasesChangeWhatIsShownAndNoMarks) {
  Stage stage;
  auto shown = [](std::string_view text, LetterCase letters) {
    std::string all;
    for (const TextSpan& span : InCase(ParseMarkup(text), letters)) {
      // Small capitals come as capitals in spans with a share below 1; the brackets make those
      // visible.
      all += span.sizeShare < 1 ? "(" + span.text + ")" : span.text + span.sprite;
    }
    return all;
  };
  EXPECT_EQ(shown("a <b>ß</b> é<sprite=coin>", LetterCase::Upper), "A SS Écoin");
  EXPECT_EQ(shown("HI Ä", LetterCase::Lower), "hi ä");
  EXPECT_EQ(shown("Hi You<sprite=coin>", LetterCase::SmallCapitals), "H(I) Y(OU)coin");
}

}  // namespace
