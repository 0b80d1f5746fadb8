/*
 * Holds the pixels of one picture along with a table that tells quickly which areas are clear or
 * solid. The constructor surveys the pixels and then weighs them; CoverOf reads just the table and
 * so works even after the pixels are gone. The turned form and the one on a graphics card are made
 * when first asked for, without a lock, so those calls must not run at the same time. Once On has
 * given the pixels away, Surface must not be called, nor Turned for the first time.
 */
#include "engine/draw/Texture.h"

#include <algorithm>
#include <atomic>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

// Atomic, as textures are made on several threads. The first id is 1, which leaves 0 for strokes
// without a texture.
std::atomic<std::uint64_t> lastTextureId{0};

void WeighByAlpha(SDL_Surface& surface) {
  for (int y = 0; y < surface.h; ++y) {
    Uint32* row = PixelOf(surface, 0, y);
    for (int x = 0; x < surface.w; ++x) {
      const Uint32 pixel = row[x], alpha = pixel >> 24;
      if (alpha != 255) {
        // Adding 127 rounds to the nearest: 100 at alpha 180 is 70.6 and becomes 71.
        auto part = [&](int shift) { return ((pixel >> shift & 255) * alpha + 127) / 255 << shift; };
        row[x] = alpha << 24 | part(16) | part(8) | part(0);
      }
    }
  }
}

}  // namespace

// The sizes are read before the surface is moved, which rests on the order of the fields in the
// class. Weighing leaves alpha as it is, so the survey stays true, and an opaque picture skips it.
Texture::Texture(SdlPtr<SDL_Surface> surface, bool premultiply)
    : _id(++lastTextureId),
      _width(surface->w),
      _height(surface->h),
      _columns((_width + Block - 1) / Block),
      _surface(std::move(surface)) {
  Survey();
  if (premultiply && !_opaque) {
    WeighByAlpha(*_surface);
  }
}

void Texture::Survey() {
  // One more row and column than there are blocks; the first of each stays zero, so look-ups at
  // the border need no special case. A picture of 20 x 10 has 3 x 2 blocks and 4 x 3 entries.
  const int rows = (_height + Block - 1) / Block, stride = _columns + 1;
  _counts.resize(std::size_t(rows + 1) * stride);
  for (int row = 0; row < rows; ++row) {
    Counts inRow;
    for (int column = 0; column < _columns; ++column) {
      // The top byte of `inAll` stays 255 only if every pixel is opaque, and that of `inAny` stays
      // 0 only if every one is clear.
      Uint32 inAll = ~0u, inAny = 0;
      for (int y = row * Block; y < std::min(_height, (row + 1) * Block); ++y) {
        const Uint32* pixels = PixelOf(*_surface, 0, y);
        for (int x = column * Block; x < std::min(_width, (column + 1) * Block); ++x) {
          const Uint32 pixel = pixels[x];
          inAll &= pixel;
          inAny |= pixel;
        }
      }
      inRow.clear += inAny >> 24 == 0;
      inRow.solid += inAll >> 24 == 255;
      const Counts above = _counts[row * stride + column + 1];
      _counts[(row + 1) * stride + column + 1] = {above.clear + inRow.clear, above.solid + inRow.solid};
    }
  }
  _opaque = _counts.back().solid == rows * _columns;
}

Cover Texture::CoverOf(const SDL_Rect& area) const {
  // Widened to whole blocks: x = 10 with a width of 10 takes blocks 1 and 2, pixels 8 to 23. A
  // stray pixel beside the area can thus turn the answer into `Some`.
  const int left = area.x / Block, right = (area.x + area.w + Block - 1) / Block;
  const int top = area.y / Block, bottom = (area.y + area.h + Block - 1) / Block;
  auto all = [&](int Counts::*kind) {
    auto at = [&](int column, int row) { return _counts[row * (_columns + 1) + column].*kind; };
    return at(right, bottom) - at(left, bottom) - at(right, top) + at(left, top) ==
           (right - left) * (bottom - top);
  };
  return all(&Counts::clear) ? Cover::None : all(&Counts::solid) ? Cover::All : Cover::Some;
}

const TurnedTexture& Texture::Turned() const {
  return _turned ? *_turned : _turned.emplace(*_surface);
}

// Later calls return the same texture whatever `card` is, so a Texture belongs to the card of its
// first call.
SDL_Texture* Texture::On(SDL_Renderer* card) const {
  if (!_onCard) {
    ShrinkFor(*card);
    _onCard.reset(SDL_CreateTexture(card, SurfaceFormat, SDL_TEXTUREACCESS_STATIC, _surface->w, _surface->h));
    if (!_onCard) {
      throw Error(SDL_GetError());
    }
    SDL_UpdateTexture(_onCard.get(), nullptr, _surface->pixels, _surface->pitch);
    SDL_SetTextureScaleMode(_onCard.get(), SDL_ScaleModeLinear);
    _surface.reset();
  }
  return _onCard.get();
}

// To what the card takes at the most. Drawn as large as before, it only is less sharp.
void Texture::ShrinkFor(SDL_Renderer& card) const {
  SDL_RendererInfo info{};
  SDL_GetRendererInfo(&card, &info);
  const auto atMost = [](int length, int limit) { return limit > 0 ? std::min(length, limit) : length; };
  const int width = atMost(_width, info.max_texture_width), height = atMost(_height, info.max_texture_height);
  if (width == _width && height == _height) {
    return;
  }
  SdlPtr<SDL_Surface> smaller(SDL_CreateRGBSurfaceWithFormat(0, width, height, 32, SurfaceFormat));
  if (!smaller || SDL_SoftStretchLinear(_surface.get(), nullptr, smaller.get(), nullptr) != 0) {
    throw Error(SDL_GetError());
  }
  _surface = std::move(smaller);
}

}  // namespace Engine
