#pragma once

#include <string>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/ui/Markup.h"

namespace Engine {

// A text broken into lines. All measures in reference units; y goes down from the block's top.
class TextBlock {
 public:
  struct Look {
    std::string font;
    float size = 54;
    bool bold = true, italic = false;
    bool markup = true;
    float lineSpacing = 1;
    float pixelsPerUnit = 1;  // texts are measured at the size at which they are drawn
    LetterCase letterCase = LetterCase::AsWritten;
    bool operator==(const Look&) const = default;
  };
  // A stretch of one line that is drawn in one go.
  struct Piece {
    std::string text;
    int span = 0;
    Image sprite;
    float x = 0, width = 0;
    float endSpace = 0;  // part of the width
    float size = 0;
    std::size_t start = 0;  // in PlainText()
  };
  struct Line {
    std::vector<Piece> pieces;
    float width = 0, top = 0, baseline = 0, height = 0;
    std::size_t start = 0;  // in PlainText()
    bool rightToLeft = false;
  };

  // Inline pictures, as shares of the text size.
  static constexpr float SpriteHeight = 1.15f, SpriteDescent = 0.22f;

  // Measures the words; nothing happens when text and look are the same as before.
  void SetText(const std::string& text, const Look& look);
  // Breaks the lines; `width` 0: only at line breaks. `scale` shrinks everything.
  void Break(float width, float scale = 1);

  float NaturalWidth() const { return _naturalWidth; }  // without wrapping, scale 1
  float Width() const;
  float Height() const;
  bool SplitsWords() const { return _splitsWords; }
  const std::vector<Line>& Lines() const { return _lines; }
  const std::vector<TextSpan>& Spans() const { return _spans; }
  const std::string& PlainText() const { return _plain; }
  int CharacterCount() const;
  TextStyle StyleOf(const TextSpan& span, float size) const;

 private:
  struct Word {  // what can't be broken, or a part of it with a look of its own
    std::string text;
    int span = 0;
    std::size_t start = 0;
    Image sprite;
    float width = 0;       // without the spaces at its end
    float spaceWidth = 0;  // of those
    float ascent = 0, descent = 0;
    bool mayBreakBefore = false, endsLine = false;
  };

  void AddWords(int span, const std::vector<bool>& breaks, std::size_t start);
  Word MakeWord(int span, std::string text, std::size_t start) const;
  Word MakeSprite(int span, std::size_t start) const;
  std::vector<Word> Fitting(const std::vector<Word>& words, float width);
  void AddLine(const std::vector<Word>& words, std::size_t from, std::size_t to, float scale);
  void Place(Line& line) const;
  float SizeOf(const TextSpan& span) const {
    return (span.size > 0 ? span.size : _look.size) * span.sizeShare;
  }

  std::string _text, _plain;
  Look _look;
  std::vector<TextSpan> _spans;
  std::vector<Word> _words;
  std::vector<Line> _lines;
  float _naturalWidth = 0;
  float _brokenAt = -1, _brokenScale = 0;
  bool _splitsWords = false, _set = false;
};

// Pictures inside texts: <sprite=name>. Unregistered names are looked up among the pictures of the game.
void RegisterTextSprite(const std::string& name, const std::string& picture);
Image TextSprite(const std::string& name);

}  // namespace Engine
