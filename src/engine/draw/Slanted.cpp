#include "engine/draw/Slanted.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>

namespace Engine {

namespace {

// The four channels of a pixel, worked on at once, with room for a product.
using Channels = Uint16 __attribute__((vector_size(8)));
using PackedChannels = Uint8 __attribute__((vector_size(4)));

Channels Spread(Uint32 pixel) {
  return __builtin_convertvector(std::bit_cast<PackedChannels>(pixel), Channels);
}

Uint32 Packed(Channels channels) {
  return std::bit_cast<Uint32>(__builtin_convertvector(channels, PackedChannels));
}

// `share`: in 256ths.
Channels Between(Channels from, Channels to, Uint16 share) {
  return (from * Uint16(256 - share) + to * share) >> 8;
}

// Smoothly, with nothing around the part. Places count in 65,536ths of its pixels.
struct Sampler {
  const Uint32* pixels;
  std::int64_t stride, width, height;

  Uint32 Or0(std::int64_t x, std::int64_t y) const {
    return x >= 0 && y >= 0 && x < width && y < height ? pixels[y * stride + x] : 0;
  }

  Uint32 At(std::int64_t u, std::int64_t v) const {
    const std::int64_t x = u >> 16, y = v >> 16;
    Uint32 a, b, c, d;
    if (std::uint64_t(x) < std::uint64_t(width - 1) && std::uint64_t(y) < std::uint64_t(height - 1)) {
      const Uint32* at = pixels + y * stride + x;
      a = at[0], b = at[1], c = at[stride], d = at[stride + 1];
    } else {
      a = Or0(x, y), b = Or0(x + 1, y), c = Or0(x, y + 1), d = Or0(x + 1, y + 1);
    }
    if (((a ^ b) | (a ^ c) | (a ^ d)) == 0) {
      return a;
    }
    const Uint16 right = u >> 8 & 255, down = v >> 8 & 255;
    return Packed(Between(Between(Spread(a), Spread(b), right), Between(Spread(c), Spread(d), right), down));
  }
};

void DrawTurned(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  const SDL_Surface& surface = stroke.texture->Surface();
  const Sampler sampler{PixelOf(surface, stroke.part.x, stroke.part.y), surface.pitch / 4, stroke.part.w,
                        stroke.part.h};
  const Stroke::Mapping into = stroke.IntoPart();
  const Vector2 first =
      into.At(float(stroke.area.x) + 0.5f, float(stroke.area.y) + 0.5f) - Vector2{0.5f, 0.5f};
  auto fine = [](float value) { return std::llround(double(value) * 65536); };
  const std::int64_t uPerX = fine(into.perX.x), vPerX = fine(into.perX.y), uPerY = fine(into.perY.x),
                     vPerY = fine(into.perY.y);
  const int left = area.x - stroke.area.x;
  const std::int64_t firstU = fine(first.x) + left * uPerX, firstV = fine(first.y) + left * vPerX;
  const SDL_Color color = stroke.color;
  const Channels full = Spread(0xff000000 | color.r << 16 | color.g << 8 | color.b);
  const Channels tint = (full * Uint16(color.a + 1) >> 8) + 1;

  for (int y = area.y; y < area.y + area.h; ++y) {
    std::int64_t u = firstU + (y - stroke.area.y) * uPerY, v = firstV + (y - stroke.area.y) * vPerY;
    for (Uint32 *pixel = PixelOf(frame, area.x, y), *end = pixel + area.w; pixel != end;
         ++pixel, u += uPerX, v += vPerX) {
      if (const Uint32 sample = sampler.At(u, v)) {
        const Uint32 source = Packed(Spread(sample) * tint >> 8);
        *pixel = source + Packed(Spread(*pixel) * Uint16(256 - (source >> 24)) >> 8);
      }
    }
  }
}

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

void DrawSlanted(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  if (stroke.kind == Stroke::Kind::Turned) {
    DrawTurned(frame, stroke, area);
  }
  for (std::size_t first = 0; first + 2 < stroke.corners.size(); first += 3) {
    DrawTriangle(frame, stroke.texture.get(), &stroke.corners[first], area);
  }
}

}  // namespace Engine
