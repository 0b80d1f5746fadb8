/*
 * Draws triangles in software, row by row, into a surface of 32-bit pixels. For each three corners
 * it works out with whole numbers which run of pixels in a row lies inside all three edges. If the
 * corners share one colour and the texture, if there is one, maps onto them evenly, the run is cut
 * from one larger stroke and given to Blend. Otherwise each pixel gets its own colour, mixed from
 * the corners by their weights.
 */
#include "engine/draw/Triangles.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <optional>

#include "engine/draw/Blending.h"

namespace Engine {

namespace {

// `weights`: how near the pixel lies to each of the corners; they add up to one.
void ShadePixel(Uint32& pixel, const Texture* texture, const SDL_Vertex* corners,
                std::array<float, 3> weights) {
  auto mixed = [&](auto of) {
    return of(corners[0]) * weights[0] + of(corners[1]) * weights[1] + of(corners[2]) * weights[2];
  };
  Uint32 source = ~0u;
  if (texture) {
    // A share of exactly 1 would give `size`, one past the last pixel, so the index is clamped;
    // places outside the texture repeat its edge.
    auto index = [](float share, int size) { return std::clamp(int(share * float(size)), 0, size - 1); };
    source = *PixelOf(texture->Surface(),
                      index(mixed([](const SDL_Vertex& v) { return v.tex_coord.x; }), texture->Width()),
                      index(mixed([](const SDL_Vertex& v) { return v.tex_coord.y; }), texture->Height()));
  }
  auto share = [&](Uint8 SDL_Color::*channel) {
    return mixed([&](const SDL_Vertex& v) { return float(v.color.*channel); }) / 255;
  };
  // The texture's colours are not multiplied by its own alpha below, so they have to be
  // premultiplied. Its alpha counts only in `kept`, the part of the old pixel that stays.
  const float alpha = share(&SDL_Color::a), kept = 1 - alpha * float(source >> 24) / 255;
  auto blend = [&](int shift, Uint8 SDL_Color::*channel) {
    const float sum =
        float(source >> shift & 255) * share(channel) * alpha + float(pixel >> shift & 255) * kept;
    return Uint32(std::clamp(sum + 0.5f, 0.f, 255.f)) << shift;
  };
  pixel = blend(16, &SDL_Color::r) | blend(8, &SDL_Color::g) | blend(0, &SDL_Color::b);
}

// The fill or turned picture that a triangle of one colour is cut from; none for any other.
std::optional<Stroke> WholeOf(const Stroke& stroke, const SDL_Vertex* corners) {
  const auto color = [&](int i) { return std::bit_cast<Uint32>(corners[i].color); };
  // Compares all four channels at once, alpha included.
  if (color(0) != color(1) || color(0) != color(2)) {
    return std::nullopt;
  }
  Stroke whole{.area = stroke.area, .color = corners[0].color, .texture = stroke.texture};
  if (!stroke.texture) {
    return whole;
  }
  const auto at = [&](int i) { return Vector2{corners[i].position.x, corners[i].position.y}; };
  const auto uv = [&](int i) { return Vector2{corners[i].tex_coord.x, corners[i].tex_coord.y}; };
  const Vector2 one = uv(1) - uv(0), other = uv(2) - uv(0);
  const float size = one.x * other.y - one.y * other.x;
  // Corners without area in the texture give no mapping to solve for, and the divisions below
  // would fail; such triangles are shaded by pixel.
  if (std::abs(size) < 1e-6f) {
    return std::nullopt;
  }
  whole.kind = Stroke::Kind::Turned;
  whole.part = {0, 0, stroke.texture->Width(), stroke.texture->Height()};
  // Solves for the vectors that cross the whole picture. With uv (0,0), (1,0), (0,1) at (10,10),
  // (30,10), (10,50), `size` is 1, `right` is (20,0), `down` is (0,40) and `corner` is (10,10).
  whole.place.right = ((at(1) - at(0)) * other.y - (at(2) - at(0)) * one.y) / size;
  whole.place.down = ((at(2) - at(0)) * one.x - (at(1) - at(0)) * other.x) / size;
  whole.place.corner = at(0) - whole.place.right * uv(0).x - whole.place.down * uv(0).y;
  return whole;
}

// Division rounds towards zero, so a negative remainder takes one more off: -40 by 16 gives -2,
// then -3.
std::int64_t FloorOf(std::int64_t value, std::int64_t positiveDivisor) {
  return value / positiveDivisor - (value % positiveDivisor < 0);
}

// Counts in sixteenths of a pixel, without rounding: a pixel on an edge belongs to just one of two
// neighbours.
void DrawTriangle(SDL_Surface& frame, const Stroke& stroke, const SDL_Vertex* corners, const SDL_Rect& area) {
  std::array<std::int64_t, 3> xs{}, ys{};
  for (int i = 0; i < 3; ++i) {
    // The clamp keeps the products below, of about 1e15 at most, well within 64 bits.
    xs[i] = std::llround(std::clamp(corners[i].position.x, -1e6f, 1e6f) * 16);
    ys[i] = std::llround(std::clamp(corners[i].position.y, -1e6f, 1e6f) * 16);
  }
  const std::int64_t size = (xs[1] - xs[0]) * (ys[2] - ys[0]) - (ys[1] - ys[0]) * (xs[2] - xs[0]);
  if (size == 0) {
    return;
  }
  // Turns the values of both windings positive inside.
  const std::int64_t sign = size > 0 ? 1 : -1;
  const std::optional<Stroke> whole = WholeOf(stroke, corners);
  const auto [top, bottom] = std::ranges::minmax(ys);
  for (int y = std::max(area.y, int(top / 16)); y < std::min(area.y + area.h, int(bottom / 16) + 1); ++y) {
    // How far inside the edge opposite each corner a pixel lies: `atZero + perX * x`.
    std::array<std::int64_t, 3> atZero{}, perX{};
    std::int64_t first = area.x, last = area.x + area.w - 1;
    for (int i = 0; i < 3; ++i) {
      const int from = (i + 1) % 3, to = (i + 2) % 3;
      const std::int64_t alongX = (xs[to] - xs[from]) * sign, alongY = (ys[to] - ys[from]) * sign;
      // The 8 moves from the pixel's corner to its centre, in sixteenths.
      atZero[i] = alongX * (y * 16 + 8 - ys[from]) - alongY * (8 - xs[from]);
      perX[i] = -16 * alongY;
      if (perX[i] > 0) {
        // The first x whose value is zero or more: -40 + 16x gives 3. A centre right on a left
        // edge counts as inside.
        first = std::max(first, -FloorOf(atZero[i], perX[i]));
      } else if (perX[i] < 0) {
        // The last x whose value is above zero: 32 - 16x gives 1, since x = 2 lies right on the
        // edge and belongs to the neighbour.
        last = std::min(last, FloorOf(atZero[i] - 1, -perX[i]));
      } else if (atZero[i] < (alongX > 0 ? 0 : 1)) {
        last = -1;
      }
    }
    if (whole && first <= last) {
      Blend(frame, *whole, {int(first), y, int(last - first + 1), 1});
      continue;
    }
    for (std::int64_t x = first; x <= last; ++x) {
      // The three values add up to `size * sign` at any pixel, so the weights add up to one.
      const auto weight = [&](int i) { return float(atZero[i] + perX[i] * x) / float(size * sign); };
      ShadePixel(*PixelOf(frame, int(x), y), stroke.texture.get(), corners,
                 {weight(0), weight(1), weight(2)});
    }
  }
}

}  // namespace

void DrawTriangles(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  // One or two corners left over at the end are ignored.
  for (std::size_t first = 0; first + 2 < stroke.corners.size(); first += 3) {
    DrawTriangle(frame, stroke, &stroke.corners[first], area);
  }
}

}  // namespace Engine
