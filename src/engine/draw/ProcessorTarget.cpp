#include "engine/draw/ProcessorTarget.h"

#include "engine/base/Errors.h"
#include "engine/draw/Blending.h"
#include "engine/draw/Triangles.h"

namespace Engine {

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
  for (const auto& [stroke, area] : patches) {
    if (stroke->kind == Stroke::Kind::Triangles) {
      DrawTriangles(frame, *stroke, area);
    } else {
      Blend(frame, *stroke, area);
    }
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
