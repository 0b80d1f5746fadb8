/*
 * Paints the bodies of pieces, and what covers a whole shape, as vector pictures. Each material
 * wraps a function that gets the cells, a colour and a variant, fills a Drawing and returns the
 * picture over the area of those cells. Plain and carried bodies share AddBody, while ice builds
 * its own layers. ArrowSpan decides where an arrow runs; PaintArrow draws along it, and PieceMarks
 * asks it too, so that symbols and arrows agree.
 */
#include "puzzle/look/PieceArt.h"

#include <fmt/format.h>

#include <algorithm>

#include "puzzle/look/Shades.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;
using Engine::Material;
using Engine::Mix;
using Engine::Rect;
using Engine::Vector2;

namespace {

bool HasCell(Cells cells, int x, int y) {
  return std::ranges::find(cells, Engine::Cell{x, y}) != cells.end();
}

// Dark line, side, rim and face, all inside the cells.
void AddBody(Drawing& drawing, Cells cells, const Shades& shades, Inset in, float radius, float side) {
  // The layers are painted from the outside in. The rim stops `side` units higher than the side
  // layer, which leaves a strip of the darker side showing below it: with 12, their lower insets
  // are 14.5 and 2.5. The radius shrinks with each layer so that the corners stay roughly
  // parallel, and it has to be more than 5 for the face.
  const std::string face =
      Drawing::Outline(cells, {in.sides + 5.5f, in.top + 8, in.bottom + side + 3.5f}, radius - 5);
  drawing.Shape(cells, in, radius, Drawing::Ink)
      .Shape(cells, {in.sides + 2.5f, in.top + 2.5f, in.bottom + 2.5f}, radius - 2, shades.side)
      .Shape(cells, {in.sides + 2.5f, in.top + 2.5f, in.bottom + side + 2.5f}, radius - 2, shades.rim)
      .Faded(face, Drawing::AreaOf(cells), Mix(shades.face, shades.rim, 0.2f),
             Mix(shades.face, shades.side, 0.1f));
}

Image PaintPlain(Cells cells, Color color, const std::string& variant) {
  const Shades shades = Shades::Of(color);
  Drawing drawing;
  AddBody(drawing, cells, shades, {}, 24, 12);
  // Without the hidden variant the loop runs over an empty list, so only hidden pieces get the
  // strokes.
  for (Engine::Cell cell : variant == PieceArt::HiddenVariant ? cells : Cells()) {
    drawing.Begin(Drawing::CornerOf(cell))
        .Line("M15 40L42 13M15 70L72 13M38 77L85 30M68 77L85 60", Mix(shades.face, shades.side, 0.4f), 9)
        .End();
  }
  const Color gloss = Drawing::White.WithAlpha(0.75f);
  drawing.Begin(Drawing::UpperLeftOf(cells))
      .Line("M14 32q0 -15 15 -16h4", gloss, 5.5f)
      .Circle({43, 16}, 2.8f, gloss)
      .End();
  return drawing.Picture(Drawing::AreaOf(cells));
}

// A block of ice, clear enough to tell the colour inside.
Image PaintFrozen(Cells cells, Color color, const std::string&) {
  constexpr Color Ice = Color::Hex(0xb8e8fc);
  Drawing drawing;
  drawing.Shape(cells, {}, 14, Drawing::Ink)
      .Shape(cells, {2.5f}, 12, Color::Hex(0x6cbcec))
      .Shape(cells, {2.5f, 2.5f, 14.5f}, 12, Drawing::White)
      .Shape(cells, {6, 7, 17}, 9, Ice)
      .Shape(cells, {11, 11, 21}, 16, Mix(color, Ice, 0.6f))
      .Shape(cells, {16, 16, 26}, 14, Mix(color, Ice, 0.16f));
  for (Engine::Cell cell : cells) {
    drawing.Begin(Drawing::CornerOf(cell))
        .Path("M8 50L50 8H68L8 68ZM56 82L92 46V54L64 82Z", Drawing::White.WithAlpha(0.26f));
    // Snow lies only where no cell of the same piece is above, since y grows downwards; otherwise
    // it would cut across the inside of the block. The cracks below follow the same rule for the
    // lower edge.
    if (!HasCell(cells, cell.x, cell.y - 1)) {
      drawing.Path("M8 5H92Q92 17 80 17Q73 17 68 14Q54 10 44 18Q38 28 30 20Q26 16 20 18Q8 19 8 5Z",
                   Color::Hex(0xf0fbff));
    }
    if (!HasCell(cells, cell.x, cell.y + 1)) {
      drawing.Line("M16 91h14M38 91h3M88 82l-9 -9l1 -9M79 73l-10 1", Drawing::White, 2.8f);
    }
    drawing.End();
  }
  return drawing.Picture(Drawing::AreaOf(cells));
}

Image PaintCarried(Cells cells, Color color, const std::string&) {
  Drawing drawing;
  // Set in by 17 at the sides and top and 27 at the bottom, so that the piece underneath shows all
  // round.
  AddBody(drawing, cells, Shades::Of(color), {17, 17, 27}, 17, 6);
  return drawing.Picture(Drawing::AreaOf(cells));
}

Image PaintIceGlow(Cells cells, Color, const std::string&) {
  constexpr auto Sparkle = "M0 -13Q2 -2 13 0Q2 2 0 13Q-2 2 -13 0Q-2 -2 0 -13Z";
  const std::string edge = Drawing::Outline(cells, {4}, 11);
  Drawing drawing;
  // A broad, faint line under a narrow, bright one makes the glow; the piece's colour plays no
  // part.
  drawing.Line(edge, Color::Hex(0x9fe8ff, 0.45f), 8).Line(edge, Color::Hex(0xffffff, 0.9f), 3);
  drawing.Begin(Drawing::UpperLeftOf(cells) + Vector2{18, 30}).Path(Sparkle, Drawing::White).End();
  return drawing.Picture(Drawing::AreaOf(cells));
}

Image PaintArrow(Cells cells, bool upright) {
  const PieceArt::Span span = PieceArt::ArrowSpan(cells, upright);
  const float length = (span.to - span.from).Length(), tip = upright ? 33.f : 38.f;
  // Drawn along the x axis from the start of the span and turned by 90 for an upright arrow. The
  // points reach `tip` units beyond both ends, so even a span of length 0 gives a full arrow:
  // lying, it goes from -38 to 38, with its heads ending at -17 and 17.
  const std::string path = fmt::format("M{0} 0l21 -19v13.5H{1}v-13.5l21 19l-21 19v-13.5H{2}v13.5z", -tip,
                                       length + tip - 21, 21 - tip);
  Drawing drawing;
  drawing.Begin(span.from, upright ? 90 : 0)
      .Solid(path, Drawing::Ink, 10)
      .Solid(path, Drawing::White, 4)
      .End();
  return drawing.Picture(Drawing::AreaOf(cells));
}

}  // namespace

