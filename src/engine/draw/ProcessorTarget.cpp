/*
 * Draws frames on the processor into a surface of its own and brings the changed areas to a
 * window, either through the window's surface or through a renderer's texture. Draw mends the
 * frame from the underlay and then paints the patches, Show brings it to the screen and Read
 * copies it out. All of them reach the frame through Fitted, which follows the current size.
 */
#include "engine/draw/ProcessorTarget.h"

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/draw/Blending.h"
#include "engine/draw/Triangles.h"

namespace Engine {

namespace {

void DrawPatches(SDL_Surface& surface, std::span<const Patch> patches) {
  for (const auto& [stroke, area] : patches) {
    if (stroke->kind == Stroke::Kind::Triangles) {
      DrawTriangles(surface, *stroke, area);
    } else {
      Blend(surface, *stroke, area);
    }
  }
}

}  // namespace

SDL_Point ProcessorTarget::Size() const {
  // SDL doesn't allow a window surface beside a renderer on the same window, so the presenter is
  // asked first.
  if (_presenter) {
    SDL_Point size = _size;
    SDL_GetRendererOutputSize(_presenter.get(), &size.x, &size.y);
    return size;
  }
  const SDL_Surface* shown = _window ? SDL_GetWindowSurface(_window) : nullptr;
  return shown ? SDL_Point{shown->w, shown->h} : _size;
}

// A surface of another size is replaced and its picture is lost. If none can be made, it stays
// null and the next call tries again.
SDL_Surface& ProcessorTarget::Fitted(SdlPtr<SDL_Surface>& surface) {
  _size = Size();
  if (!surface || surface->w != _size.x || surface->h != _size.y) {
    surface.reset(SDL_CreateRGBSurfaceWithFormat(0, _size.x, _size.y, 32, SDL_PIXELFORMAT_RGB888));
  }
  if (!surface) {
    throw Error(std::string("Nothing can be drawn: ") + SDL_GetError());
  }
  return *surface;
}

void ProcessorTarget::Draw(const Plan& plan) {
  SDL_Surface& frame = Frame();
  if (!plan.restored.empty()) {
    SDL_Surface& underlay = Fitted(_underlay);
    DrawPatches(underlay, plan.underlay);
    // Restored areas come before the patches, which are painted over them. Rows are copied singly
    // because the pitch may exceed the width; areas must lie within the frame.
    for (const SDL_Rect& area : plan.restored) {
      for (int y = area.y; y < area.y + area.h; ++y) {
        std::copy_n(PixelOf(underlay, area.x, y), area.w, PixelOf(frame, area.x, y));
      }
    }
  }
  DrawPatches(frame, plan.patches);
}

void ProcessorTarget::Present(std::span<const SDL_Rect> changed) {
  const SDL_Surface& frame = Frame();
  SDL_Point size{};
  // Without a texture the query fails and leaves 0 by 0, so the first call creates one. A new
  // texture gets just the changed areas, so they must then cover the whole frame.
  SDL_QueryTexture(_presented.get(), nullptr, nullptr, &size.x, &size.y);
  if (size.x != frame.w || size.y != frame.h) {
    _presented.reset(SDL_CreateTexture(_presenter.get(), frame.format->format, SDL_TEXTUREACCESS_STREAMING,
                                       frame.w, frame.h));
  }
  for (const SDL_Rect& area : changed) {
    SDL_UpdateTexture(_presented.get(), &area, PixelOf(frame, area.x, area.y), frame.pitch);
  }
  // The whole texture is copied each time, as SDL doesn't keep the back buffer after presenting.
  SDL_RenderCopy(_presenter.get(), _presented.get(), nullptr, nullptr);
  SDL_RenderPresent(_presenter.get());
}

void ProcessorTarget::Show(std::span<const SDL_Rect> changed) {
  if (_presenter) {
    Present(changed);
    return;
  }
  SDL_Surface* shown = _window ? SDL_GetWindowSurface(_window) : nullptr;
  if (!shown) {
    return;
  }
  // Taken by value, since the blit writes the clipped rectangle back into its target area.
  for (SDL_Rect area : changed) {
    const SDL_Rect from = area;
    SDL_BlitSurface(&Frame(), &from, shown, &area);
  }
  SDL_UpdateWindowSurfaceRects(_window, changed.data(), int(changed.size()));
}

void ProcessorTarget::Read(Pixels& into) {
  const SDL_Surface& frame = Frame();
  // Nothing is scaled: the caller sizes the pixels beforehand, no larger than the frame.
  if (SDL_ConvertPixels(into.width, into.height, frame.format->format, frame.pixels, frame.pitch,
                        SDL_PIXELFORMAT_RGBA8888, into.rgba.data(), into.width * 4) != 0) {
    throw Error(SDL_GetError());
  }
}

}  // namespace Engine
