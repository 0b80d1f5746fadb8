#pragma once

#include <compare>
#include <cstddef>
#include <functional>
#include <vector>

namespace Puzzle {

// A place on the grid: x grows to the right, y downwards.
struct Cell {
  int x = 0, y = 0;

  constexpr Cell operator+(Cell other) const { return {x + other.x, y + other.y}; }
  constexpr Cell operator-(Cell other) const { return {x - other.x, y - other.y}; }
  constexpr auto operator<=>(const Cell&) const = default;
};

using CellList = std::vector<Cell>;

// The smallest cell and the size in cells.
struct CellRect {
  int x = 0, y = 0, width = 0, height = 0;

  constexpr Cell Corner() const { return {x, y}; }
  constexpr bool operator==(const CellRect&) const = default;
};

}  // namespace Puzzle

template <>
struct std::hash<Puzzle::Cell> {
  std::size_t operator()(Puzzle::Cell cell) const {
    return static_cast<std::size_t>(static_cast<unsigned>(cell.x)) * 0x9E3779B97F4A7C15u ^
           static_cast<std::size_t>(static_cast<unsigned>(cell.y));
  }
};
