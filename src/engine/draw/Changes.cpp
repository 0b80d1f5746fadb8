#include "engine/draw/Changes.h"

#include <algorithm>

namespace Engine {

namespace {

// Each of them grows `first` by `next` when the two make one rectangle.
bool JoinBeside(SDL_Rect& first, const SDL_Rect& next) {
  const bool fits = first.y == next.y && first.h == next.h && first.x + first.w == next.x;
  first.w += fits ? next.w : 0;
  return fits;
}

bool JoinBelow(SDL_Rect& first, const SDL_Rect& next) {
  const bool fits = first.x == next.x && first.w == next.w && first.y + first.h == next.y;
  first.h += fits ? next.h : 0;
  return fits;
}

// Tiles come row by row; few large patches are drawn faster than many small ones.
void AddJoined(std::vector<Patch>& patches, const Patch& next) {
  if (patches.empty() || patches.back().stroke != next.stroke ||
      !JoinBeside(patches.back().area, next.area)) {
    patches.push_back(next);
  }
  if (patches.size() > 1) {
    Patch& above = patches[patches.size() - 2];
    if (above.stroke == next.stroke && JoinBelow(above.area, patches.back().area)) {
      patches.pop_back();
    }
  }
}

}  // namespace

bool Changes::Find(std::span<const Stroke> strokes, int width, int height) {
  if (width != _width || height != _height) {
    _width = width;
    _height = height;
    _columns = (width + TileSize - 1) / TileSize;
    Forget();
  }
  _strokePrints.swap(_strokePrintsBefore);
  _strokePrints.resize(strokes.size());
  std::ranges::transform(strokes, _strokePrints.begin(), &Stroke::Print);
  if (!_before.empty() && _strokePrints == _strokePrintsBefore) {
    return false;
  }

  const std::size_t tiles = std::size_t(_columns) * ((height + TileSize - 1) / TileSize);
  _now.assign(tiles, 0);
  _hidden.assign(tiles, false);
  _touches.clear();
  for (std::size_t i = strokes.size(); i-- > 0;) {
    Survey(strokes[i], _strokePrints[i]);
  }
  _changed.resize(tiles);
  for (std::size_t i = 0; i < tiles; ++i) {
    _changed[i] = _before.empty() || _now[i] != _before[i];
  }
  _before.swap(_now);
  return std::ranges::count(_changed, true) > 0;
}

void Changes::Survey(const Stroke& stroke, std::uint64_t print) {
  const SDL_Rect& area = stroke.area;
  const Stroke::Mapping intoPart = stroke.IntoPart();
  const int lastColumn = (std::min(area.x + area.w, _width) - 1) / TileSize;
  const int lastRow = (std::min(area.y + area.h, _height) - 1) / TileSize;
  for (int row = lastRow; row >= area.y / TileSize; --row) {
    for (int column = lastColumn; column >= area.x / TileSize; --column) {
      const int tile = row * _columns + column;
      const Cover cover = _hidden[tile] ? Cover::None : stroke.CoverOf(Tile(column, row), intoPart);
      if (cover != Cover::None) {
        _now[tile] = FoldIntoPrint(_now[tile], print);
        _hidden[tile] = cover == Cover::All;
        _touches.push_back({&stroke, tile});
      }
    }
  }
}

SDL_Rect Changes::Tile(int column, int row) const {
  const int x = column * TileSize, y = row * TileSize;
  return {x, y, std::min(TileSize, _width - x), std::min(TileSize, _height - y)};
}

std::vector<Patch> Changes::Patches(bool alsoUnchanged) const {
  std::vector<Patch> patches;
  for (auto touch = _touches.rbegin(); touch != _touches.rend(); ++touch) {
    if (!alsoUnchanged && !_changed[touch->tile]) {
      continue;
    }
    const SDL_Rect tile = Tile(touch->tile);
    if (SDL_Rect area; SDL_IntersectRect(&tile, &touch->stroke->area, &area)) {
      AddJoined(patches, {touch->stroke, area});
    }
  }
  return patches;
}

std::vector<SDL_Rect> Changes::Areas() const {
  std::vector<Patch> joined;
  for (std::size_t tile = 0; tile < _changed.size(); ++tile) {
    if (_changed[tile]) {
      AddJoined(joined, {nullptr, Tile(int(tile))});
    }
  }
  std::vector<SDL_Rect> areas(joined.size());
  std::ranges::transform(joined, areas.begin(), &Patch::area);
  return areas;
}

}  // namespace Engine
