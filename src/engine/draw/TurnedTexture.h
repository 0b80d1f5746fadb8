#pragma once

#include <vector>

#include "engine/draw/SdlHandles.h"

namespace Engine {

// A texture's pixels, laid out for the processor to draw them at an angle. They have a clear frame, one pixel
// wide at the left and top and two at the right and bottom: an edge is smoothed like any other place, and a
// place outside can be moved into the frame.
class TurnedTexture {
 public:
  explicit TurnedTexture(const SDL_Surface& premultiplied);

  Uint32 Width() const { return _width; }
  Uint32 Height() const { return _height; }
  const Uint32* Pixels() const { return _pixels.data(); }

  // Light and letters are white and get their colour from the tint. Each pixel of such a texture holds four
  // alphas, lowest byte first: its own, that to its right, and the two below them.
  bool IsWhite() const { return _white; }

  // Whether this pixel and the eight to its right have one colour, with the eight rows below them.
  bool IsFlatFrom(Uint32 x, Uint32 y) const {
    return x < _width && y < _height && _flatRows[y * _width + x] == Flat;
  }

 private:
  static constexpr int Flat = 9;

  void GatherAlphas();
  void CountFlatRows();

  Uint32 _width, _height;
  std::vector<Uint32> _pixels;
  bool _white = false;
  std::vector<Uint8> _flatRows;  // by pixel: how many rows from here on begin with `Flat` of its colour
};

}  // namespace Engine
