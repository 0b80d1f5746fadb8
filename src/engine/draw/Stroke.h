#pragma once

#include <memory>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/draw/Texture.h"

namespace Engine {

// One thing that the painter was asked to draw. A frame is a list of them, the lowest first.
struct Stroke {
  enum class Kind {
    Fill,      // `area` in `color`
    Upright,   // `part` of the texture onto whole pixels
    Turned,    // the whole texture onto any parallelogram
    Triangles  // with or without a texture
  };

  // Where a point of the target lies in `part`, in pixels from its corner.
  struct Mapping {
    Vector2 origin, perX, perY;

    Vector2 At(float x, float y) const { return origin + perX * x + perY * y; }
  };

  Kind kind = Kind::Fill;
  SDL_Rect area{};  // no pixel outside is touched
  SDL_Color color{255, 255, 255, 255};
  std::shared_ptr<const Texture> texture;
  SDL_Rect part{};
  Quad place;
  std::vector<SDL_Vertex> corners;

  bool IsPixelForPixel() const {
    return kind == Kind::Upright && int(place.right.x) == part.w && int(place.down.y) == part.h;
  }
  Mapping IntoPart() const;
  Cover CoverOf(const SDL_Rect& tile, const Mapping& intoPart) const;
  // Equal for strokes that give the same pixels.
  std::uint64_t Print() const;
};

// Folds a number into a fingerprint; the order counts.
constexpr std::uint64_t FoldIntoPrint(std::uint64_t print, std::uint64_t value) {
  print = (print ^ value) * 0x9e3779b97f4a7c15;
  return (print ^ print >> 29) + 1;
}

}  // namespace Engine
