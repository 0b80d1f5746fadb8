#include "engine/draw/ProcessorTarget.h"

#include <pixman.h>

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/draw/Slanted.h"

namespace Engine {

namespace {

struct SheetDeleter {
  void operator()(pixman_image_t* image) const { pixman_image_unref(image); }
};
using Sheet = std::unique_ptr<pixman_image_t, SheetDeleter>;

Sheet SheetOver(const SDL_Surface& surface, const SDL_Rect& part, bool opaque) {
  return Sheet(pixman_image_create_bits(opaque ? PIXMAN_x8r8g8b8 : PIXMAN_a8r8g8b8, part.w, part.h,
                                        PixelOf(surface, part.x, part.y), surface.pitch));
}

Sheet SheetOfOneColor(SDL_Color color) {
  auto weighed = [&](Uint8 channel) { return Uint16((channel * color.a + 127) / 255 * 257); };
  const pixman_color_t wide{weighed(color.r), weighed(color.g), weighed(color.b), weighed(255)};
  return Sheet(pixman_image_create_solid_fill(&wide));
}

// The stroke's part of its texture. When it is stretched, its origin lies at the corner of the stroke's area.
Sheet SheetOfPart(const Stroke& stroke) {
  Sheet sheet = SheetOver(stroke.texture->Surface(), stroke.part, stroke.texture->IsOpaque());
  if (stroke.IsPixelForPixel()) {
    return sheet;
  }
  const Stroke::Mapping into = stroke.IntoPart();
  const Vector2 origin = into.At(float(stroke.area.x), float(stroke.area.y));
  const pixman_transform_t transform{
      {{pixman_double_to_fixed(into.perX.x), 0, pixman_double_to_fixed(origin.x)},
       {0, pixman_double_to_fixed(into.perY.y), pixman_double_to_fixed(origin.y)},
       {0, 0, pixman_fixed_1}}};
  pixman_image_set_transform(sheet.get(), &transform);
  pixman_image_set_filter(sheet.get(), PIXMAN_FILTER_BILINEAR, nullptr, 0);
  pixman_image_set_repeat(sheet.get(), PIXMAN_REPEAT_PAD);
  return sheet;
}

void DrawFill(pixman_image_t* frame, const Stroke& stroke, std::span<const Patch> patches) {
  const Sheet color = SheetOfOneColor(stroke.color);
  for (const auto& [_, area] : patches) {
    pixman_image_composite32(PIXMAN_OP_OVER, color.get(), nullptr, frame, 0, 0, 0, 0, area.x, area.y, area.w,
                             area.h);
  }
}

void DrawUpright(pixman_image_t* frame, const Stroke& stroke, std::span<const Patch> patches) {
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
    } else if (stroke.kind == Stroke::Kind::Upright) {
      DrawUpright(sheet.get(), stroke, own);
    } else {
      for (const Patch& patch : own) {
        DrawSlanted(frame, stroke, patch.area);
      }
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
