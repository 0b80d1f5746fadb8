#pragma once

#include <vector>

#include "engine/draw/SdlHandles.h"

namespace Engine {

// A texture's pixels, laid out for the processor to draw them at an angle. They have a clear frame, one pixel
// wide at the left and top and two at the right and bottom: an edge is smoothed like any other place, and a
// place outside can be moved into the frame.
class TurnedTexture {
 public:
  static constexpr Uint32 Block = 8;

  explicit TurnedTexture(const SDL_Surface& premultiplied);

  Uint32 Width() const { return _width; }
  Uint32 Height() const { return _height; }
  const Uint32* Pixels() const { return _pixels.data(); }

  // Light and letters are white and get their colour from the tint. Each pixel of such a texture holds four
  // alphas, lowest byte first: its own, that to its right, and the two below them.
  bool IsWhite() const { return _white; }

  // Whether this pixel and the `Block` to its right have one colour, with as many rows below them. Errs
  // towards false.
  bool IsFlatFrom(Uint32 x, Uint32 y) const {
    return x < _width && y < _height && _flat[y / Block * _columns + x / Block];
  }

 private:
  void GatherAlphas();
  void FindFlatBlocks();

  Uint32 _width, _height, _columns;
  std::vector<Uint32> _pixels;
  bool _white = false;
  std::vector<char> _flat;  // by block: it has one colour with those to its right and below
};

}  // namespace Engine
