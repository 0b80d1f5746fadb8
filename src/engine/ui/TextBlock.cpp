/*
 * Lays out styled text in two stages. SetText turns it into spans and measured words; Break then
 * packs those words into lines for a width and scale, so another width needs no new measuring
 * unless a word has to be cut. The offsets named start count bytes in _plain, the joined text of
 * the spans, and tie words, break flags and lines together. SetText has to come first, and Lines,
 * Width and Height describe the latest Break.
 */
#include "engine/ui/TextBlock.h"

#include <unicode/brkiter.h>
#include <unicode/uchar.h>
#include <unicode/utext.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <map>

#include "engine/base/Run.h"
#include "engine/values/Text.h"

namespace Engine {

namespace {

RunLocal<std::map<std::string, std::string>> sprites;

bool IsAscii(std::string_view text) {
  return std::all_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 128; });
}

// Whether a line may end before each byte. Outside Latin the rules are the language's own.
std::vector<bool> FindBreaks(const std::string& text) {
  // One entry more than there are bytes, because the iterator below also reports the end of the
  // text as a boundary.
  std::vector<bool> breaks(text.size() + 1, false);
  for (std::size_t i = 1; i < text.size(); ++i) {
    // Spaces stay with the word before them: in "a  b" the b may open a line, the second space may
    // not.
    breaks[i] = text[i - 1] == '\n' || (text[i - 1] == ' ' && text[i] != ' ');
  }
  // Plain ASCII is done here, so a hyphen gives no break in it. Other text keeps these flags and
  // gains those of ICU.
  if (IsAscii(text)) {
    return breaks;
  }
  UErrorCode error = U_ZERO_ERROR;
  std::unique_ptr<icu::BreakIterator> iterator(
      icu::BreakIterator::createLineInstance(icu::Locale::getRoot(), error));
  // Reading the UTF-8 in place makes the iterator report byte offsets, which is what breaks is
  // indexed by. It must stay open until the loop is over. If ICU fails, the flags for spaces and
  // newlines still hold.
  UText* source = utext_openUTF8(nullptr, text.data(), static_cast<int64_t>(text.size()), &error);
  if (U_SUCCESS(error)) {
    iterator->setText(source, error);
    for (int at = iterator->first(); at != icu::BreakIterator::DONE; at = iterator->next()) {
      breaks[at] = true;
    }
  }
  utext_close(source);
  return breaks;
}

// The direction of the first letter decides.
bool IsRightToLeft(std::string_view text) {
  int length = static_cast<int>(text.size());
  for (int at = 0; at < length;) {
    UChar32 letter;
    U8_NEXT(text.data(), at, length, letter);
    // Broken bytes come out negative and are passed over like digits and punctuation, so "123"
    // alone counts as left to right.
    UCharDirection direction = letter < 0 ? U_OTHER_NEUTRAL : u_charDirection(letter);
    if (direction == U_LEFT_TO_RIGHT) {
      return false;
    }
    if (direction == U_RIGHT_TO_LEFT || direction == U_RIGHT_TO_LEFT_ARABIC) {
      return true;
    }
  }
  return false;
}

bool IsBlank(const std::string& text) {
  return text.find_first_not_of(' ') == std::string::npos;
}

std::string WithoutEndSpaces(std::string text) {
  // When nothing but spaces and newlines is found, npos + 1 wraps to 0 and the whole text is
  // erased.
  text.erase(text.find_last_not_of(" \n") + 1);
  return text;
}

}  // namespace

void RegisterTextSprite(const std::string& name, const std::string& picture) {
  (*sprites)[name] = picture;
}

Image TextSprite(const std::string& name) {
  auto found = sprites->find(name);
  return Image::Load(found == sprites->end() ? name : found->second);
}

TextStyle TextBlock::StyleOf(const TextSpan& span, float size) const {
  TextStyle style;
  style.font = _look.font;
  // Size 54 at 2 pixels per unit is measured at 108; MakeWord divides the results by the same
  // factor.
  style.size = size * _look.pixelsPerUnit;
  style.bold = _look.bold || span.bold;
  style.italic = _look.italic || span.italic;
  return style;
}

void TextBlock::SetText(const std::string& text, const Look& look) {
  // Without _set, a new block given an empty text and the default look would count as unchanged
  // and never get its spans.
  if (_set && _text == text && _look == look) {
    return;
  }
  _set = true;
  _text = text;
  _look = look;
  _brokenAt = -1;
  _words.clear();
  _plain.clear();
  if (look.markup) {
    _spans = ParseMarkup(text);
  } else {
    _spans.assign(1, TextSpan{});
    _spans[0].text = text;
  }
  // Has to happen before the texts are joined, so that the offsets fit the text in its final case.
  _spans = InCase(std::move(_spans), look.letterCase);
  for (const TextSpan& span : _spans) {
    _plain += span.text;
  }
  // Searched in the joined text, not span by span, so that a word whose style changes in the
  // middle isn't torn apart there.
  std::vector<bool> breaks = FindBreaks(_plain);
  std::size_t start = 0;
  for (int i = 0; i < static_cast<int>(_spans.size()); ++i) {
    AddWords(i, breaks, start);
    start += _spans[i].text.size();
  }
  _naturalWidth = 0;
  float line = 0;
  for (const Word& word : _words) {
    // The space after a word counts once another word follows: widths 30 and 20 with a space of 5
    // give 55, whatever trails the second.
    _naturalWidth = std::max(_naturalWidth, line + word.width);
    line = word.endsLine ? 0 : line + word.width + word.spaceWidth;
  }
}

