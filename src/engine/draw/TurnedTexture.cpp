#include "engine/draw/TurnedTexture.h"

#include <algorithm>

namespace Engine {

TurnedTexture::TurnedTexture(const SDL_Surface& premultiplied)
    : _width(premultiplied.w + 3),
      _height(premultiplied.h + 3),
      _columns((_width + Block - 1) / Block),
      _pixels(std::size_t(_width) * _height) {
  for (int y = 0; y < premultiplied.h; ++y) {
    std::copy_n(PixelOf(premultiplied, 0, y), premultiplied.w, &_pixels[(y + 1) * _width + 1]);
  }
  _white = std::ranges::all_of(_pixels, [](Uint32 pixel) { return pixel == (pixel >> 24) * 0x01010101; });
  if (_white) {
    GatherAlphas();
  }
  FindFlatBlocks();
}

void TurnedTexture::GatherAlphas() {
  for (std::size_t i = 0; i + _width + 1 < _pixels.size(); ++i) {
    _pixels[i] = (_pixels[i] & 0xff) | (_pixels[i + 1] & 0xff00) | (_pixels[i + _width] & 0xff0000) |
                 (_pixels[i + _width + 1] & 0xff000000);
  }
}

void TurnedTexture::FindFlatBlocks() {
  const Uint32 rows = (_height + Block - 1) / Block;
  const auto firstOf = [&](Uint32 column, Uint32 row) { return _pixels[(row * _width + column) * Block]; };
  _flat.assign(std::size_t(rows) * _columns, true);
  for (Uint32 y = 0; y < _height; ++y) {
    for (Uint32 column = 0; column < _columns; ++column) {
      char& flat = _flat[y / Block * _columns + column];
      const Uint32* from = &_pixels[y * _width + column * Block];
      const Uint32 first = firstOf(column, y / Block);
      flat = flat && std::all_of(from, from + std::min(Block, _width - column * Block),
                                 [&](Uint32 pixel) { return pixel == first; });
    }
  }
  // Each block looks only at those that come after it. The last ones hold the frame, as clear as all beyond.
  for (Uint32 row = 0; row < rows; ++row) {
    for (Uint32 column = 0; column < _columns; ++column) {
      const auto isAlike = [&](Uint32 x, Uint32 y) {
        return x >= _columns || y >= rows ||
               (_flat[y * _columns + x] && firstOf(x, y) == firstOf(column, row));
      };
      char& flat = _flat[row * _columns + column];
      flat = flat && isAlike(column + 1, row) && isAlike(column, row + 1) && isAlike(column + 1, row + 1);
    }
  }
}

}  // namespace Engine
