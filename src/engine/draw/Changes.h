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

// What brings a frame up to date, in this order; patches stand lowest first.
struct Plan {
  std::vector<Patch> underlay;     // drawn on a second surface, which keeps them
  std::vector<SDL_Rect> restored;  // copied from there
  std::vector<Patch> patches;
};

// Compares a frame with the one before it, tile by tile, and finds the least that has to be drawn: nothing
// where the same strokes show as before, and nothing that a later stroke hides. Where strokes rest below
// others that move, as a whole screen does below a popup, they are kept as an underlay.
class Changes {
 public:
  // Whether anything that can be seen differs from the last call.
  bool Find(std::span<const Stroke> strokes, int width, int height);
  // The next frame counts as new everywhere.
  void Forget() { _before.clear(); }

  // Of the last call; valid while its strokes are. The plan for the changes must be carried out.
  Plan PlanWhole() const;
  Plan PlanChanges();
  std::vector<SDL_Rect> Areas() const;

 private:
  static constexpr int TileSize = 32;
  struct Touch {
    int stroke, tile;
  };
  // The lowest strokes of a tile.
  struct Pile {
    std::uint64_t print = 0;
    int height = 0;
  };
  struct Underlay {
    std::uint64_t kept = 0, resting = 0;  // prints of piles
    int framesAtRest = 0;
  };
  struct Start {
    int skipped = 0;  // strokes that the underlay stands for
    bool anew = false;
  };

  void Survey(int stroke);
  std::vector<Start> ChooseUnderlays();
  void Add(std::vector<Patch>& patches, const Touch& touch) const;
  std::vector<SDL_Rect> AreasOf(const auto& isWanted) const;
  SDL_Rect Tile(int column, int row) const;
  SDL_Rect Tile(int index) const { return Tile(index % _columns, index / _columns); }

  int _width = 0, _height = 0, _columns = 0;
  std::span<const Stroke> _strokes;
  std::vector<std::uint64_t> _strokePrints, _strokePrintsBefore;
  std::vector<std::uint64_t> _now, _before;  // of what shows in each tile
  std::vector<char> _hidden, _changed;       // by tile
  std::vector<Underlay> _underlays;          // by tile
  std::vector<Touch> _touches;               // the lowest stroke and its first tile first
};

}  // namespace Engine
