/*
 * Answers questions about a stroke without drawing it: where a target point falls in its texture,
 * how much of a tile it hides, and whether it equals another stroke. IntoPart inverts the
 * placement, and its result is handed to CoverOf, so that one mapping can serve many tiles.
 * CoverOf leans towards `Some` where it can't be sure.
 */
#include "engine/draw/Stroke.h"

#include <algorithm>
#include <bit>
#include <cmath>

namespace Engine {

Stroke::Mapping Stroke::IntoPart() const {
  if (kind != Kind::Upright && kind != Kind::Turned) {
    return {};
  }
  // The cross product of the two sides, by which the inverse is divided, so `place` must not be
  // flat. A part of 100 x 50 placed at (10, 20) with sides (200, 0) and (0, 100) gives 20,000,
  // steps of 0.5 and an origin of (-5, -10).
  const float size = place.right.x * place.down.y - place.right.y * place.down.x;
  const float width = float(part.w) / size, height = float(part.h) / size;
  const Vector2 perX{place.down.y * width, -place.right.y * height};
  const Vector2 perY{-place.down.x * width, place.right.x * height};
  return {-(perX * place.corner.x + perY * place.corner.y), perX, perY};
}

Cover Stroke::CoverOf(const SDL_Rect& tile, const Mapping& intoPart) const {
  if (kind == Kind::Triangles) {
    return Cover::Some;
  }
  bool hides = color.a == 255 && tile.x >= area.x && tile.y >= area.y && tile.x + tile.w <= area.x + area.w &&
               tile.y + tile.h <= area.y + area.h;
  if (kind == Kind::Fill || (kind == Kind::Upright && texture->IsOpaque())) {
    return hides ? Cover::All : Cover::Some;
  }
  // The box around the tile within the part, with a pixel to spare for smoothing.
  const Vector2 half{float(tile.w) / 2, float(tile.h) / 2};
  const Vector2 middle = intoPart.At(float(tile.x) + half.x, float(tile.y) + half.y);
  // Half the size of the box around the mapped tile: the absolute values make it hold for any turn
  // or mirroring.
  const Vector2 reach{std::abs(intoPart.perX.x) * half.x + std::abs(intoPart.perY.x) * half.y + 1,
                      std::abs(intoPart.perX.y) * half.x + std::abs(intoPart.perY.y) * half.y + 1};
  const Vector2 from = middle - reach, to = middle + reach;
  if (kind == Kind::Turned) {  // its edges fade out
    hides = hides && from.x >= 0 && from.y >= 0 && to.x <= float(part.w) && to.y <= float(part.h);
  }
  auto within = [](float value, int most) { return int(std::clamp(value, 0.f, float(most))); };
  // Cutting off the fraction rounds the near end down; the added one makes the far end, which is
  // exclusive, round up.
  const int left = within(from.x, part.w), right = within(to.x + 1, part.w);
  const int top = within(from.y, part.h), bottom = within(to.y + 1, part.h);
  if (left >= right || top >= bottom) {
    return Cover::None;
  }
  const Cover cover = texture->CoverOf({part.x + left, part.y + top, right - left, bottom - top});
  // Solid pixels hide the tile only if the stroke is opaque and reaches over the whole of it.
  // `None` stands regardless.
  return cover == Cover::All && !hides ? Cover::Some : cover;
}

std::uint64_t Stroke::Print() const {
  // The id tells textures apart even if a later one lands at the same address. A new field that
  // changes the pixels must be folded in here too.
  std::uint64_t print = FoldIntoPrint(std::uint64_t(kind), texture ? texture->Id() : 0);
  auto add = [&](auto first, auto second) {
    // Floats go in by their bits, so 0 and -0 differ though they draw alike.
    print = FoldIntoPrint(print, std::uint64_t(std::bit_cast<std::uint32_t>(first)) << 32 |
                                     std::bit_cast<std::uint32_t>(second));
  };
  add(color, 0);
  for (const SDL_Rect& rect : {area, part}) {
    add(rect.x, rect.y);
    add(rect.w, rect.h);
  }
  for (Vector2 measure : {place.corner, place.right, place.down}) {
    add(measure.x, measure.y);
  }
  for (const SDL_Vertex& corner : corners) {
    add(corner.position.x, corner.position.y);
    add(corner.tex_coord.x, corner.tex_coord.y);
    add(corner.color, 0);
  }
  return print;
}

}  // namespace Engine
