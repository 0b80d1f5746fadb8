/*
 * Blends textured parallelograms and triangles into a frame, one pixel at a time. For a turned
 * picture the code walks the target rows, steps through the texture in fixed point and smooths
 * between four neighbours. For triangles it tests each pixel centre against the three edges and
 * shades from the weights this yields. Both ways add the source to what the frame holds, so
 * strokes must come lowest first, and textures must be weighed by their alpha. `area` must lie
 * within the frame, as pixels are written without a check.
 */
#include "engine/draw/Slanted.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cmath>
#include <cstring>

namespace Engine {

namespace {

// The channels of two pixels, worked on at once, with room for a product. Some uses need only the first.
using Channels = Uint16 __attribute__((vector_size(16)));
using PackedChannels = Uint8 __attribute__((vector_size(8)));

Channels Spread(std::uint64_t pixels) {
  return __builtin_convertvector(std::bit_cast<PackedChannels>(pixels), Channels);
}

Uint32 FirstOf(Channels channels) {
  return Uint32(std::bit_cast<std::uint64_t>(__builtin_convertvector(channels, PackedChannels)));
}

// `share`: in 256ths. What runs over in the product comes back in the sum.
Channels Between(Channels from, Channels to, Uint16 share) {
  // The sum is at most 255 * 256 = 65,280, so it fits although the difference may wrap. From 200
  // to 100 with a share of 64: 51,200 - 6,400 = 44,800, which gives 175.
  return ((from << 8) + (to - from) * share) >> 8;
}

// A part of a texture with nothing around it.
struct Sampler {
  const Uint32* pixels;
  std::int64_t stride, width, height;

  std::uint64_t Or0(std::int64_t x, std::int64_t y) const {
    return x >= 0 && y >= 0 && x < width && y < height ? pixels[y * stride + x] : 0;
  }

