/*
 * Draws one stroke into a 32-bit frame in software, eight pixels to a vector. `Blend` takes AVX2
 * where the processor has it, `BlendAny` picks the painter for the kind of stroke, and the
 * painters hand `ForEachEight` a function that turns the pixels below into new ones. Colours carry
 * their alpha already multiplied in, which `Over` counts on; `BlendTurnedWhite` mixes by coverage
 * instead. Nothing is clipped here, so `area` must lie within the frame.
 */
#include "engine/draw/Blending.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <utility>
#include <vector>

// Everything here is inlined into `Blend`, once for each width of registers; no vector crosses a real call.
#pragma GCC diagnostic ignored "-Wpsabi"
#define INLINED __attribute__((always_inline))

namespace Engine {

namespace {

// Goes with the 32 bytes of the vectors below: eight pixels of four bytes each.
constexpr int Lanes = 8;
using Eight = Uint32 __attribute__((vector_size(32)));      // pixels, or a number for each
using Sixteen = Uint16 __attribute__((vector_size(32)));    // two channels of each, with room for a product
using FourPairs = Uint64 __attribute__((vector_size(32)));  // of pixels that lie side by side

// Eight pixels, taken apart for arithmetic.
struct Channels {
  // Each 16-bit half holds one channel in its low byte: 0x80402010 gives 0x10 and 0x40 in
  // `blueRed`, 0x20 and 0x80 in `greenAlpha`.
  Sixteen blueRed, greenAlpha;
};

INLINED inline Channels Apart(Eight pixels) {
  return {Sixteen(pixels) & 255, Sixteen(pixels) >> 8};
}

// No channel may exceed 255 here: a larger blue or red would spill into green or alpha, and a
// larger green or alpha would lose its top bits.
INLINED inline Eight Together(const Channels& channels) {
  return Eight(channels.blueRed | channels.greenAlpha << 8);
}

// One byte of each number, the lowest being 0.
template <int Byte>
INLINED inline Sixteen ForBothChannels(Eight numbers) {
  using Bytes = Uint8 __attribute__((vector_size(32)));
  // Odd bytes come from the zero vector at index 32, even ones from the chosen byte of the same
  // number. Byte 3 of 0x80402010 so becomes 0x0080 in both halves, ready to multiply two channels
  // at once.
  return [&]<int... I>(std::integer_sequence<int, I...>) INLINED {
    return Sixteen(__builtin_shufflevector(Bytes(numbers), Bytes{}, (I % 2 ? 32 : I / 4 * 4 + Byte)...));
  }(std::make_integer_sequence<int, 32>{});
}

INLINED inline bool AllZero(Eight numbers) {
  const auto pairs = FourPairs(numbers);
  return (pairs[0] | pairs[1] | pairs[2] | pairs[3]) == 0;
}

// `share`: in 255ths. Rounds to the nearest.
INLINED inline Sixteen Weighed(Sixteen values, Sixteen share) {
  // The largest sum, 255 * 255 + 128 = 65,153, still fits into 16 bits. The second step makes a
  // division by 255 out of shifts: 100 at a share of 128 gives 12,928, then (12,928 + 50) >> 8 =
  // 50.
  const Sixteen product = values * share + 128;
  return (product + (product >> 8)) >> 8;
}

INLINED inline Channels Tinted(const Channels& source, const Channels& tint) {
  return {Weighed(source.blueRed, tint.blueRed), Weighed(source.greenAlpha, tint.greenAlpha)};
}

// `share`: in 256ths. What runs over in the product comes back in the sum.
INLINED inline Sixteen Between(Sixteen from, Sixteen to, Sixteen share) {
  // From 200 to 100 at a share of 64: 51,200 - 6,400 = 44,800, and >> 8 gives 175. The true sum is
  // at most 255 * 256, so wrapping on the way does no harm, and a share of 256 gives exactly `to`.
  return ((from << 8) + (to - from) * share) >> 8;
}

INLINED inline Channels Between(const Channels& from, const Channels& to, Sixteen share) {
  return {Between(from.blueRed, to.blueRed, share), Between(from.greenAlpha, to.greenAlpha, share)};
}

// The source's colours are weighed by its alpha, so no channel runs over.
INLINED inline Eight Over(Eight source, Eight below) {
  // Inverting the source turns its alpha into 255 less alpha, the share of what lies below that
  // still shows. Half red 0x80800000 over blue 0xFF0000FF keeps 127 of it, 0x7F00007F, which adds
  // up to 0xFF80007F.
  const Sixteen kept = ForBothChannels<3>(~source);
  return source + Together(Tinted(Apart(below), {kept, kept}));
}

// Lanes from `count` on stay zero, so the end of a row can be loaded without reading past it.
INLINED inline Eight LoadPixels(const Uint32* pixels, int count) {
  Eight loaded{};
  std::memcpy(&loaded, pixels, std::size_t(count) * 4);
  return loaded;
}

// All eight lanes are read, padding included, so every index must be valid.
INLINED inline Eight Pick(const Uint32* pixels, Eight at) {
  return Eight{pixels[at[0]], pixels[at[1]], pixels[at[2]], pixels[at[3]],
               pixels[at[4]], pixels[at[5]], pixels[at[6]], pixels[at[7]]};
}

INLINED inline Eight Least(Eight one, Eight other) {
  return one < other ? one : other;
}

// Gives all lanes the same colour with its alpha multiplied in: red 200 at alpha 128 becomes
// (25,600 + 127) / 255 = 100. For 255 the formula returns the alpha itself.
INLINED inline Eight WeighedColor(SDL_Color color) {
  const auto channel = [&](Uint8 value) { return Uint32(value * color.a + 127) / 255; };
  return Eight{} + (channel(255) << 24 | channel(color.r) << 16 | channel(color.g) << 8 | channel(color.b));
}

// `blend(x, y, count, below)` gives the new pixels from there on.
INLINED inline void ForEachEight(SDL_Surface& frame, const SDL_Rect area, const auto& blend) {
  for (int y = area.y; y < area.y + area.h; ++y) {
    Uint32* const row = PixelOf(frame, 0, y);
    // `blend` may compute all eight lanes whatever `count` says, as only `count` pixels are
    // written back.
    const auto step = [&](int x, int count) INLINED {
      const Eight blended = blend(x, y, count, LoadPixels(row + x, count));
      std::memcpy(row + x, &blended, std::size_t(count) * 4);
    };
    int x = area.x, left = area.w;
    for (; left >= Lanes; x += Lanes, left -= Lanes) {
      step(x, Lanes);
    }
    // Lengths that the compiler knows need no call to copy them.
    if (left & 4) step(x, 4);
    // The bits of `left` below eight name the pieces, and the larger pieces before one give its
    // offset: of 7 pixels, 4 go to x, 2 to x + 4 and 1 to x + 6.
    if (left & 2) step(x + (left & 4), 2);
    if (left & 1) step(x + (left & 6), 1);
  }
}

// `color` must be the same in all lanes, since the first one alone decides whether it is opaque
// and the frame can be overwritten.
INLINED inline void BlendFill(SDL_Surface& frame, const SDL_Rect& area, Eight color) {
  if (color[0] >> 24 == 255) {
    return ForEachEight(frame, area, [&](int, int, int, Eight) INLINED { return color; });
  }
  ForEachEight(frame, area, [&](int, int, int, Eight below) INLINED { return Over(color, below); });
}

struct PartOfTexture {
  explicit PartOfTexture(const Stroke& stroke)
      : pixels(PixelOf(stroke.texture->Surface(), stroke.part.x, stroke.part.y)),
        stride(stroke.texture->Surface().pitch / 4),
        width(Uint32(stroke.part.w)),
        height(Uint32(stroke.part.h)) {}

