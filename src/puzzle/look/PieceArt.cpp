#include "puzzle/look/PieceArt.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <numbers>
#include <tuple>
#include <vector>

#include "engine/base/Run.h"
#include "puzzle/look/ColorMark.h"
#include "puzzle/look/Drawing.h"

namespace Puzzle::Look {

using Engine::Color;
using Engine::Image;
using Engine::Material;
using Engine::Mix;
using Engine::Rect;
using Engine::ShapeArt;
using Engine::Vector2;
using Cells = std::span<const Engine::Cell>;

namespace {

constexpr float SideDepth = 12, ShadowDepth = 24;
constexpr float CarriedInset = 25;

Rect AreaOf(Cells cells, float above, float below) {
  auto [left, right] = std::ranges::minmax(cells, {}, &Engine::Cell::x);
  auto [top, bottom] = std::ranges::minmax(cells, {}, &Engine::Cell::y);
  const auto extent = [](int from, int to) { return static_cast<float>(to - from + 1) * Drawing::Cell; };
  return {static_cast<float>(left.x) * Drawing::Cell, static_cast<float>(top.y) * Drawing::Cell - above,
          extent(left.x, right.x), extent(top.y, bottom.y) + above + below};
}

Vector2 ArtMiddle(Engine::Cell cell, float lift) {
  return {(static_cast<float>(cell.x) + 0.5f) * Drawing::Cell,
          (static_cast<float>(cell.y) + 0.5f) * Drawing::Cell - lift};
}

// In the shape that belongs to the colour.
void AddDimple(Drawing& drawing, Vector2 at, Color color, float scale = 1) {
  ColorMark::Add(drawing, at + Vector2{0, 3}, color, Mix(color, Drawing::Night, 0.3f), scale);
  ColorMark::Add(drawing, at, color, Mix(color, Drawing::White, 0.3f), scale);
  ColorMark::Add(drawing, at + Vector2{0, 1.5f}, color, Mix(color, Drawing::White, 0.14f), scale * 0.78f);
}

void AddStar(Drawing& drawing, Vector2 at, Color color) {
  drawing.Begin(at + Vector2{0, 4}).Path(PieceArt::Star(33), Mix(color, Drawing::Night, 0.45f)).End();
  drawing.Begin(at)
      .Path(PieceArt::Star(33), Color::Hex(0xffffff))
      .Path(PieceArt::Star(24), Color::Hex(0xffe27a))
      .End();
  ColorMark::Add(drawing, at + Vector2{0, 1}, color, color, 0.36f);
}

void AddQuestionMark(Drawing& drawing, Vector2 at, Color color) {
  const Color ink = Mix(color, Drawing::White, 0.38f);
  drawing.Begin(at).Line("M-13 -13A13 13 0 1 1 5 0Q0 3 0 10", ink, 9).Circle({0, 25}, 6, ink).End();
}

// A blocker never leaves: every cell is crossed out.
void AddCross(Drawing& drawing, Vector2 at, Color color) {
  constexpr auto Cross = "M-19 -19L19 19M19 -19L-19 19";
  drawing.Begin(at + Vector2{0, 4}).Line(Cross, Mix(color, Drawing::Night, 0.7f), 13).End();
  drawing.Begin(at).Line(Cross, Mix(color, Drawing::White, 0.5f), 13).End();
}

void AddMark(Drawing& drawing, Vector2 at, Color color, const std::string& variant) {
  if (variant == "1") {
    AddStar(drawing, at, color);
  } else if (variant == "3") {
    AddQuestionMark(drawing, at, color);
  } else if (variant == "4") {
    AddCross(drawing, at, color);
  } else {
    AddDimple(drawing, at, color);
  }
}

// Side, rim and face.
void AddBody(Drawing& drawing, Cells cells, Color color, float inset, float lift) {
  auto path = [&](float in, float down, float radius) {
    return ShapeArt::Path(cells, in, radius, radius * 0.45f, {0, down - lift});
  };
  const Color side = Mix(color, Drawing::Night, 0.48f);
  for (float down = SideDepth + lift * 0.5f; down > 0; down -= SideDepth) {
    drawing.Path(path(inset, down, 26), side);
  }
  drawing.Path(path(inset, 0, 26), Mix(color, Drawing::White, 0.3f));
  drawing.Path(path(inset + 6, 3, 21), Mix(color, Drawing::White, 0.06f));
}

Drawing DrawPiece(Cells cells, Color color, const std::string& variant, float lift) {
  Drawing drawing;
  AddBody(drawing, cells, color, 5, lift);
  for (Engine::Cell cell : cells) {
    AddMark(drawing, ArtMiddle(cell, lift), color, variant);
  }
  return drawing;
}

Rect PieceArea(Cells cells, float lift) {
  return AreaOf(cells, lift, SideDepth);
}

// Clear enough to tell the colour below, with cracks that every cell has in another turn.
void AddIce(Drawing& drawing, Cells cells, float lift) {
  drawing.Path(ShapeArt::Path(cells, 5, 26, 12, {0, -lift}), Color::Hex(0xe9f8ff))
      .Path(ShapeArt::Path(cells, 12, 20, 9, {0, -lift}), Color::Hex(0xb4e2fb))
      .Path(ShapeArt::Path(cells, 12, 20, 9, {0, 5 - lift}), Color::Hex(0xcfeeff));
  for (Engine::Cell cell : cells) {
    const float turn = static_cast<float>((cell.x * 3 + cell.y * 5) % 4) * 90;
    drawing.Begin(ArtMiddle(cell, lift), turn)
        .Line("M-34 -12L-14 -34M-34 6L-2 -30", Drawing::White.WithAlpha(0.8f), 7)
        .Line("M38 8L22 14L26 30M22 14L8 24", Color::Hex(0x6fb9e3, 0.75f), 4)
        .End();
  }
}

// Pieces that look the same share their picture, and a piece that is lifted again finds those of the last
// time.
using Look = std::tuple<std::string, std::vector<Engine::Cell>, float, float, float, std::string, float>;
Engine::RunLocal<std::map<Look, Image>> drawn;

std::shared_ptr<Material> MakeMaterial(const std::string& name, decltype(Material::drawShape) draw) {
  auto material = std::make_shared<Material>();
  material->name = name;
  material->drawShape = [name, draw = std::move(draw)](Cells cells, Color color, const std::string& variant,
                                                       float lift) {
    Image& picture = (*drawn)[{name, {cells.begin(), cells.end()}, color.r, color.g, color.b, variant, lift}];
    if (!picture) {
      picture = draw(cells, color, variant, lift);
    }
    return picture;
  };
  return material;
}

}  // namespace

std::string PieceArt::Star(float radius) {
  std::string path;
  for (int i = 0; i < 10; ++i) {
    const float angle = static_cast<float>(i) * std::numbers::pi_v<float> / 5;
    const float reach = i % 2 == 0 ? radius : radius * 0.56f;
    path +=
        fmt::format("{}{:.1f} {:.1f}", i == 0 ? 'M' : 'L', std::sin(angle) * reach, -std::cos(angle) * reach);
  }
  return path + "Z";
}

std::shared_ptr<Material> PieceArt::Plain() {
  static const auto material =
      MakeMaterial("piece", [](Cells cells, Color color, const std::string& variant, float lift) {
        return DrawPiece(cells, color, variant, lift).Picture(PieceArea(cells, lift));
      });
  return material;
}

std::shared_ptr<Material> PieceArt::Frozen() {
  static const auto material = MakeMaterial("ice", [](Cells cells, Color color, const std::string&,
                                                      float lift) {
    Drawing drawing;
    AddBody(drawing, cells, color, 5, lift);
    AddIce(drawing, cells, lift);
    // A bead of its colour in every cell.
    for (Engine::Cell cell : cells) {
      ColorMark::Add(drawing, ArtMiddle(cell, lift), color, Mix(color, Color::Hex(0xcfeeff), 0.4f), 0.85f);
    }
    return drawing.Picture(PieceArea(cells, lift));
  });
  return material;
}

std::shared_ptr<Material> PieceArt::Carried() {
  static const auto material =
      MakeMaterial("carried", [](Cells cells, Color color, const std::string& variant, float lift) {
        Drawing drawing;
        drawing.Path(ShapeArt::Path(cells, CarriedInset - 5, 24, 11, {0, 6 - lift}),
                     Drawing::Night.WithAlpha(0.35f));
        AddBody(drawing, cells, color, CarriedInset, lift);
        for (Engine::Cell cell : cells) {
          if (variant == "1") {
            AddStar(drawing, ArtMiddle(cell, lift), color);
          } else {
            AddDimple(drawing, ArtMiddle(cell, lift), color, 0.75f);
          }
        }
        return drawing.Picture(PieceArea(cells, lift));
      });
  return material;
}

std::shared_ptr<Material> PieceArt::Shadow() {
  static const auto material = MakeMaterial("shadow", [](Cells cells, Color, const std::string&, float lift) {
    Drawing drawing;
    drawing.Path(ShapeArt::Path(cells, 5, 26, 12, {0, ShadowDepth + lift}), Color::Hex(0x060a24, 0.38f));
    return drawing.Picture(AreaOf(cells, 0, ShadowDepth + lift));
  });
  return material;
}

}  // namespace Puzzle::Look
