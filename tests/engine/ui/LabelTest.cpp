/*
 * Checks how a label breaks, sizes and aligns its text, and how it finds places and links in it.
 * The tests change the fields of one label in a box of 600 by 400 and ask it at once, without
 * passing a frame, so its answers have to follow each change by themselves. Positions in the text
 * are counted in bytes.
 */
#include "engine/ui/Label.h"

#include <gtest/gtest.h>

#include "engine/ui/Canvas.h"
#include "engine/values/Text.h"
#include "support/Stage.h"

using namespace Engine;

namespace {

struct LabelTest : testing::Test {
  Stage stage;
  Canvas& canvas = stage.Add<Canvas>("Canvas");
  Label& label = AddWidget<Label>(canvas, "Label", Place::Center({600, 400}));
};

TEST_F(LabelTest, WrapsBetweenWords) {
  label.text = "one two three four five six seven eight nine ten";
  EXPECT_GT(label.PreferredWidth(), 600);
  EXPECT_GT(label.LineCount(), 1);
  EXPECT_LE(label.PreferredSize(600).x, 600.5f);
  // Given its full width the text is one line high, so that height times the number of lines has
  // to be the wrapped height.
  EXPECT_FLOAT_EQ(label.PreferredSize(label.PreferredWidth()).y * label.LineCount(), label.PreferredHeight());
  label.wrap = false;
  EXPECT_EQ(label.LineCount(), 1);
  // Breaks in the text count even with wrapping off, and the one at the end opens an empty third
  // line.
  label.text = "one<br>two\n";
  EXPECT_EQ(label.LineCount(), 3);
}

TEST_F(LabelTest, EvenLinesShareTheWordsAndTakeNoMoreRoom) {
  label.text = "mm mm mm mm mm mm";
  label.autoSize = label.evenLines = true;
  label.size = label.maxSize = 54;
  // Simple wrapping would put five words above and one below. Even lines put three in each, so
  // byte 9, where the fourth word begins, stands under byte 0.
  label.Box().SetSize({label.PreferredWidth() - 10, 400});  // only the last word has no room
  EXPECT_EQ(label.LineCount(), 2);
  EXPECT_EQ(label.ShownSize(), 54);
  EXPECT_FLOAT_EQ(label.CaretPlace(9).x, label.CaretPlace(0).x);  // the fourth word stands below the first
}

TEST_F(LabelTest, ATitleThatOnlyJustFitsItsLineDoesNotSpillIntoASecond) {
  label.text = "Zeit abgelaufen!";
  label.autoSize = true;
  label.maxSize = 78;
  // Goes through the widths in small steps, because a mistake in rounding would show only at the
  // few widths where the line just fits.
  for (float width = 440; width < 620; width += 2) {
    label.Box().SetSize({width, 110});
    EXPECT_LE(label.PreferredHeight(), 110.5f) << width;
  }
}

TEST_F(LabelTest, WrapsWhereNoSpacesAre) {
  for (std::string text : {"这是一个没有空格的很长的句子它必须换行才能放进标签里面",
                           "Donaudampfschifffahrtsgesellschaftskapitänsmütze"}) {
    label.text = text;
    EXPECT_GT(label.LineCount(), 1) << text;
    EXPECT_LE(label.PreferredSize(600).x, 600.5f) << text;
    // Breaking inside a word neither adds nor loses characters, here counted as characters and not
    // as bytes.
    EXPECT_EQ(label.CharacterCount(), static_cast<int>(Text::Length(text))) << text;
  }
}

TEST_F(LabelTest, AutomaticSizeIsTheLargestThatFits) {
  label.autoSize = true;
  label.minSize = 10;
  label.maxSize = 80;
  label.text = "Go";
  EXPECT_FLOAT_EQ(label.ShownSize(), 80);
  label.text =
      "A much longer text that needs several lines and smaller letters, else it would not fit in at all, "
      "ever";
  float size = label.ShownSize();
  EXPECT_LT(size, 80);
  EXPECT_GT(size, 30);
  EXPECT_LE(label.PreferredHeight(), 400.5f);
  label.Box().SetSize({600, 100});
  EXPECT_LT(label.ShownSize(), size);
  // Even the smallest letters are too large for this box, and the size stops at the minimum.
  label.Box().SetSize({50, 10});
  EXPECT_FLOAT_EQ(label.ShownSize(), 10);
}

TEST_F(LabelTest, AWordThatCanShrinkIsNeverCutInTwo) {
  label.autoSize = true;
  label.minSize = 10;
  label.maxSize = 80;
  label.text = "Einstellungen";
  // The box is high enough for several lines, so height alone would allow larger letters in a
  // broken word. The width of the whole word has to limit the size.
  for (float width = 200; width < 500; width += 3) {
    label.Box().SetSize({width, 400});
    EXPECT_EQ(label.LineCount(), 1) << width;
  }
}

TEST_F(LabelTest, FindsLinks) {
  label.align = TextAlign::Left;
  label.text = "read <link=terms>the terms</link> first";
  // Bytes count in the text without its markup, so the link covers 5 to 13. The offset moves from
  // the caret into the letter.
  auto at = [&](std::size_t byte) {
    return label.LinkAt(label.Object().ToWorld(label.CaretPlace(byte) + Vector2{3, 20}).XY());
  };
  EXPECT_EQ(at(1), "");
  EXPECT_EQ(at(6), "terms");
  EXPECT_EQ(at(12), "terms");
  EXPECT_EQ(at(16), "");
}

TEST_F(LabelTest, AlignsInNineWays) {
  label.text = "word";
  Vector2 size = label.PreferredSize(0);
  for (int align = 0; align < 9; ++align) {
    label.align = static_cast<TextAlign>(align);
    Vector2 corner = label.CaretPlace(0);
    // The alignments count in rows of three: the remainder is the column and the whole quotient
    // the row. Number 5 is at the right, half way down. The caret stands at the lower left of its
    // letter, hence the height taken off below.
    EXPECT_NEAR(corner.x, -300 + (600 - size.x) * (align % 3) / 2, 0.1) << align;
    EXPECT_NEAR(corner.y, 200 - size.y - (400 - size.y) * (align / 3) / 2, 0.1) << align;
  }
}

TEST_F(LabelTest, FindsTheCaretUnderTheFinger) {
  label.markup = false;
  label.text = "añb\n\nlast line";
  // Byte 2 is left out because it lies inside the two bytes of ñ. Byte 5 is the empty line, and 15
  // is the end of the text.
  for (std::size_t byte : {0u, 1u, 3u, 4u, 5u, 6u, 9u, 15u}) {
    Vector2 point = label.Object().ToWorld(label.CaretPlace(byte) + Vector2{0, 25}).XY();
    EXPECT_EQ(label.ByteAt(point), byte);
  }
}

}  // namespace