void TextBlock::AddWords(int span, const std::vector<bool>& breaks, std::size_t start) {
  const std::string& text = _spans[span].text;
  if (!_spans[span].sprite.empty()) {
    _words.push_back(MakeSprite(span, start));
    return;
  }
  for (std::size_t from = 0; from < text.size();) {
    std::size_t to = from + 1;
    // A word ends at a break or at the end of its span. In the second case the next span's first
    // word has no break flag, which keeps the two on one line.
    while (to < text.size() && !breaks[start + to]) {
      ++to;
    }
    Word word = MakeWord(span, text.substr(from, to - from), start + from);
    word.mayBreakBefore = breaks[start + from];
    _words.push_back(std::move(word));
    from = to;
  }
}

TextBlock::Word TextBlock::MakeWord(int span, std::string text, std::size_t start) const {
  Word word{.text = std::move(text), .span = span, .start = start};
  TextStyle style = StyleOf(_spans[span], SizeOf(_spans[span]));
  style.italic = false;  // leaning letters take the same room; what reaches beyond it doesn't count
  std::string solid = WithoutEndSpaces(word.text);
  // A blank word is measured as one space to get its height; its width is set to 0 below.
  Painter::TextSize size = Painter::Current().Measure(solid.empty() ? " " : solid, style);
  word.endsLine = word.text.ends_with('\n');
  // For "so  \n" this is 5 - 2 - 1 = 2 spaces. Their width is kept apart so that they can hang
  // over the end of a line.
  auto spaces = word.text.size() - solid.size() - (word.endsLine ? 1 : 0);
  float unit = _look.pixelsPerUnit;
  word.width = solid.empty() ? 0 : size.width / unit;
  word.spaceWidth = spaces > 0 ? spaces * Painter::Current().Measure(" ", style).width / unit : 0;
  word.ascent = size.ascent / unit;
  // Descent also takes up what the font's line height adds: height 60, ascent 45 and descent 10
  // give 15.
  word.descent = std::max(size.descent, size.lineHeight - size.ascent) / unit;
  return word;
}

TextBlock::Word TextBlock::MakeSprite(int span, std::size_t start) const {
  Word word{.span = span, .start = start, .sprite = TextSprite(_spans[span].sprite)};
  float size = SizeOf(_spans[span]);
  Vector2 natural = word.sprite.Size();
  // At size 100 a picture of 64 by 32 becomes 230 wide and 115 high, 93 of it above the baseline.
  // One without height is treated as square.
  word.width = SpriteHeight * size * (natural.y > 0 ? natural.x / natural.y : 1);
  word.spaceWidth = 0.12f * size;  // a number follows most of them
  word.ascent = (SpriteHeight - SpriteDescent) * size;
  word.descent = SpriteDescent * size;
  word.mayBreakBefore = true;
  return word;
}

// Words that are wider than a whole line are cut between characters.
std::vector<TextBlock::Word> TextBlock::Fitting(const std::vector<Word>& words, float width) {
  std::vector<Word> result;
  for (const Word& word : words) {
    Word rest = word;
    // Stops at a single character, so a limit narrower than one letter can't loop forever.
    // Pictures stay whole.
    while (rest.width > width && !rest.sprite && Text::Length(rest.text) > 1) {
      _splitsWords = true;
      // Binary search for the longest beginning that fits, at least one character and leaving at
      // least one for the rest. Rounding the middle up matters: with 1 and 2 left it tries 2,
      // where rounding down would try 1 endlessly.
      std::size_t fits = 1, more = Text::Length(rest.text) - 1;
      while (fits < more) {
        std::size_t middle = (fits + more + 1) / 2;
        Word part = MakeWord(rest.span, Text::Left(rest.text, middle), rest.start);
        part.width <= width ? fits = middle : more = middle - 1;
      }
      // The search counts characters, while substr and start need bytes.
      std::size_t cut = Text::Left(rest.text, fits).size();
      Word first = MakeWord(rest.span, rest.text.substr(0, cut), rest.start);
      first.mayBreakBefore = rest.mayBreakBefore;
      result.push_back(std::move(first));
      rest = MakeWord(rest.span, rest.text.substr(cut), rest.start + cut);
      rest.mayBreakBefore = true;
    }
    result.push_back(std::move(rest));
  }
  return result;
}

