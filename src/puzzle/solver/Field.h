#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "puzzle/levels/LevelDataScriptable.h"

namespace Puzzle::Solving {

// One bit a cell: y * width + x.
using CellSet = unsigned __int128;

// A place where a piece stands right before an exit.
struct Dock {
  std::uint8_t exit = 0;
  std::uint8_t corner = 0;
  CellSet corridor = 0;  // between the piece and the exit's line
};

// A piece of the level, or one that another piece carries. Its corner is that of its bounding box.
struct Block {
  enum class Hold : std::uint8_t { None, Ice, HiddenColor, Locks, Screws, Forever };

  CellList cells;     // offsets from the corner
  Cell anchor;        // from the corner to the position of the record
  CellSet shape = 0;  // with the corner at bit 0
  ElementColor color{};
  MovementConstraint axis{};
  Hold hold = Hold::None;
  std::vector<ElementColor> screws;
  ElementColor driverColor{};
  bool isKey = false, isDriver = false, hasStar = false;
  int carried = -1, crate = -1;
  std::vector<Dock> docks;  // in the order in which the board tries them

  // Whether it makes no difference which of the two leaves, once both can.
  bool IsLike(const Block& other) const;
};

// How a board stands between two drags.
struct State {
  static constexpr int MostBlocks = 44, MostExits = 16, MostCrates = 4;
  static constexpr std::uint8_t Gone = 255, Waiting = 254;  // below a crate or carried

  struct Exit {
    std::uint8_t ice = 0, locks = 0, isClosed = 0, index = 0, color = 0, next = 0;
    bool operator==(const Exit&) const = default;
  };

  CellSet taken = 0;                             // by pieces and crates
  std::array<std::uint16_t, MostBlocks> held{};  // what holds a piece: a count, or a bit a screw
  std::array<std::uint8_t, MostBlocks> corners{};
  std::array<Exit, MostExits> exits{};
  std::array<std::uint8_t, MostCrates> crates{};
  std::uint8_t left = 0;  // pieces that have to leave

  bool operator==(const State&) const = default;
  std::uint64_t Hash() const;
  std::uint64_t HashPlaces() const;  // of the corners alone
};

// One drag: a block goes to a corner and, with an exit, leaves there.
struct Move {
  int block = 0;
  int corner = 0;
  int exit = -1;
};

// The rules of the board on bits: what a search needs of a level.
class Field {
 public:
  // ArgumentError for a level that is too large or mixes what the solver can't follow.
  explicit Field(const LevelDataScriptable& level);

  const State& Start() const { return _start; }
  const std::vector<Block>& Blocks() const { return _blocks; }
  // The piece that covers a cell at the start; -1 when there is none.
  int BlockOn(Cell cell) const;
  // False when a piece that leaves early never does harm, by whatever way it goes.
  static bool OrderMatters(const LevelDataScriptable& level);
  bool OrderMatters() const { return _orderMatters; }

  bool CanMove(const State& state, int block) const;
  // Whether the board says that there are no more moves: no exit would take any piece that is free, wherever
  // they stand.
  bool IsBlocked(const State& state) const;
  // The same board when everything that can move has stepped aside: what can't leave then never will.
  State Cleared(const State& state) const;
  // Whether the piece would get out of an otherwise empty tray.
  bool LeavesAlone(int block) const;
  // The corners that one drag reaches without leaving.
  CellSet Reach(const State& state, int block) const;
  // For a piece that can't leave: the cells that may have to be cleared for it. None when no exit takes it.
  CellSet Hindrances(const State& state, int block) const;
  // The way out through the exit that one drag reaches.
  std::optional<Move> FindDeparture(const State& state, int block) const;
  void Apply(State& state, const Move& move) const;
  // The same level after a blow of the hammer on a piece that is in sight at the start.
  Field Struck(int block) const;
  // The steps of a drag as letters: U, D, L and R. None when it can't be made.
  std::optional<std::string> Steps(const State& state, const Move& move) const;

  int Index(Cell cell) const { return cell.y * _width + cell.x; }
  Cell CellAt(int index) const { return {index % _width, index / _width}; }
  Cell PositionOf(const State& state, int block) const;

 private:
  struct ExitFacts {
    std::vector<ElementColor> colors;
    bool hasStar = false, hasGate = false;
  };
  struct CrateFacts {
    CellSet cells = 0;
    std::vector<int> hidden;
  };

  void AddBlock(const PieceConfiguration& record);
  void FindDocks(Block& block, const LevelDataScriptable& level) const;
  CellSet Free(const State& state, int block) const;
  CellSet Places(int block, CellSet free) const;
  CellSet Spread(int block, CellSet corners) const;
  bool Accepts(const State& state, int exit, const Block& block) const;
  CellSet OpenDocks(const State& state, int block, CellSet free) const;
  void Feel(State& state, int block, const Block& left) const;
  void Depart(State& state, int block, int exit) const;
  void SwitchColors(State& state, int exit, bool sameExit) const;
  bool IsWanted(const State& state, int exit, ElementColor color) const;

  int _width = 0;
  CellSet _floor = 0;
  std::array<CellSet, 11> _gates{};  // by colour
  CellSet _allGates = 0;
  std::vector<Block> _blocks;
  std::vector<ExitFacts> _exits;
  std::vector<CrateFacts> _crates;
  State _start;
  bool _orderMatters = false;
};

}  // namespace Puzzle::Solving
