/*
 * Finds what to redraw by giving each tile a print of the strokes that show in it and comparing
 * that with the last frame's. `Find` must come first: it surveys the strokes from the top down and
 * leaves touches, lowest first, for the plans. `PlanChanges` then drops unchanged tiles and
 * decides which lower strokes to take from the underlay; it notes what is kept there, so its plan
 * can't be skipped.
 */
#include "engine/draw/Changes.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

// Keeping costs a copy, which pays only for what has shown that it stays.
constexpr int FramesUntilKept = 3;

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
  // Four tiles in a square: the first two join to 64 by 32, the third stands alone, the fourth
  // widens it to 64 by 32, and then both rows become one patch of 64 by 64.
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
    // Tile numbers depend on the column count, so old prints no longer match their places.
    Forget();
  }
  _strokes = strokes;
  _strokePrints.swap(_strokePrintsBefore);
  _strokePrints.resize(strokes.size());
  std::ranges::transform(strokes, _strokePrints.begin(), &Stroke::Print);
  // The same prints in the same order show the same frame, which spares the survey. An empty
  // `_before` means a forgotten frame and must go on.
  if (!_before.empty() && _strokePrints == _strokePrintsBefore) {
    return false;
  }

  const std::size_t tiles = std::size_t(_columns) * ((height + TileSize - 1) / TileSize);
  _now.assign(tiles, 0);
  _hidden.assign(tiles, false);
  _touches.clear();
  // From the top down, so that a covering stroke hides a tile before the lower ones are looked at.
  for (int i = int(strokes.size()); i-- > 0;) {
    Survey(i);
  }
  // `Survey` walks tiles backwards too, so one reversal puts both strokes and tiles in rising
  // order, as joining needs.
  std::ranges::reverse(_touches);
  if (_before.empty()) {
    _underlays.clear();
  }
  _changed.resize(tiles);
  for (std::size_t i = 0; i < tiles; ++i) {
    _changed[i] = _before.empty() || _now[i] != _before[i];
  }
  _before.swap(_now);
  return std::ranges::count(_changed, true) > 0;
}

void Changes::Survey(int index) {
  const Stroke& stroke = _strokes[index];
  const SDL_Rect& area = stroke.area;
  const Stroke::Mapping intoPart = stroke.IntoPart();
  // The last pixel counts, not the one after it: an area from 30, 10 wide, ends at 39 and so
  // touches columns 0 and 1.
  const int lastColumn = (std::min(area.x + area.w, _width) - 1) / TileSize;
  const int lastRow = (std::min(area.y + area.h, _height) - 1) / TileSize;
  for (int row = lastRow; row >= area.y / TileSize; --row) {
    for (int column = lastColumn; column >= area.x / TileSize; --column) {
      const int tile = row * _columns + column;
      const Cover cover = _hidden[tile] ? Cover::None : stroke.CoverOf(Tile(column, row), intoPart);
      if (cover != Cover::None) {
        // Hidden strokes never get into the print, so a change beneath a cover redraws nothing.
        _now[tile] = FoldIntoPrint(_now[tile], _strokePrints[index]);
        _hidden[tile] = cover == Cover::All;
        _touches.push_back({index, tile});
      }
    }
  }
}

SDL_Rect Changes::Tile(int column, int row) const {
  const int x = column * TileSize, y = row * TileSize;
  // Tiles at the right and lower edges are cut: in a width of 100 the fourth is 4 wide.
  return {x, y, std::min(TileSize, _width - x), std::min(TileSize, _height - y)};
}

void Changes::Add(std::vector<Patch>& patches, const Touch& touch) const {
  const Stroke& stroke = _strokes[touch.stroke];
  const SDL_Rect tile = Tile(touch.tile);
  if (SDL_Rect area; SDL_IntersectRect(&tile, &stroke.area, &area)) {
    AddJoined(patches, {&stroke, area});
  }
}

std::vector<SDL_Rect> Changes::AreasOf(const auto& isWanted) const {
  std::vector<Patch> joined;
  for (int tile = 0; tile < int(_changed.size()); ++tile) {
    if (isWanted(tile)) {
      AddJoined(joined, {nullptr, Tile(tile)});
    }
  }
  std::vector<SDL_Rect> areas(joined.size());
  std::ranges::transform(joined, areas.begin(), &Patch::area);
  return areas;
}

std::vector<SDL_Rect> Changes::Areas() const {
  return AreasOf([&](int tile) { return _changed[tile]; });
}

Plan Changes::PlanWhole() const {
  Plan plan;
  for (const Touch& touch : _touches) {
    Add(plan.patches, touch);
  }
  return plan;
}

Plan Changes::PlanChanges() {
  if (_underlays.empty()) {  // all is new
    _underlays.resize(_changed.size());
    return PlanWhole();
  }
  std::erase_if(_touches, [&](const Touch& touch) { return !_changed[touch.tile]; });
  std::vector<Start> starts = ChooseUnderlays();
  // Has to be collected before the loop, which counts `skipped` down.
  Plan plan{.restored = AreasOf([&](int tile) { return starts[tile].skipped > 0; })};
  for (const Touch& touch : _touches) {
    Start& start = starts[touch.tile];
    // With 2 skipped, the tile's two lowest strokes are left to the underlay and the third is
    // drawn. Skipped ones are drawn there only when the pile is new.
    if (start.skipped-- <= 0) {
      Add(plan.patches, touch);
    } else if (start.anew) {
      Add(plan.underlay, touch);
    }
  }
  return plan;
}

std::vector<Changes::Start> Changes::ChooseUnderlays() {
  std::vector<Start> starts(_changed.size());
  std::vector<Pile> piles(_changed.size()), atRest(_changed.size());
  for (const auto [stroke, tile] : _touches) {
    // A stroke rests only if all below it in the tile do, which equal heights tell, and if its
    // print is that of the same place in the last frame.
    const bool rests = atRest[tile].height == piles[tile].height &&
                       stroke < std::ssize(_strokePrintsBefore) &&
                       _strokePrints[stroke] == _strokePrintsBefore[stroke];
    const Pile pile =
        piles[tile] = {FoldIntoPrint(piles[tile].print, _strokePrints[stroke]), piles[tile].height + 1};
    if (rests) {
      atRest[tile] = pile;
    }
    // The underlay already holds the pile up to here; a later, higher match would replace this
    // one.
    if (pile.print == _underlays[tile].kept) {
      starts[tile].skipped = pile.height;
    }
  }
  for (std::size_t tile = 0; tile < starts.size(); ++tile) {
    Underlay& underlay = _underlays[tile];
    const Pile& pile = atRest[tile];
    // A pile that stays the same counts 0, 1, 2, 3 and is kept in the fourth round. Tiles without
    // touches have an empty pile, which is too low to be kept.
    underlay.framesAtRest = std::exchange(underlay.resting, pile.print) == pile.print
                                ? std::min(underlay.framesAtRest + 1, FramesUntilKept)
                                : 0;
    // Keeping pays only for more than one stroke, and for more than the underlay already stands
    // for.
    if (underlay.framesAtRest == FramesUntilKept && pile.height > std::max(1, starts[tile].skipped)) {
      underlay.kept = pile.print;
      starts[tile] = {.skipped = pile.height, .anew = true};
    }
  }
  return starts;
}

}  // namespace Engine