void TextBlock::Break(float width, float scale) {
  if (_brokenAt == width && _brokenScale == scale) {
    return;
  }
  _brokenAt = width;
  _brokenScale = scale;
  _lines.clear();
  _splitsWords = false;
  // Words keep their unscaled measures, so the limit grows instead: width 300 at scale 0.5 allows
  // 600. The small extra absorbs rounding when the width equals the text's own.
  float limit = width > 0 ? width / scale + 0.01f : 1e9f;
  bool tooWide =
      std::any_of(_words.begin(), _words.end(), [&](const Word& word) { return word.width > limit; });
  // Cuts go into a separate list; _words stays whole for a later, wider Break.
  std::vector<Word> cut = tooWide ? Fitting(_words, limit) : std::vector<Word>();
  const std::vector<Word>& words = tooWide ? cut : _words;

  // The current line begins at word from; breakable is the latest word that may open the next one,
  // usable while it lies beyond from.
  std::size_t from = 0, breakable = 0;
  float line = 0;
  for (std::size_t i = 0; i < words.size(); ++i) {
    if (words[i].mayBreakBefore && i > from) {
      breakable = i;
    }
    // The word's own trailing spaces aren't counted. Without a usable break the line runs over the
    // limit.
    if (line + words[i].width > limit && breakable > from) {
      AddLine(words, from, breakable, scale);
      from = breakable;
      line = 0;
      // Words between the break and this one move to the new line too, so their widths are added
      // up again.
      for (std::size_t k = from; k < i; ++k) {
        line += words[k].width + words[k].spaceWidth;
      }
    }
    line += words[i].width + words[i].spaceWidth;
    if (words[i].endsLine) {
      AddLine(words, from, i + 1, scale);
      from = i + 1;
      line = 0;
    }
  }
  // A final newline yields one more, empty line, but an empty text yields none.
  if (from < words.size() || _plain.ends_with('\n')) {
    AddLine(words, from, words.size(), scale);
  }
}

void TextBlock::AddLine(const std::vector<Word>& words, std::size_t from, std::size_t to, float scale) {
  Line line;
  line.start = from < to ? words[from].start : _plain.size();
  float ascent = 0, descent = 0;
  for (std::size_t i = from; i < to; ++i) {
    const Word& word = words[i];
    ascent = std::max(ascent, word.ascent * scale);
    descent = std::max(descent, word.descent * scale);
    // Spaces before a word stand alone: drawn with a right-to-left word they would land behind it.
    bool joins = !line.pieces.empty() && line.pieces.back().span == word.span && !word.sprite &&
                 !IsBlank(line.pieces.back().text);
    if (!joins) {
      float size = SizeOf(_spans[word.span]) * scale;
      line.pieces.push_back({.span = word.span, .sprite = word.sprite, .size = size, .start = word.start});
    }
    Piece& piece = line.pieces.back();
    piece.text += word.text;
    // What stands at the end of the line loses its spaces.
    piece.endSpace = i + 1 < to ? word.spaceWidth * scale : 0;
    piece.width += word.width * scale + piece.endSpace;
  }
  // A line without words, as after a final newline, gets the height of a space in the first span's
  // style.
  if (ascent + descent <= 0) {
    Word empty = MakeWord(0, " ", 0);
    ascent = empty.ascent * scale;
    descent = empty.descent * scale;
  }
  line.top = _lines.empty() ? 0 : _lines.back().top + _lines.back().height * _look.lineSpacing;
  line.baseline = line.top + ascent;
  line.height = ascent + descent;
  // The line's text reaches to the first word of the next line.
  std::size_t end = to < words.size() ? words[to].start : _plain.size();
  line.rightToLeft = IsRightToLeft(std::string_view(_plain).substr(line.start, end - line.start));
  Place(line);
  _lines.push_back(std::move(line));
}

// Adds the piece widths onto line.width, so it must run once per line. Right to left, pieces of 40
// and 25 stand at 25 and 0; the text inside them keeps its order.
void TextBlock::Place(Line& line) const {
  auto put = [&](Piece& piece) {
    piece.x = line.width;
    line.width += piece.width;
  };
  if (line.rightToLeft) {
    std::for_each(line.pieces.rbegin(), line.pieces.rend(), put);
  } else {
    std::for_each(line.pieces.begin(), line.pieces.end(), put);
  }
}

float TextBlock::Width() const {
  float width = 0;
  for (const Line& line : _lines) {
    width = std::max(width, line.width);
  }
  return width;
}

float TextBlock::Height() const {
  return _lines.empty() ? 0 : _lines.back().top + _lines.back().height;
}

int TextBlock::CharacterCount() const {
  int count = 0;
  for (const TextSpan& span : _spans) {
    // A picture counts as one character, whatever text its span holds.
    count += span.sprite.empty()
                 ? static_cast<int>(Text::Length(span.text)) - (span.text.ends_with('\n') ? 1 : 0)
                 : 1;
  }
  return count;
}

}  // namespace Engine
