#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "engine/draw/SdlHandles.h"
#include "engine/draw/TurnedTexture.h"

namespace Engine {

// How much of what lies below an area is hidden by something.
enum class Cover { None, Some, All };

// An image or a line of text as drawn at one size. It never changes; any thread may make one.
class Texture {
 public:
  // `premultiply`: colours are kept weighed by their alpha.
  Texture(SdlPtr<SDL_Surface> surface, bool premultiply);

  std::uint64_t Id() const { return _id; }
  int Width() const { return _width; }
  int Height() const { return _height; }
  std::size_t Bytes() const { return std::size_t(_width) * _height * 4; }
  bool IsOpaque() const { return _opaque; }
  // Errs towards `Some`. The area lies inside the texture.
  Cover CoverOf(const SDL_Rect& area) const;

  const SDL_Surface& Surface() const { return *_surface; }
  // Made at the first call, as few textures are ever turned.
  const TurnedTexture& Turned() const;
  // Hands the pixels over to a graphics card at the first call; they are gone from here then.
  SDL_Texture* On(SDL_Renderer* card) const;

 private:
  // Of all blocks above and left of a corner, so that any area takes four look-ups.
  struct Counts {
    int clear = 0, solid = 0;
  };
  static constexpr int Block = 8;

  void Survey();
  void ShrinkFor(SDL_Renderer& card) const;

  std::uint64_t _id;
  int _width, _height, _columns;
  bool _opaque = false;
  std::vector<Counts> _counts;
  mutable std::optional<TurnedTexture> _turned;
  mutable SdlPtr<SDL_Surface> _surface;
  mutable SdlPtr<SDL_Texture> _onCard;
};

}  // namespace Engine