std::shared_ptr<Material> MaterialOf(decltype(Material::drawShape) draw) {
  return std::make_shared<Material>(Material{std::move(draw)});
}

std::shared_ptr<Material> PieceArt::Plain() {
  // Made on the first call and then shared by all pieces; colour and variant reach the function as
  // arguments, so one material does for all of them. The three below work alike.
  static const auto material = MaterialOf(PaintPlain);
  return material;
}

std::shared_ptr<Material> PieceArt::Frozen() {
  static const auto material = MaterialOf(PaintFrozen);
  return material;
}

std::shared_ptr<Material> PieceArt::Carried() {
  static const auto material = MaterialOf(PaintCarried);
  return material;
}

std::shared_ptr<Material> PieceArt::IceGlow() {
  static const auto material = MaterialOf(PaintIceGlow);
  return material;
}

std::shared_ptr<Material> PieceArt::Arrow(bool upright) {
  // The direction is bound into the function, so each call makes a material of its own.
  return MaterialOf([upright](Cells cells, Color, const std::string&) { return PaintArrow(cells, upright); });
}

// Along the longest row of cells; across the middle of a square.
PieceArt::Span PieceArt::ArrowSpan(Cells cells, bool upright) {
  const Vector2 step = upright ? Vector2{0, Drawing::Cell} : Vector2{Drawing::Cell, 0};
  const Rect area = Drawing::AreaOf(cells);
  // Half a cell is taken off because the runs below are measured between upper left corners, not
  // between middles.
  const Vector2 middle = area.Min() + area.Size() / 2 - Vector2{50, 50};
  // Four cells in a square have two equally long rows, so the line is laid between them, one step
  // long and centred.
  if (cells.size() == 4 && area.width == area.height) {
    return {middle + FaceMiddle - step / 2, middle + FaceMiddle + step / 2};
  }
  Span best;
  float bestWorth = -1e9f;
  for (Engine::Cell cell : cells) {
    int more = 0;
    // Counts the cells that follow this one without a gap. A cell further along the same row
    // counts fewer, so the whole row wins over its parts.
    while (HasCell(cells, cell.x + (upright ? 0 : more + 1), cell.y + (upright ? more + 1 : 0))) {
      ++more;
    }
    const Vector2 from = Drawing::CornerOf(cell), to = from + step * float(more);
    // Length comes first, as each further cell is worth 1000; the distance from the middle of the
    // shape only settles ties. Three cells in a column, asked for a lying arrow, all count 0, so
    // the middle one wins with a span whose ends are equal. If the worth is equal too, the earlier
    // cell stays.
    if (const float worth = 1000 * float(more) - ((from + to) / 2 - middle).Length(); worth > bestWorth) {
      best = {from + FaceMiddle, to + FaceMiddle};
      bestWorth = worth;
    }
  }
  return best;
}

void PieceArt::AddStar(Drawing& drawing, Vector2 at, float scale) {
  constexpr auto Star =
      "M0 -32L10.3 -14.2L30.4 -9.9L16.7 5.4L18.8 25.9L0 17.6L-18.8 25.9L-16.7 5.4L-30.4 -9.9L-10.3 -14.2Z";
  constexpr auto Facets =
      "M0 0V-33.9L11.7 -16.1ZM0 0L32.3 -10.5L18.9 6.1ZM0 0L19.9 27.4L0 19.8ZM0 0L-19.9 27.4L-18.9 6.1Z"
      "M0 0L-32.3 -10.5L-11.7 -16.1Z";
  // The same star three times with ever thinner lines leaves two borders round the gold. The
  // facets reach to 33.9, which is the tip at 32 plus half of the last line of 3.8.
  drawing.Begin(at, 0, scale)
      .Solid(Star, Color::Hex(0x6a3400), 15)
      .Solid(Star, Color::Hex(0xfff4b8), 8.3f)
      .Solid(Star, Color::Hex(0xffd54a), 3.8f)
      .Path(Facets, Color::Hex(0xffa81a, 0.6f))
      .End();
}

}  // namespace Puzzle::Look
