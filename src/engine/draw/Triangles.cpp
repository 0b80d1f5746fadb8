#include "engine/draw/Triangles.h"

#include <algorithm>
#include <array>
#include <cmath>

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
    auto index = [](float share, int size) { return std::clamp(int(share * float(size)), 0, size - 1); };
    source = *PixelOf(texture->Surface(),
                      index(mixed([](const SDL_Vertex& v) { return v.tex_coord.x; }), texture->Width()),
                      index(mixed([](const SDL_Vertex& v) { return v.tex_coord.y; }), texture->Height()));
  }
  auto share = [&](Uint8 SDL_Color::*channel) {
    return mixed([&](const SDL_Vertex& v) { return float(v.color.*channel); }) / 255;
  };
  const float alpha = share(&SDL_Color::a), kept = 1 - alpha * float(source >> 24) / 255;
  auto blend = [&](int shift, Uint8 SDL_Color::*channel) {
    const float sum =
        float(source >> shift & 255) * share(channel) * alpha + float(pixel >> shift & 255) * kept;
    return Uint32(std::clamp(sum + 0.5f, 0.f, 255.f)) << shift;
  };
  pixel = blend(16, &SDL_Color::r) | blend(8, &SDL_Color::g) | blend(0, &SDL_Color::b);
}

// Counts in sixteenths of a pixel, without rounding: a pixel on an edge belongs to just one of two
// neighbours.
void DrawTriangle(SDL_Surface& frame, const Texture* texture, const SDL_Vertex* corners,
                  const SDL_Rect& area) {
  std::array<std::int64_t, 3> xs{}, ys{};
  for (int i = 0; i < 3; ++i) {
    xs[i] = std::llround(std::clamp(corners[i].position.x, -1e6f, 1e6f) * 16);
    ys[i] = std::llround(std::clamp(corners[i].position.y, -1e6f, 1e6f) * 16);
  }
  const std::int64_t size = (xs[1] - xs[0]) * (ys[2] - ys[0]) - (ys[1] - ys[0]) * (xs[2] - xs[0]);
  if (size == 0) {
    return;
  }
  const std::int64_t sign = size > 0 ? 1 : -1;
  const auto [left, right] = std::ranges::minmax(xs);
  const auto [top, bottom] = std::ranges::minmax(ys);
  for (int y = std::max(area.y, int(top / 16)); y < std::min(area.y + area.h, int(bottom / 16) + 1); ++y) {
    for (int x = std::max(area.x, int(left / 16)); x < std::min(area.x + area.w, int(right / 16) + 1); ++x) {
      std::array<float, 3> weights{};
      bool inside = true;
      for (int i = 0; i < 3 && inside; ++i) {
        const int from = (i + 1) % 3, to = (i + 2) % 3;
        const std::int64_t alongX = (xs[to] - xs[from]) * sign, alongY = (ys[to] - ys[from]) * sign;
        const std::int64_t side = alongX * (y * 16 + 8 - ys[from]) - alongY * (x * 16 + 8 - xs[from]);
        inside = side > 0 || (side == 0 && (alongY < 0 || (alongY == 0 && alongX > 0)));
        weights[i] = float(side) / float(size * sign);
      }
      if (inside) {
        ShadePixel(*PixelOf(frame, x, y), texture, corners, weights);
      }
    }
  }
}

}  // namespace

void DrawTriangles(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  for (std::size_t first = 0; first + 2 < stroke.corners.size(); first += 3) {
    DrawTriangle(frame, stroke.texture.get(), &stroke.corners[first], area);
  }
}

}  // namespace Engine
