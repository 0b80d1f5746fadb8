#pragma once

#include <span>
#include <vector>

#include "engine/draw/Stroke.h"

namespace Engine {

// A piece of a stroke that has to be drawn.
struct Patch {
  const Stroke* stroke;
  SDL_Rect area;
};

// Compares a frame with the one before it, tile by tile, and finds the least that has to be drawn: nothing
// where the same strokes show as before, and nothing that a later stroke hides.
class Changes {
 public:
  // Whether anything that can be seen differs from the last call.
  bool Find(std::span<const Stroke> strokes, int width, int height);
  // The next frame counts as new everywhere.
  void Forget() { _before.clear(); }

  // Of the last call, lowest first; valid while its strokes are.
  std::vector<Patch> Patches(bool alsoUnchanged) const;
  std::vector<SDL_Rect> Areas() const;

 private:
  static constexpr int TileSize = 32;
  struct Touch {
    const Stroke* stroke;
    int tile;
  };

  void Survey(const Stroke& stroke, std::uint64_t print);
  SDL_Rect Tile(int column, int row) const;
  SDL_Rect Tile(int index) const { return Tile(index % _columns, index / _columns); }

  int _width = 0, _height = 0, _columns = 0;
  std::vector<std::uint64_t> _strokePrints, _strokePrintsBefore;
  std::vector<std::uint64_t> _now, _before;  // of what shows in each tile
  std::vector<char> _hidden, _changed;       // by tile
  std::vector<Touch> _touches;               // the uppermost stroke and its last tile first
};

}  // namespace Engine