  // Two pixels side by side, and the two below them.
  std::array<std::uint64_t, 2> FourAt(std::int64_t x, std::int64_t y) const {
    // As unsigned numbers, negative places become huge, so one comparison for each axis finds both
    // ends. Next to an edge the four are gathered one by one, and those outside count as clear,
    // which makes the edges of the picture fade.
    if (std::uint64_t(x) >= std::uint64_t(width - 1) || std::uint64_t(y) >= std::uint64_t(height - 1)) {
      return {Or0(x, y) | Or0(x + 1, y) << 32, Or0(x, y + 1) | Or0(x + 1, y + 1) << 32};
    }
    std::array<std::uint64_t, 2> four;
    std::memcpy(&four[0], pixels + y * stride + x, 8);
    std::memcpy(&four[1], pixels + (y + 1) * stride + x, 8);
    return four;
  }
};

// Places in the texture count in 65,536ths of its pixels.
void DrawTurned(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  const SDL_Surface& surface = stroke.texture->Surface();
  const Sampler sampler{PixelOf(surface, stroke.part.x, stroke.part.y), surface.pitch / 4, stroke.part.w,
                        stroke.part.h};
  const Stroke::Mapping into = stroke.IntoPart();
  // Pixels are sampled at their centres. Taking half a pixel off again makes whole numbers stand
  // for the centres of texture pixels, so the fraction is directly the share of the next one.
  const Vector2 first =
      into.At(float(stroke.area.x) + 0.5f, float(stroke.area.y) + 0.5f) - Vector2{0.5f, 0.5f};
  auto fine = [](float value) { return std::llround(double(value) * 65536); };
  const std::int64_t uPerX = fine(into.perX.x), vPerX = fine(into.perX.y), uPerY = fine(into.perY.x),
                     vPerY = fine(into.perY.y);
  const int left = area.x - stroke.area.x;
  // Counted from the corner of the stroke, not of `area`, and in whole numbers: a pixel gets the
  // same place in the texture whichever area it is drawn with, so neighbouring areas join without
  // a seam.
  const std::int64_t firstU = fine(first.x) + left * uPerX, firstV = fine(first.y) + left * vPerX;
  const SDL_Color color = stroke.color;
  const Channels full = Spread(0xff000000 | color.r << 16 | color.g << 8 | color.b);
  // Lies between 1 and 256, so that the shift by 8 leaves full channels as they are: 255 * 256 >>
  // 8 = 255. The colours are weighed by the alpha too, as the texture's are.
  const Channels tint = (full * Uint16(color.a + 1) >> 8) + 1;

  for (int y = area.y; y < area.y + area.h; ++y) {
    std::int64_t u = firstU + (y - stroke.area.y) * uPerY, v = firstV + (y - stroke.area.y) * vPerY;
    for (Uint32 *pixel = PixelOf(frame, area.x, y), *end = pixel + area.w; pixel != end;
         ++pixel, u += uPerX, v += vPerX) {
      // The shift rounds down for negative places as well: -0.25 is -16,384, which gives pixel -1
      // and a share of 192, three quarters of the way to pixel 0.
      const auto [upper, lower] = sampler.FourAt(u >> 16, v >> 16);
      if ((upper | lower) == 0) {
        continue;
      }
      const Channels two = Between(Spread(upper), Spread(lower), v >> 8 & 255);
      // Mixing the rows left two pixels side by side; the right one moves into the first half to
      // be mixed with the left one.
      const Channels second = __builtin_shufflevector(two, two, 4, 5, 6, 7, 4, 5, 6, 7);
      const Channels source = Between(two, second, u >> 8 & 255) * tint >> 8;
      const Channels alpha = __builtin_shufflevector(source, source, 3, 3, 3, 3, 7, 7, 7, 7);
      *pixel = FirstOf(source + (Spread(*pixel) * (256 - alpha) >> 8));
    }
  }
}

// `weights`: how near the pixel lies to each of the corners; they add up to one.
void ShadePixel(Uint32& pixel, const Texture* texture, const SDL_Vertex* corners,
                std::array<float, 3> weights) {
  auto mixed = [&](auto of) {
    return of(corners[0]) * weights[0] + of(corners[1]) * weights[1] + of(corners[2]) * weights[2];
  };
  // Opaque white, so that without a texture the corner colours come out unchanged.
  Uint32 source = ~0u;
  if (texture) {
    // Takes the nearest pixel without smoothing. A share of 1 in a width of 64 would give 64 and
    // is held at 63.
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
    // The texture's colour already contains its own alpha, so only the alpha of the corners is
    // multiplied in. White at half alpha over 100 gives 127.5 + 50, rounded to 178.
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
    // The limit keeps the products below within 64 bits: differences reach 3.2e7, their products
    // about 1e15.
    xs[i] = std::llround(std::clamp(corners[i].position.x, -1e6f, 1e6f) * 16);
    ys[i] = std::llround(std::clamp(corners[i].position.y, -1e6f, 1e6f) * 16);
  }
  // Twice the area, with a sign that tells which way round the corners go. Zero means a line or a
  // point, which covers nothing and would be divided by below.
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
        // Positive on the inner side of the edge opposite corner `i`, measured from the pixel's
        // centre. Divided by `size` it is that corner's weight: for corners (0,0), (4,0), (0,4)
        // the first pixel gets 3072 / 4096 = 0.75, then 0.125 twice.
        const std::int64_t side = alongX * (y * 16 + 8 - ys[from]) - alongY * (x * 16 + 8 - xs[from]);
        // A centre right on an edge counts for top and left edges. The neighbour runs along the
        // same edge the other way and so declines it; a translucent seam isn't blended twice.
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
  // Every three corners make a triangle; one or two left over at the end are ignored.
  for (std::size_t first = 0; first + 2 < stroke.corners.size(); first += 3) {
    DrawTriangle(frame, stroke.texture.get(), &stroke.corners[first], area);
  }
}

}  // namespace Engine
