/*
 * Copies a premultiplied surface into a buffer with a clear frame and prepares it for fast
 * drawing. The test for white needs the plain pixels, so it comes before GatherAlphas repacks
 * them; flat places are counted last, on the pixels as they will be read.
 */
#include "engine/draw/TurnedTexture.h"

#include <algorithm>

namespace Engine {

TurnedTexture::TurnedTexture(const SDL_Surface& premultiplied)
    : _width(premultiplied.w + 3), _height(premultiplied.h + 3), _pixels(std::size_t(_width) * _height) {
  for (int y = 0; y < premultiplied.h; ++y) {
    std::copy_n(PixelOf(premultiplied, 0, y), premultiplied.w, &_pixels[(y + 1) * _width + 1]);
  }
  // Premultiplied white has its alpha in all four bytes: 0x80 gives 0x80808080.
  _white = std::ranges::all_of(_pixels, [](Uint32 pixel) { return pixel == (pixel >> 24) * 0x01010101; });
  if (_white) {
    GatherAlphas();
  }
  CountFlatRows();
}

void TurnedTexture::GatherAlphas() {
  // Works in place because each pixel reads only itself and later ones, which are still unpacked.
  for (std::size_t i = 0; i + _width + 1 < _pixels.size(); ++i) {
    _pixels[i] = (_pixels[i] & 0xff) | (_pixels[i + 1] & 0xff00) | (_pixels[i + _width] & 0xff0000) |
                 (_pixels[i + _width + 1] & 0xff000000);
  }
}

// A run that passes the end of a row is one of the frame, as clear as all beyond it.
void TurnedTexture::CountFlatRows() {
  _flatRows.resize(_pixels.size());
  int run = 0;
  // Goes backwards, so that the run to the right and the count below are already known.
  for (std::size_t i = _pixels.size() - _width; i-- > 0;) {
    run = _pixels[i] == _pixels[i + 1] ? run + 1 : 1;
    if (run >= Flat) {
      const int below = _pixels[i] == _pixels[i + _width] ? _flatRows[i + _width] : 0;
      _flatRows[i] = Uint8(std::min(below + 1, Flat));
    }
  }
}

}  // namespace Engine