  // The upper left pixel of the part. The next row starts `stride` pixels on, not `width`, as the
  // part may be narrower than its texture.
  const Uint32* pixels;
  Uint32 stride, width, height;
};

// `hides`: the source is known to cover all that lies below.
INLINED inline void BlendTinted(SDL_Surface& frame, const SDL_Rect& area, Eight color, bool hides,
                                const auto& sourceAt) {
  // All bits set means opaque white, which would leave the source as it is. The choice is made
  // once, outside the loops over pixels. `hides` counts only without a tint, since a tint may let
  // what is below shine through.
  if (!AllZero(~color)) {
    ForEachEight(frame, area, [&, tint = Apart(color)](int x, int y, int count, Eight below) INLINED {
      return Over(Together(Tinted(Apart(sourceAt(x, y, count)), tint)), below);
    });
  } else if (hides) {
    ForEachEight(frame, area, [&](int x, int y, int count, Eight) INLINED { return sourceAt(x, y, count); });
  } else {
    ForEachEight(frame, area, [&](int x, int y, int count, Eight below) INLINED {
      return Over(sourceAt(x, y, count), below);
    });
  }
}

// Each pixel of the frame takes the one at the same distance from the part's corner, so rows are
// loaded as they lie, without any mixing.
INLINED inline void BlendUpright(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  const PartOfTexture part(stroke);
  const int left = int(stroke.place.corner.x), top = int(stroke.place.corner.y);
  const bool hides = stroke.CoverOf(area, stroke.IntoPart()) == Cover::All;
  BlendTinted(frame, area, WeighedColor(stroke.color), hides, [&](int x, int y, int count) INLINED {
    return LoadPixels(part.pixels + (y - top) * part.stride + (x - left), count);
  });
}

// Places in a texture count in 65,536ths of its pixels.
INLINED inline Sint64 Fine(float place) {
  // 1.5 becomes 98,304. The result is signed and has 64 bits; turned strokes cut it to 32 and let
  // it wrap.
  return std::llround(double(place) * 65536);
}

// Where the middle of the first pixel of the stroke's area lies, from the middle of the part's first pixel.
INLINED inline Vector2 FirstPlace(const Stroke& stroke, const Stroke::Mapping& into) {
  // Colours belong to the middles of pixels, hence both halves. In a picture drawn at twice its
  // size, the first pixel's middle, 0.5, maps to 0.25 and so to -0.25, left of the first texture
  // pixel.
  return into.At(float(stroke.area.x) + 0.5f, float(stroke.area.y) + 0.5f) - Vector2{0.5f, 0.5f};
}

// A place along one side of a part whose edges go on for ever: `share` of the way from `near` to `far`.
struct Neighbours {
  Neighbours(Sint64 place, Uint32 length) {
    // Clamping repeats the edge pixel outside the part. Place 163,840, or 2.5, in a length of 4
    // gives near 2, far 3 and share 128; at the last pixel near and far are the same. `length`
    // must be at least 1, or length - 1 wraps.
    place = std::clamp<Sint64>(place, 0, Sint64(length - 1) << 16);
    near = Uint32(place >> 16);
    far = std::min(near + 1, length - 1);
    share = place >> 8 & 255;
  }

