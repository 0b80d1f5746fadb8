/*
 * Measures, breaks, draws and searches a text. What depends on line breaks goes through Laid(),
 * which gives `_words` broken at the box width or, with `autoSize`, `_fitted` at a size found by
 * search and kept while its inputs stay the same. Both blocks are working space that the const
 * methods share, so a reference to one shows its layout only until another call sets or breaks it.
 * Drawing, links and the caret place lines with Corner(), so touches agree with what is seen.
 */
#include "engine/ui/Label.h"

#include <numbers>

#include "engine/values/Text.h"

namespace Engine {

namespace {

// Texts are drawn at their own size and stretched while something grows or shrinks; far from it they are
// drawn anew.
float SharpnessFor(float scale) {
  // Goes in half steps up to 4, so a smoothly growing text is redrawn only now and then: 1.3 gives
  // 1.5, and 1.6 gives 2.
  if (scale > 1.25f) {
    return std::min(4.f, std::ceil(scale * 2) / 2);
  }
  return scale < 0.6f ? 0.5f : 1;
}

}  // namespace

TextBlock::Look Label::GetLook() const {
  return {font, autoSize ? maxSize : size, bold, italic, markup, lineSpacing, PixelsPerUnit(), letterCase};
}

const TextBlock& Label::Words() const {
  _words.SetText(text, GetLook());
  return _words;
}

const TextBlock& Label::Laid() const {
  TextBlock::Look look = GetLook();
  _words.SetText(text, look);
  float width = wrap ? Box().Width() : 0;
  if (!autoSize) {
    _words.Break(width);
    return _words;
  }
  Fit fit{text, look, Box().Size(), minSize, wrap};
  // The search is costly, so it runs again only when the text, look, room, `minSize` or `wrap`
  // differ.
  if (_fit != fit) {
    _fittedSize = FindSize();
    _fittedWidth = wrap && evenLines ? FindEvenWidth() : width;
    _fit = std::move(fit);
  }
  // Letters don't shrink exactly in proportion: a word that only just fitted may need a pixel less.
  for (const float pixel = 1 / PixelsPerUnit();; _fittedSize -= pixel) {
    look.size = _fittedSize;
    _fitted.SetText(text, look);
    _fitted.Break(_fittedWidth);
    // Gives up when a further pixel would go below `minSize` or below one pixel. The lowered size
    // stays in `_fittedSize`, so the next call starts from it.
    if (!_fitted.SplitsWords() || _fittedSize - pixel < std::max(minSize, pixel)) return _fitted;
  }
}

// Tries whole pixels. The words are measured once, at the largest size, and scaled down.
float Label::FindSize() const {
  Vector2 room = Box().Size();
  float unit = PixelsPerUnit();
  auto fits = [&](int pixels) {
    // Relies on Laid() having just set `_words` at `maxSize`. With `maxSize` 72 and 2 pixels per
    // unit, 72 pixels are a scale of 0.5.
    _words.Break(wrap ? room.x : 0, static_cast<float>(pixels) / unit / maxSize);
    return _words.Width() <= room.x + 0.5f && _words.Height() <= room.y + 0.5f && !_words.SplitsWords();
  };
  int high = std::max(1, static_cast<int>(maxSize * unit)),
      low = std::clamp(static_cast<int>(minSize * unit), 1, high);
  while (low < high) {
    // Rounded up, or the search would never end: with low 36 and high 37 a middle of 36 that fits
    // would change nothing. If no size fits, low stays at the smallest.
    int middle = (low + high + 1) / 2;
    fits(middle) ? low = middle : high = middle - 1;
  }
  // At their real size the letters can be a little wider: that must neither cut a word in two nor take a line
  // too many.
  for (TextBlock::Look look = GetLook(); wrap && static_cast<float>(low - 1) >= minSize * unit && low > 1;
       --low) {
    // Sets the letters at their true size instead of scaling widths. The smallest size allowed is
    // returned without a test, as there is nothing below it to try.
    look.size = static_cast<float>(low) / unit;
    _fitted.SetText(text, look);
    _fitted.Break(room.x);
    if (!_fitted.SplitsWords() && _fitted.Height() <= room.y + 0.5f) {
      break;
    }
  }
  return static_cast<float>(low) / unit;
}

// The least width that takes no more lines than the whole one.
float Label::FindEvenWidth() const {
  TextBlock::Look look = GetLook();
  look.size = _fittedSize;
  _fitted.SetText(text, look);
  float enough = Box().Width(), tooLittle = enough / 2;
  _fitted.Break(enough);
  const std::size_t lines = _fitted.Lines().size();
  // Halves the gap until it is 8 or less: a width of 400 starts between 200 and 400 and takes five
  // tries. A single line keeps the full width.
  while (lines > 1 && enough - tooLittle > 8) {
    const float middle = (enough + tooLittle) / 2;
    _fitted.Break(middle);
    (_fitted.Lines().size() == lines && !_fitted.SplitsWords() ? enough : tooLittle) = middle;
  }
  return enough;
}

float Label::ShownSize() const {
  // Called for its side effect: it brings `_fittedSize` up to date.
  Laid();
  return autoSize ? _fittedSize : size;
}

float Label::PreferredWidth() const {
  return Words().NaturalWidth();
}

Vector2 Label::PreferredSize(float width) const {
  // A copy, so that breaking it at a trial width leaves the shared block alone.
  TextBlock block = Words();
  block.Break(width);
  return {block.Width(), block.Height()};
}

float Label::PreferredHeight() const {
  return Laid().Height();
}
int Label::CharacterCount() const {
  return Words().CharacterCount();
}
int Label::LineCount() const {
  return static_cast<int>(Laid().Lines().size());
}

// The horizontal wish ignores the box, but the vertical one is measured at its present width, so
// the width has to be settled first.
LayoutWish Label::Wish(Axis axis) const {
  // Rounded up, so that a label in its own wish never wraps.
  return {.preferred = std::ceil(axis == Axis::Horizontal ? PreferredWidth() : PreferredHeight())};
}

Vector2 Label::Corner(const TextBlock& block, const TextBlock::Line& line) const {
  Rect area = Box().Area();
  int column = static_cast<int>(align) % 3, row = static_cast<int>(align) / 3;
  float left = area.x + (area.width - line.width) * column / 2;
  float top = area.y + area.height - (area.height - block.Height()) * row / 2;
  return {left, top - line.top};
}

void Label::Draw(const Brush& brush) {
  if (text.empty() || visibleCharacters == 0 || ShownColor(brush).a <= 0) {
    return;
  }
  if (shadow != 0) {
    Color flat = brush.Fade(shadowColor.WithAlpha(shadowColor.a * color.a * Tint().a));
    DrawLines(brush, {0, -shadow}, &flat);
  }
  DrawLines(brush, {}, nullptr);
}

void Label::DrawLines(const Brush& brush, Vector2 shift, const Color* flat) const {
  int left = visibleCharacters < 0 ? 1 << 30 : visibleCharacters;
  Pen pen{brush, Laid(), flat};
  for (const TextBlock::Line& line : pen.block.Lines()) {
    Vector2 corner = Corner(pen.block, line) + shift;
    // Corner() has taken `line.top` off; adding it back gives the top of the block, from which
    // baselines are counted down.
    float baseline = corner.y + line.top - line.baseline;
    for (const TextBlock::Piece& piece : line.pieces) {
      if (left <= 0) {
        return;
      }
      if (piece.sprite) {
        DrawSprite(pen, piece, {corner.x + piece.x, baseline});
        --left;
        continue;
      }
      // In a line that runs right to left, the space after a word lies on its left, so the letters
      // start behind it.
      float x = corner.x + piece.x + (line.rightToLeft ? piece.endSpace : 0);
      DrawText(pen, piece, {x, baseline}, left);
      // A sprite counts as one character, a closing line break as none.
      left -= static_cast<int>(Text::Length(piece.text)) - (piece.text.ends_with('\n') ? 1 : 0);
    }
  }
}

void Label::DrawSprite(const Pen& pen, const TextBlock::Piece& piece, Vector2 origin) const {
  if (!pen.flat) {
    Rect place{origin.x, origin.y - piece.size * TextBlock::SpriteDescent, piece.width - piece.endSpace,
               piece.size * TextBlock::SpriteHeight};
    pen.brush.painter.Draw(piece.sprite, pen.brush.ToQuad(place),
                           pen.brush.Fade(Color{1, 1, 1, color.a} * Tint()));
  }
}

void Label::DrawText(const Pen& pen, const TextBlock::Piece& piece, Vector2 origin, int characters) const {
  std::string visible = Text::Left(piece.text, characters);
  // With nothing but spaces, the search returns npos, and npos + 1 is 0, so the whole string goes.
  visible.erase(visible.find_last_not_of(" \n") + 1);
  if (visible.empty()) {
    return;
  }
  const TextSpan& span = pen.block.Spans()[piece.span];
  // A colour from a mark still takes the label's alpha, so marked words fade with the rest.
  Color own = span.color ? span.color->WithAlpha(span.color->a * color.a) : color;
  Color tint = pen.flat ? *pen.flat : pen.brush.Fade(own * Tint());

  const Matrix& place = pen.brush.place;
  float unit = PixelsPerUnit();
  float sharpness = SharpnessFor(place.right.XY().Length() / unit);
  TextStyle style = pen.block.StyleOf(span, piece.size * sharpness);
  style.outline = outline * unit * sharpness;
  style.outlineColor = pen.flat ? pen.flat->WithAlpha(1) : outlineColor;

  bool mirrored = place.right.x * place.up.y - place.right.y * place.up.x < 0;
  // Divides out the sharpness that the style's size was multiplied by: at scale 1.3 the letters
  // are set 1.5 times as large and shrunk to about 0.87.
  Vector2 scale =
      Vector2{place.right.XY().Length(), place.up.XY().Length() * (mirrored ? -1 : 1)} / (unit * sharpness);
  if (std::abs(scale.x - 1) < 0.002f && std::abs(scale.y - 1) < 0.002f) {
    scale = {1, 1};  // drawn as it is, not stretched by a rounding error
  }
  // The turn follows the right axis alone, so a mirrored label needs the negative height above:
  // flipped left to right, it is a half turn plus an upside-down flip.
  float turn = -std::atan2(place.right.y, place.right.x) * 180 / std::numbers::pi_v<float>;
  pen.brush.painter.Text(visible, style, pen.brush.ToPixels(origin), tint, turn, scale);
  if (span.underlined) {
    const float thickness = std::max(piece.size * 0.06f, 1.5f / unit);  // also where letters are tiny
    Rect stroke{origin.x, origin.y - piece.size * 0.14f, piece.width - piece.endSpace, thickness};
    pen.brush.painter.Draw(Image::White(), pen.brush.ToQuad(stroke), tint);
  }
}

std::string Label::LinkAt(Vector2 screenPoint) const {
  Vector2 point = Box().ToLocal(screenPoint);
  const TextBlock& block = Laid();
  for (const TextBlock::Line& line : block.Lines()) {
    Vector2 corner = Corner(block, line);
    for (const TextBlock::Piece& piece : line.pieces) {
      Rect place{corner.x + piece.x, corner.y - line.height, piece.width, line.height};
      const std::string& link = block.Spans()[piece.span].link;
      if (!link.empty() && place.Contains(point)) {
        return link;
      }
    }
  }
  return {};
}

Vector2 Label::CaretPlace(std::size_t byte) const {
  const TextBlock& block = Laid();
  const TextBlock::Line* at = nullptr;
  for (const TextBlock::Line& line : block.Lines()) {
    // The last line that starts at or before the byte wins: with starts 0 and 3, byte 2 is on the
    // first line and byte 3 on the second.
    if (!at || line.start <= byte) {
      at = &line;
    }
  }
  if (!at) {  // no text yet
    TextBlock::Line empty;
    empty.height = size * 1.25f;
    Rect area = Box().Area();
    int row = static_cast<int>(align) / 3;
    // Measured from the bottom up: with 60 to spare, the top row gets 60, the middle 30 and the
    // bottom 0.
    return {Corner(block, empty).x, area.y + (area.height - empty.height) * (2 - row) / 2};
  }
  Vector2 corner = Corner(block, *at);
  float x = 0;
  for (const TextBlock::Piece& piece : at->pieces) {
    // Later pieces overwrite x, so the last one that starts at or before the byte decides.
    if (piece.start <= byte) {
      std::string before = piece.text.substr(0, byte - piece.start);
      std::erase(before, '\n');
      TextStyle style = block.StyleOf(block.Spans()[piece.span], piece.size);
      x = piece.x + (before.empty() ? 0 : Painter::Current().Measure(before, style).width / PixelsPerUnit());
    }
  }
  return {corner.x + x, corner.y - at->height};
}

std::size_t Label::ByteAt(Vector2 screenPoint) const {
  Vector2 point = Box().ToLocal(screenPoint);
  const std::string_view plain = Laid().PlainText();
  std::size_t best = plain.size();
  float bestDistance = 1e9f;
  for (std::size_t byte = 0;; byte += Text::Left(plain.substr(byte), 1).size()) {
    Vector2 caret = CaretPlace(byte);
    // Zero while the point is level with the line. Times 100, being 5 off the line weighs as much
    // as 500 sideways, so the nearest line is chosen before the nearest letter.
    float above = std::max({0.f, caret.y - point.y, point.y - caret.y - size});
    float distance = std::abs(caret.x - point.x) + above * 100;
    if (distance < bestDistance) {
      bestDistance = distance;
      best = byte;
    }
    // Checked after the measuring, so the place behind the last character can win too; an empty
    // text gives 0.
    if (byte == plain.size()) {
      break;
    }
  }
  return best;
}

}  // namespace Engine
