#include "engine/draw/ProcessorTarget.h"

#include <pixman.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/base/Errors.h"

namespace Engine {

namespace {

struct SheetDeleter {
  void operator()(pixman_image_t* image) const { pixman_image_unref(image); }
};
using Sheet = std::unique_ptr<pixman_image_t, SheetDeleter>;

Uint32* PixelOf(const SDL_Surface& surface, int x, int y) {
  return reinterpret_cast<Uint32*>(static_cast<Uint8*>(surface.pixels) + y * surface.pitch) + x;
}

Sheet SheetOver(const SDL_Surface& surface, const SDL_Rect& part, bool opaque) {
  return Sheet(pixman_image_create_bits(opaque ? PIXMAN_x8r8g8b8 : PIXMAN_a8r8g8b8, part.w, part.h,
                                        PixelOf(surface, part.x, part.y), surface.pitch));
}

Sheet SheetOfOneColor(SDL_Color color) {
  auto weighed = [&](Uint8 channel) { return Uint16((channel * color.a + 127) / 255 * 257); };
  const pixman_color_t wide{weighed(color.r), weighed(color.g), weighed(color.b), weighed(255)};
  return Sheet(pixman_image_create_solid_fill(&wide));
}

// The stroke's part of its texture, with its origin at the corner of the stroke's area.
Sheet SheetOfPart(const Stroke& stroke) {
  const bool upright = stroke.kind == Stroke::Kind::Upright;
  Sheet sheet = SheetOver(stroke.texture->Surface(), stroke.part, upright && stroke.texture->IsOpaque());
  if (stroke.IsPixelForPixel()) {
    return sheet;
  }
  const Stroke::Mapping into = stroke.IntoPart();
  const Vector2 origin = into.At(float(stroke.area.x), float(stroke.area.y));
  auto fixed = [](float value) { return pixman_double_to_fixed(std::clamp(value, -30000.f, 30000.f)); };
  const pixman_transform_t transform{{{fixed(into.perX.x), upright ? 0 : fixed(into.perY.x), fixed(origin.x)},
                                      {upright ? 0 : fixed(into.perX.y), fixed(into.perY.y), fixed(origin.y)},
                                      {0, 0, pixman_fixed_1}}};
  pixman_image_set_transform(sheet.get(), &transform);
  pixman_image_set_filter(sheet.get(), PIXMAN_FILTER_BILINEAR, nullptr, 0);
  pixman_image_set_repeat(sheet.get(), upright ? PIXMAN_REPEAT_PAD : PIXMAN_REPEAT_NONE);
  return sheet;
}

void DrawFill(pixman_image_t* frame, const Stroke& stroke, std::span<const Patch> patches) {
  const Sheet color = SheetOfOneColor(stroke.color);
  for (const auto& [_, area] : patches) {
    pixman_image_composite32(PIXMAN_OP_OVER, color.get(), nullptr, frame, 0, 0, 0, 0, area.x, area.y, area.w,
                             area.h);
  }
}

void DrawTexture(pixman_image_t* frame, const Stroke& stroke, std::span<const Patch> patches) {
  const Sheet picture = SheetOfPart(stroke);
  const SDL_Point origin = stroke.IsPixelForPixel()
                               ? SDL_Point{int(stroke.place.corner.x), int(stroke.place.corner.y)}
                               : SDL_Point{stroke.area.x, stroke.area.y};
  auto apply = [&](pixman_op_t way, const Sheet& source, const Sheet& mask) {
    for (const auto& [_, area] : patches) {
      const int x = area.x - origin.x, y = area.y - origin.y;
      pixman_image_composite32(way, source.get(), mask.get(), frame, x, y, x, y, area.x, area.y, area.w,
                               area.h);
    }
  };
  const SDL_Color tint = stroke.color;
  auto fade = [&] { return tint.a == 255 ? Sheet() : SheetOfOneColor({255, 255, 255, tint.a}); };
  if ((tint.r & tint.g & tint.b) == 255) {
    apply(PIXMAN_OP_OVER, picture, fade());
  } else if (stroke.texture->IsWhite()) {
    pixman_image_set_component_alpha(picture.get(), true);  // the same in all channels, and faster
    apply(PIXMAN_OP_OVER, SheetOfOneColor(tint), picture);
  } else {  // make room by its alpha, then add its colours, channel by channel
    apply(PIXMAN_OP_OUT_REVERSE, picture, fade());
    const Sheet channels = SheetOfOneColor(tint);
    pixman_image_set_component_alpha(channels.get(), true);
    apply(PIXMAN_OP_ADD, picture, channels);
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

void DrawTriangles(SDL_Surface& frame, const Stroke& stroke, std::span<const Patch> patches) {
  for (const Patch& patch : patches) {
    for (std::size_t first = 0; first + 2 < stroke.corners.size(); first += 3) {
      DrawTriangle(frame, stroke.texture.get(), &stroke.corners[first], patch.area);
    }
  }
}

}  // namespace

SDL_Point ProcessorTarget::Size() const {
  const SDL_Surface* shown = _window ? SDL_GetWindowSurface(_window) : nullptr;
  return shown ? SDL_Point{shown->w, shown->h} : _size;
}

SDL_Surface& ProcessorTarget::Frame() {
  _size = Size();
  if (!_frame || _frame->w != _size.x || _frame->h != _size.y) {
    _frame.reset(SDL_CreateRGBSurfaceWithFormat(0, _size.x, _size.y, 32, SDL_PIXELFORMAT_RGB888));
  }
  if (!_frame) {
    throw Error(std::string("Nothing can be drawn: ") + SDL_GetError());
  }
  return *_frame;
}

void ProcessorTarget::Draw(std::span<const Patch> patches) {
  SDL_Surface& frame = Frame();
  const Sheet sheet = SheetOver(frame, {0, 0, frame.w, frame.h}, true);
  while (!patches.empty()) {
    const Stroke& stroke = *patches.front().stroke;
    const auto others = std::ranges::find_if(patches, [&](const Patch& p) { return p.stroke != &stroke; });
    const std::span<const Patch> own(patches.begin(), others);
    if (stroke.kind == Stroke::Kind::Fill) {
      DrawFill(sheet.get(), stroke, own);
    } else if (stroke.kind == Stroke::Kind::Triangles) {
      DrawTriangles(frame, stroke, own);
    } else {
      DrawTexture(sheet.get(), stroke, own);
    }
    patches = patches.subspan(own.size());
  }
}

void ProcessorTarget::Show(std::span<const SDL_Rect> changed) {
  SDL_Surface* shown = _window ? SDL_GetWindowSurface(_window) : nullptr;
  if (!shown) {
    return;
  }
  for (SDL_Rect area : changed) {
    const SDL_Rect from = area;
    SDL_BlitSurface(&Frame(), &from, shown, &area);
  }
  SDL_UpdateWindowSurfaceRects(_window, changed.data(), int(changed.size()));
}

void ProcessorTarget::Read(Pixels& into) {
  const SDL_Surface& frame = Frame();
  if (SDL_ConvertPixels(into.width, into.height, frame.format->format, frame.pixels, frame.pitch,
                        SDL_PIXELFORMAT_RGBA8888, into.rgba.data(), into.width * 4) != 0) {
    throw Error(SDL_GetError());
  }
}

}  // namespace Engine