  Uint32 near, far, share;
};

// Each row of the texture is brought to the area's width once, and the area's rows are mixed from two of
// those.
INLINED inline void BlendStretched(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  const PartOfTexture part(stroke);
  const Stroke::Mapping into = stroke.IntoPart();
  const Vector2 first = FirstPlace(stroke, into);
  // Rounded up to whole vectors, 13 to 16, so the loops need no rest. The added lanes keep index 0
  // from the zeroed `room`, which is a valid pixel to read.
  const int width = (area.w + Lanes - 1) / Lanes * Lanes;
  std::vector<Uint32> room(std::size_t(width) * 5);
  Uint32 *lefts = room.data(), *rights = lefts + width, *shares = rights + width;
  Uint32 *upper = shares + width, *lower = upper + width;
  const Sint64 firstU = Fine(first.x), uPerX = Fine(into.perX.x), firstV = Fine(first.y),
               vPerY = Fine(into.perY.y);
  for (int x = 0; x < area.w; ++x) {
    // Counted from the stroke's own area, not from the patch, so that patches of one stroke take
    // the same places and meet without a seam.
    const Neighbours columns(firstU + (area.x - stroke.area.x + x) * uPerX, part.width);
    lefts[x] = columns.near, rights[x] = columns.far, shares[x] = columns.share;
  }

  // Tells whether the row has one colour.
  const auto widen = [&](Uint32 row, Uint32* to) INLINED {
    const Uint32* from = part.pixels + row * part.stride;
    const Uint32 *begin = from + lefts[0], *last = from + rights[area.w - 1];
    // Comparing the pixels with themselves moved by one is zero only if each equals the next,
    // which makes them all the same. It relies on columns that don't decrease from left to right,
    // so that the first and last entries bound all that is read.
    if (std::memcmp(begin, begin + 1, std::size_t(last - begin) * 4) == 0) {  // as most of a plate's rows are
      std::fill_n(to, width, *begin);
      return true;
    }
    const auto pick = [&](const Uint32* at) INLINED { return Apart(Pick(from, LoadPixels(at, Lanes))); };
    for (int x = 0; x < width; x += Lanes) {
      const Sixteen share = ForBothChannels<0>(LoadPixels(shares + x, Lanes));
      const Eight mixed = Together(Between(pick(lefts + x), pick(rights + x), share));
      std::memcpy(to + x, &mixed, sizeof mixed);
    }
    return false;
  };
  const Eight color = WeighedColor(stroke.color);
  const bool hides = stroke.CoverOf(area, into) == Cover::All;
  // No row has this number, so the first round widens both.
  Uint32 upperRow = ~0u, lowerRow = ~0u;
  bool upperIsFlat = false, lowerIsFlat = false;
  for (int y = area.y; y < area.y + area.h; ++y) {
    const Neighbours rows(firstV + (y - stroke.area.y) * vPerY, part.height);
    // Going from rows 2 and 3 to 3 and 4, the swap makes the widened row 3 the upper one, and only
    // row 4 has to be widened. Numbers and flat marks must move along with their buffers.
    if (rows.near != upperRow && rows.near == lowerRow) {
      std::swap(upper, lower);
      std::swap(upperRow, lowerRow);
      std::swap(upperIsFlat, lowerIsFlat);
    }
    // The exchange notes the new row while it compares the old one, so a row that is still there
    // isn't widened again.
    if (std::exchange(upperRow, rows.near) != rows.near) upperIsFlat = widen(rows.near, upper);
    if (std::exchange(lowerRow, rows.far) != rows.far) lowerIsFlat = widen(rows.far, lower);
    const Sixteen down = Sixteen{} + Uint16(rows.share);
    const auto mixedAt = [&](int x, int, int count) INLINED {
      return Together(Between(Apart(LoadPixels(upper + (x - area.x), count)),
                              Apart(LoadPixels(lower + (x - area.x), count)), down));
    };
    const SDL_Rect row{area.x, y, area.w, 1};
    if (upperIsFlat && lowerIsFlat) {
      // Two flat rows mix to one colour, so the row becomes a plain fill. Loading eight pixels is
      // fine even for a narrower area: the buffers have at least eight, all filled by `widen`.
      BlendFill(frame, row, Together(Tinted(Apart(mixedAt(area.x, y, Lanes)), Apart(color))));
    } else {
      BlendTinted(frame, row, color, hides, mixedAt);
    }
  }
}

// `indices`: of the upper left of the four pixels around each place.
INLINED inline Eight SmoothColors(const Uint32* pixels, Uint32 stride, Eight indices, Sixteen right,
                                  Sixteen down) {
  // Each read of 8 bytes takes a pixel and its right neighbour, and the second call takes the row
  // below. So an index may be at most the last column but one, in the last row but one.
  const auto mixedRow = [&](const Uint32* row) INLINED {
    const auto pair = [&](int lane) INLINED {
      Uint64 two;
      std::memcpy(&two, row + indices[lane], 8);
      return two;
    };
    // The order 0, 1, 4, 5 lets the shuffles below stay within each half of a register, which is
    // cheaper with AVX2. Even places then hold the left pixels and odd ones the right, both in
    // order from 0 to 7.
    const auto one = Eight(FourPairs{pair(0), pair(1), pair(4), pair(5)});
    const auto other = Eight(FourPairs{pair(2), pair(3), pair(6), pair(7)});
    return Between(Apart(__builtin_shufflevector(one, other, 0, 2, 8, 10, 4, 6, 12, 14)),
                   Apart(__builtin_shufflevector(one, other, 1, 3, 9, 11, 5, 7, 13, 15)), right);
  };
  return Together(Between(mixedRow(pixels), mixedRow(pixels + stride), down));
}

// Here one number packs the alphas of all four neighbours, from the lowest byte: upper left, upper
// right, lower left, lower right. One read replaces four; the first mix goes from left to right in
// both rows, the second downwards.
INLINED inline Sixteen SmoothAlphas(const Uint32* fours, Eight indices, Sixteen right, Sixteen down) {
  const Channels sides = Apart(Pick(fours, indices));
  const auto rows = Eight(Between(sides.blueRed, sides.greenAlpha, right));
  return Between(ForBothChannels<0>(rows), ForBothChannels<2>(rows), down);
}

// `blendFlat(pixel, below)` and `blendSmooth(indices, right, down, below)` give the new pixels. Places left
// of the texture or above it wrap to large numbers.
INLINED inline void ForEachTurnedEight(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area,
                                       const auto& blendFlat, const auto& blendSmooth) {
  const TurnedTexture& texture = stroke.texture->Turned();
  const Stroke::Mapping into = stroke.IntoPart();
  const int left = stroke.area.x, top = stroke.area.y;
  const Vector2 first = FirstPlace(stroke, into) + Vector2{1, 1};  // past the frame
  // Cut to 32 bits, sums that pass below zero still come out right, and -1 ends up as column
  // 65,535, which `Least` brings back into range.
  const auto fine = [](float place) { return Uint32(Fine(place)); };
  const Uint32 uPerX = fine(into.perX.x), vPerX = fine(into.perX.y);
  const Uint32 uPerY = fine(into.perY.x), vPerY = fine(into.perY.y);
  const Eight lane{0, 1, 2, 3, 4, 5, 6, 7};
  const Eight firstU = fine(first.x) + lane * uPerX, firstV = fine(first.y) + lane * vPerX;
  const Uint32 stride = texture.Width();
  // The last upper left pixel that has neighbours to the right and below: column 8 in a width of
  // 10.
  const Eight lastColumn = Eight{} + (stride - 2), lastRow = Eight{} + (texture.Height() - 2);

  // Eight pixels in a row reach from their least place this far into the texture, smoothing included.
  const Sint32 uAcross = Sint32(uPerX * (Lanes - 1)), vAcross = Sint32(vPerX * (Lanes - 1));
  // Where places fall from left to right, the eighth pixel has the least: at -0.5 a pixel it lies
  // 3.5 before the first.
  const Uint32 leastU = fine(first.x) + Uint32(std::min(uAcross, 0)),
               leastV = fine(first.y) + Uint32(std::min(vAcross, 0));
  // With steps below one pixel, eight places lie within seven pixels of the least one in each
  // direction. Longer steps skip the flat test and are smoothed.
  const bool staysNear = std::max(std::abs(into.perX.x), std::abs(into.perX.y)) < 0.9999f;

  ForEachEight(frame, area, [&](int x, int y, int, Eight below) INLINED {
    const Uint32 du = Uint32(x - left) * uPerX + Uint32(y - top) * uPerY;
    const Uint32 dv = Uint32(x - left) * vPerX + Uint32(y - top) * vPerY;
    // Most of a drawing is flat colour, or nothing.
    if (const Uint32 column = (leastU + du) >> 16, row = (leastV + dv) >> 16;
        staysNear && texture.IsFlatFrom(column, row)) {
      // One pixel stands for all eight. Zero has neither colour nor alpha, so the frame stays as
      // it is.
      const Uint32 pixel = texture.Pixels()[row * stride + column];
      return pixel ? blendFlat(Eight{} + pixel, below) : below;
    }
    const Eight u = firstU + du, v = firstV + dv;
    const Eight columns = Least(u >> 16, lastColumn), rows = Least(v >> 16, lastRow);
    // Places outside were brought to the last column or row, which keeps reads within the texture.
    // If that holds for all eight, nothing is drawn.
    if (AllZero(Eight((columns != lastColumn) & (rows != lastRow)))) return below;
    // The second byte is the upper part of the fraction, a share in 256ths: 2.5 is 0x00028000, so
    // column 2 and share 128.
    return blendSmooth(rows * stride + columns, ForBothChannels<1>(u), ForBothChannels<1>(v), below);
  });
}

INLINED inline void BlendTurnedColors(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  const TurnedTexture& texture = stroke.texture->Turned();
  const Channels tint = Apart(WeighedColor(stroke.color));
  const bool isTinted = !AllZero(~WeighedColor(stroke.color));
  const auto blend = [&](Eight source, Eight below) INLINED {
    return Over(isTinted ? Together(Tinted(Apart(source), tint)) : source, below);
  };
  ForEachTurnedEight(frame, stroke, area, blend,
                     [&, pixels = texture.Pixels(), stride = texture.Width()](
                         Eight indices, Sixteen right, Sixteen down, Eight below) INLINED {
                       return blend(SmoothColors(pixels, stride, indices, right, down), below);
                     });
}

INLINED inline void BlendTurnedWhite(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  // Taken at full alpha because the coverage weighs it later; with its own alpha multiplied in, it
  // would be weakened twice.
  const Channels color = Apart(WeighedColor({stroke.color.r, stroke.color.g, stroke.color.b, 255}));
  // Adds 1 from 128 on, so that 255 becomes a full 256 and 0 stays 0.
  const Sixteen strength = Sixteen{} + Uint16(stroke.color.a + stroke.color.a / 128);  // in 256ths
  const auto blend = [&](Sixteen alphas, Eight below) INLINED {
    const Sixteen share = alphas * strength >> 8;
    // Lifts 255 to 256, so full coverage gives the exact colour. Coverage 128 at strength 129
    // makes a share of 64, which moves a channel from 200 to 175 when the colour has 100.
    return Together(Between(Apart(below), color, share + (share >> 7)));
  };
  ForEachTurnedEight(
      frame, stroke, area, [&](Eight flat, Eight below) INLINED { return blend(Apart(flat).blueRed, below); },
      [&, fours = stroke.texture->Turned().Pixels()](Eight indices, Sixteen right, Sixteen down, Eight below)
          INLINED { return blend(SmoothAlphas(fours, indices, right, down), below); });
}

// Takes fills and pictures only: nothing here reads a stroke's corners. White textures must be
// sorted out before other turned ones, as their pixels hold alphas and not colours.
INLINED inline void BlendAny(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  if (stroke.kind == Stroke::Kind::Fill) {
    BlendFill(frame, area, WeighedColor(stroke.color));
  } else if (stroke.kind == Stroke::Kind::Turned && stroke.texture->Turned().IsWhite()) {
    BlendTurnedWhite(frame, stroke, area);
  } else if (stroke.kind == Stroke::Kind::Turned) {
    BlendTurnedColors(frame, stroke, area);
  } else if (stroke.IsPixelForPixel()) {
    BlendUpright(frame, stroke, area);
  } else {
    BlendStretched(frame, stroke, area);
  }
}

#ifdef __x86_64__
// Compiles all the inlined code a second time, with AVX2. It may run only after the check in
// `Blend`, as a processor without AVX2 would stop at an illegal instruction.
[[gnu::target("avx2")]] void BlendWide(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
  BlendAny(frame, stroke, area);
}
#endif

}  // namespace

void Blend(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area) {
#ifdef __x86_64__
  if (__builtin_cpu_supports("avx2")) return BlendWide(frame, stroke, area);
#endif
  BlendAny(frame, stroke, area);
}

}  // namespace Engine

#undef INLINED
