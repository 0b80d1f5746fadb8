/*
 * Gives SDL's objects owners that free them with the matching SDL call, and finds pixels within a
 * surface.
 */
#pragma once

#include <SDL.h>

#include <memory>

namespace Engine {

struct SdlDeleter {
  void operator()(SDL_Surface* surface) const { SDL_FreeSurface(surface); }
  void operator()(SDL_Texture* texture) const { SDL_DestroyTexture(texture); }
  void operator()(SDL_Renderer* renderer) const { SDL_DestroyRenderer(renderer); }
  void operator()(SDL_Window* window) const { SDL_DestroyWindow(window); }
  void operator()(SDL_RWops* file) const { SDL_RWclose(file); }
};
template <class T>
using SdlPtr = std::unique_ptr<T, SdlDeleter>;

// The format of every surface that we keep.
constexpr Uint32 SurfaceFormat = SDL_PIXELFORMAT_ARGB8888;

// The pitch counts bytes, so the row is found in bytes and x then steps in pixels of 4 bytes.
// Neither coordinate is checked.
inline Uint32* PixelOf(const SDL_Surface& surface, int x, int y) {
  return reinterpret_cast<Uint32*>(static_cast<Uint8*>(surface.pixels) + y * surface.pitch) + x;
}

}  // namespace Engine
