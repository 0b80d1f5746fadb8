#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/TextBlock.h"

namespace Engine {

enum class TextAlign { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

// A text on a rectangle. Marks: <b> <i> <u> <color=#rrggbb> <size=40> <size=50%> <sprite=name> <link=id>
// <br>.
class Label final : public Graphic {
 public:
  Label() { blocksTouches = false; }

  std::string text;
  std::string font;  // empty: the game's own
  float size = 54;
  bool bold = true, italic = false;
  LetterCase letterCase = LetterCase::AsWritten;  // `text` keeps its letters
  TextAlign align = TextAlign::Center;
  bool wrap = true;
  bool evenLines = false;  // with `autoSize`: wraps early rather than leave a short last line
  bool markup = true;
  float lineSpacing = 1;

  bool autoSize = false;  // the largest size from `minSize` to `maxSize` with which the text fits
  float minSize = 18, maxSize = 72;

  float outline = 0;
  Color outlineColor{0, 0, 0, 1};
  float shadow = 0;  // how far below the text its dark twin lies
  Color shadowColor = Color::Hex(0x060a24, 0.5f);

  int visibleCharacters = -1;  // below 0: all

  const std::string& Text() const { return text; }
  void SetText(std::string value) { text = std::move(value); }

  float PreferredWidth() const;              // on as few lines as possible
  float PreferredHeight() const;             // at the present width
  Vector2 PreferredSize(float width) const;  // wrapped at a width; 0: not wrapped
  int CharacterCount() const;
  int LineCount() const;
  float ShownSize() const;  // what automatic size has found

  // The id of the link under a point in pixels; empty when there is none.
  std::string LinkAt(Vector2 screenPoint) const;

  // For fields: the lower end of the caret before a byte of the plain text, in the label's coordinates.
  Vector2 CaretPlace(std::size_t byte) const;
  std::size_t ByteAt(Vector2 screenPoint) const;

  void Draw(const Brush& brush) override;
  LayoutWish Wish(Axis axis) const override;

 private:
  struct Fit {
    std::string text;
    TextBlock::Look look;
    Vector2 room;
    float minSize = 0;
    bool wrap = false;
    bool operator==(const Fit&) const = default;
  };
  struct Pen {
    const Brush& brush;
    const TextBlock& block;
    const Color* flat;  // one colour for everything: the shadow
  };
  TextBlock::Look GetLook() const;
  const TextBlock& Words() const;  // at the designed size, lines in any state
  const TextBlock& Laid() const;   // as it is shown
  float FindSize() const;
  float FindEvenWidth() const;
  Vector2 Corner(const TextBlock& block, const TextBlock::Line& line) const;  // the upper left of a line
  void DrawLines(const Brush& brush, Vector2 shift, const Color* flat) const;
  void DrawSprite(const Pen& pen, const TextBlock::Piece& piece, Vector2 origin) const;
  void DrawText(const Pen& pen, const TextBlock::Piece& piece, Vector2 origin, int characters) const;

  mutable TextBlock _words, _fitted;
  mutable Fit _fit;  // what size and width were found for
  mutable float _fittedSize = 0, _fittedWidth = 0;
};

}  // namespace Engine
