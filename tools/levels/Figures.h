#pragma once

#include <string_view>
#include <vector>

#include "Outline.h"

namespace LevelTools {

// A tray in the form of something; '#' is wall.
struct Figure {
  const char* name;
  Symmetry symmetry;
  std::vector<std::string_view> rows;

  Puzzle::Cell Size() const {  // the ring included
    return {static_cast<int>(rows[0].size()) + 2, static_cast<int>(rows.size()) + 2};
  }
  Puzzle::CellList Walls() const {
    Puzzle::CellList walls;
    for (int y = 0; y < Size().y - 2; ++y) {
      for (int x = 0; x < Size().x - 2; ++x) {
        if (rows[static_cast<std::size_t>(y)][static_cast<std::size_t>(x)] == '#')
          walls.push_back({x + 1, y + 1});
      }
    }
    return walls;
  }

  // Every tenth level from 17 on has one, from 192 on two in ten; nullptr for the others.
  static const Figure* For(int level);
};

}  // namespace LevelTools
