#pragma once

#include <unordered_map>
#include <vector>

#include "engine/draw/ImageSource.h"

namespace Engine {

// An image as drawn at one size.
struct Texture {
  SdlPtr<SDL_Texture> handle;
  int width = 0, height = 0;
  bool opaque = false;
  std::int64_t lastUse = 0;

  std::size_t Bytes() const { return std::size_t(width) * height * 4; }
};

// Keeps images at the sizes at which they were drawn; what was unused for longest goes first.
// While the size of a picture changes from frame to frame, a kept neighbour is scaled instead.
class Textures {
 public:
  explicit Textures(SDL_Renderer* renderer) : _renderer(renderer) {}

  const Texture& For(const ImageSource& source, Vector2 size);
  Texture Make(const SDL_Surface& surface) const;
  void Clear() {
    _kept.clear();
    _bytes = 0;
  }
  void NextFrame() { ++_frame; }

  std::size_t capacity = std::size_t(160) << 20;
  int DrawnCount() const { return _drawnCount; }  // how often an image was drawn anew

 private:
  struct Wish {
    int width = 0, height = 0, frames = 0;
    std::int64_t lastFrame = -1;
  };
  struct Kept {
    std::vector<std::unique_ptr<Texture>> sizes;
    std::vector<Wish> wishes;
  };

  bool WantedForLong(Kept& kept, int width, int height);
  const Texture& DrawAnew(Kept& kept, const ImageSource& source, int width, int height);
  void MakeRoom();

  SDL_Renderer* _renderer;
  std::unordered_map<std::uint64_t, Kept> _kept;
  std::size_t _bytes = 0;
  std::int64_t _frame = 0;
  int _drawnCount = 0;
};

}  // namespace Engine
