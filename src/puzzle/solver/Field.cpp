/*
 * Plays the puzzle on sets of cells, one bit for each, so that moves are tested by shifting and
 * masking. The constructor turns a level into fixed facts and a start state; the searches read a
 * State, and Apply changes it. A piece is placed by the cell of its upper left corner. Free gives
 * what it may cover, Places the corners where it fits, OpenDocks those from which it leaves, and
 * Reach, FindDeparture and Steps search with these. Depart passes on what a leaving piece does to
 * the rest.
 */
#include "puzzle/solver/Field.h"

#include <algorithm>
#include <cstring>
#include <queue>

#include "engine/base/Errors.h"
#include "puzzle/Utilities.h"
#include "puzzle/levels/PieceStructures.h"

namespace Puzzle::Solving {

using RUV::Core::Utilities;

namespace {

constexpr CellSet Bit(int index) {
  return CellSet{1} << index;
}

int Width(const CellList& cells) {
  return Utilities::GetStructureRect(cells).width;
}
int Height(const CellList& cells) {
  return Utilities::GetStructureRect(cells).height;
}

Block::Hold HoldOf(const PieceConfiguration& record) {
  using enum Block::Hold;
  if (record.hiddenColorCount > 0) return HiddenColor;
  if (record.iceCount > 0) return Ice;
  if (record.lockCount > 0) return Locks;
  if (!record.ropes.empty()) return Screws;
  return record.hasScrew ? Forever : None;
}

void Require(bool isFine, const char* fault) {
  if (!isFine) {
    throw Engine::ArgumentError(std::string("The solver can't follow this level: ") + fault);
  }
}

std::uint8_t SmallCount(int count) {
  Require(count < 256, "a count is too high");
  return std::max(count, 0);
}

// A count for ice, locks or a hidden colour, but a bit for each screw: three ropes give (1 << 3) -
// 1 = 7, and sixteen fill the 16 bits. Adding works because AddBlock lets at most one term be
// above 0.
std::uint16_t HeldAtFirst(const PieceConfiguration& record) {
  Require(record.ropes.size() <= 16, "a piece has too many screws");
  const int screws = (1 << record.ropes.size()) - 1;
  return SmallCount(record.hiddenColorCount) + SmallCount(record.iceCount) + SmallCount(record.lockCount) +
         screws + record.hasScrew;
}

bool IsWithin(const LevelDataScriptable& level, Cell cell) {
  return cell.x >= 0 && cell.y >= 0 && cell.x < level.gridSize.x && cell.y < level.gridSize.y;
}

// Takes the raw bytes four at a time, so the size must be a multiple of four. The shift folds high
// bits back into the low ones.
std::uint64_t Mix(std::uint64_t hash, const auto& values) {
  const auto* bytes = reinterpret_cast<const unsigned char*>(&values);
  static_assert(sizeof(values) % 4 == 0);
  for (std::size_t i = 0; i < sizeof(values); i += 4) {
    std::uint32_t word = 0;
    std::memcpy(&word, bytes + i, 4);
    hash = (hash ^ word) * 0x9E3779B97F4A7C15u;
    hash ^= hash >> 29;
  }
  return hash;
}

}  // namespace

// Shape and place are not compared. Exits become bits, so docks at exits 0 and 2 give 5 however
// many docks each has. A piece that carries another is like none, not even itself.
bool Block::IsLike(const Block& other) const {
  const auto exitsOf = [](const Block& block) {
    unsigned exits = 0;
    for (const Dock& dock : block.docks)
      exits |= 1u << dock.exit;
    return exits;
  };
  return color == other.color && isKey == other.isKey && isDriver == other.isDriver &&
         driverColor == other.driverColor && hasStar == other.hasStar && carried < 0 && other.carried < 0 &&
         exitsOf(*this) == exitsOf(other);
}

// Pieces on the same corners hash alike here whatever their holds, exits or crates; Hash adds
// those. Neither takes in `taken`.
std::uint64_t State::HashPlaces() const {
  return Mix(left, corners);
}

std::uint64_t State::Hash() const {
  return Mix(Mix(Mix(HashPlaces(), held), exits), crates);
}

// --- reading the level ---

// Metal gates count departures, changing exits those through them, and ice on an exit swallows a key; a
// carried piece may need its carrier to take it across a coloured gate.
bool Field::OrderMatters(const LevelDataScriptable& level) {
  // Ice with locks is a matter of order because Depart spends a departure on the ice first: with 1
  // of each, a key that leaves takes the ice and the lock stays.
  const auto countsDepartures = [](const ExitConfiguration& exit) {
    return exit.exitHasBlockingLoop || exit.colorsList.size() > 1 ||
           (exit.iceCount > 0 && exit.lockCount > 0);
  };
  return std::ranges::any_of(level.exits, countsDepartures) ||
         (!level.inGameObstacles.empty() &&
          std::ranges::any_of(level.pieces, &PieceConfiguration::isCarrying));
}

Field::Field(const LevelDataScriptable& level)
    : _width(level.gridSize.x), _orderMatters(OrderMatters(level)) {
  Require(level.gridSize.x * level.gridSize.y <= 128, "it is too large");
  Require(level.exits.size() <= State::MostExits, "it has too many exits");
  Require(level.crates.size() <= State::MostCrates, "it has too many crates");
  // The outermost ring is never floor, so a 6 by 6 grid starts with 4 by 4 cells of it.
  for (int y = 1; y < level.gridSize.y - 1; ++y) {
    for (int x = 1; x < level.gridSize.x - 1; ++x) {
      _floor |= Bit(Index({x, y}));
    }
  }
  for (const auto& wall : level.obstacles)
    _floor &= ~Bit(Index(wall.position));
  for (Cell hole : level.emptyCellsBlackList) {
    if (IsWithin(level, hole)) _floor &= ~Bit(Index(hole));
  }
  for (const auto& gate : level.inGameObstacles) {
    _gates[static_cast<int>(gate.color)] |= Bit(Index(gate.position));
    _allGates |= Bit(Index(gate.position));
  }

  for (const auto& record : level.exits) {
    State::Exit& exit = _start.exits[_exits.size()];
    exit.ice = SmallCount(record.iceCount);
    exit.locks = SmallCount(record.lockCount);
    exit.isClosed = record.exitHasBlockingLoop && record.IsBlockingLoopOn;
    exit.color = static_cast<std::uint8_t>(record.colorsList.front());
    exit.next = static_cast<std::uint8_t>(record.colorsList[record.colorsList.size() > 1 ? 1 : 0]);
    _exits.push_back({record.colorsList, record.hasStar, record.exitHasBlockingLoop});
    for (Cell offset : Utilities::GetExitDerivedStructure(record.exitType, record.length))
      _floor &= ~Bit(Index(record.position + offset));
  }
  for (const auto& record : level.crates) {
    CrateFacts crate;
    for (Cell offset : PieceStructures::GetStructure(record.shape, record.rotation, false)) {
      crate.cells |= Bit(Index(record.position + offset));
    }
    // At least 1, because a count of 0 means an open crate everywhere else.
    _start.crates[_crates.size()] = SmallCount(std::max(record.blockCount, 1));
    _start.taken |= crate.cells;
    _crates.push_back(std::move(crate));
  }
  // After the crates, since AddBlock looks for the one above each piece. Docks come last, so that
  // carried pieces get theirs too.
  for (const auto& record : level.pieces)
    AddBlock(record);
  for (Block& block : _blocks) {
    FindDocks(block, level);
  }
  _start.left = level.GetTotalNumberOfPotentialPieces();
}

void Field::AddBlock(const PieceConfiguration& record) {
  const int holds = (record.hiddenColorCount > 0) + (record.iceCount > 0) + (record.lockCount > 0) +
                    !record.ropes.empty() + record.hasScrew;
  const int gifts = record.hasKeyForLock + record.hasScissor + record.hasStar;
  Require(holds + gifts <= 1, "a piece has several states");
  Require(_blocks.size() + 2 <= State::MostBlocks, "it has too many pieces");

  Block block;
  const CellList structure = PieceStructures::GetStructure(record.shape, record.rotation);
  // Cells are counted from the shape's corner, and `anchor` leads back. With a corner of (-1, 0)
  // and a record at (4, 3), the block stands at (3, 3) with anchor (1, 0), and PositionOf gives
  // (4, 3) again.
  const Cell corner = Utilities::GetStructureRect(structure).Corner();
  block.anchor = Cell{} - corner;
  for (Cell offset : structure) {
    block.cells.push_back(offset - corner);
    block.shape |= Bit(Index(block.cells.back()));
  }
  block.color = record.color;
  block.axis = record.movementConstraint;
  block.hold = HoldOf(record);
  for (const auto& screw : record.ropes)
    block.screws.push_back(screw.color);
  block.isKey = record.hasKeyForLock;
  block.isDriver = record.hasScissor;
  block.driverColor = record.scissorColor;
  block.hasStar = record.hasStar;

  const std::size_t index = _blocks.size();
  const int at = Index(record.position + corner);
  _start.held[index] = HeldAtFirst(record);
  const CellSet cells = block.shape << at;
  for (std::size_t i = 0; i < _crates.size(); ++i) {
    const CellSet below = cells & _crates[i].cells;
    Require(below == 0 || below == cells, "a crate covers a piece in part");
    if (below != 0) {
      block.crate = i;
      _crates[i].hidden.push_back(index);
    }
  }
  _start.corners[index] = at;
  _start.taken |= cells;
  // The carried piece takes over the carrier's shape and axis, but none of its holds or gifts. It
  // must come right behind the carrier, as LeavesAlone looks one index back.
  if (record.isCarrying) {
    Block carried;
    carried.cells = block.cells;
    carried.anchor = block.anchor;
    carried.shape = block.shape;
    carried.axis = block.axis;
    carried.color = record.carryingPieceColor;
    block.carried = index + 1;
    _blocks.push_back(std::move(block));
    _start.corners[index + 1] = State::Waiting;
    _blocks.push_back(std::move(carried));
  } else {
    _blocks.push_back(std::move(block));
  }
}

// A dock is a corner at which the piece's box touches the exit's line. All colours of an exit
// count, as it may change them; Accepts checks the current one later.
void Field::FindDocks(Block& block, const LevelDataScriptable& level) const {
  struct Found {
    std::size_t cell;
    Dock dock;
  };
  std::vector<Found> found;
  const int width = Width(block.cells), height = Height(block.cells);
  for (std::size_t i = 0; i < level.exits.size(); ++i) {
    const ExitConfiguration& exit = level.exits[i];
    if (std::ranges::find(exit.colorsList, block.color) == exit.colorsList.end()) continue;
    const Cell out = Utilities::StepTowards(exit.exitType), line = exit.position;
    const bool isUpright = out.x != 0;
    for (int shift = 0; shift + (isUpright ? height : width) <= exit.length; ++shift) {
      // For an exit on the right at x = 7, a piece two wide stands at x = 5 and covers 5 and 6; on
      // the left at x = 0 it stands at 1.
      Cell corner = isUpright ? Cell{out.x < 0 ? line.x + 1 : line.x - width, line.y + shift}
                              : Cell{line.x + shift, out.y < 0 ? line.y + 1 : line.y - height};
      if (!IsWithin(level, corner) || !IsWithin(level, corner + Cell{width - 1, height - 1})) continue;
      Found one{block.cells.size(),
                {static_cast<std::uint8_t>(i), static_cast<std::uint8_t>(Index(corner)), 0}};
      const CellSet own = block.shape << Index(corner);
      for (std::size_t c = 0; c < block.cells.size(); ++c) {
        Cell cell = corner + block.cells[c] + out;
        const bool isInFront = isUpright ? cell.x == line.x : cell.y == line.y;
        if (isInFront) one.cell = std::min(one.cell, c);
        // Cells set back from the edge, as in the notch of an L, have to cross a gap; what they
        // cross must be free, save for the piece's own cells.
        for (; isUpright ? cell.x != line.x : cell.y != line.y; cell = cell + out) {
          one.dock.corridor |= Bit(Index(cell)) & ~own;
        }
      }
      found.push_back(one);
    }
  }
  // Docks where an earlier cell of the piece faces the exit come first; equal ones keep the order
  // of exits and shifts.
  std::ranges::stable_sort(found, {}, &Found::cell);
  for (const Found& one : found)
    block.docks.push_back(one.dock);
}

int Field::BlockOn(Cell cell) const {
  for (std::size_t i = 0; i < _blocks.size(); ++i) {
    const std::uint8_t corner = _start.corners[i];
    if (corner < State::Waiting && (_blocks[i].shape << corner & Bit(Index(cell)))) return i;
  }
  return -1;
}

// --- moving ---

Cell Field::PositionOf(const State& state, int block) const {
  return CellAt(state.corners[block]) + _blocks[block].anchor;
}

// A piece with a hidden colour may slide but not leave, as OpenDocks gives it none while the
// colour is hidden.
bool Field::CanMove(const State& state, int index) const {
  const Block& block = _blocks[index];
  return state.corners[index] < State::Waiting &&
         (state.held[index] == 0 || block.hold == Block::Hold::HiddenColor) &&
         (block.crate < 0 || state.crates[block.crate] == 0);
}

// What the lifted piece may cover.
CellSet Field::Free(const State& state, int index) const {
  const Block& block = _blocks[index];
  const CellSet own = block.shape << state.corners[index];
  const bool isHidden = block.hold == Block::Hold::HiddenColor && state.held[index] > 0;
  const CellSet shut = isHidden ? _allGates : _allGates & ~_gates[static_cast<int>(block.color)];
  // The piece's own cells count as free, even on a shut gate, so it can move by less than its size
  // and get off a gate it stands on.
  return _floor & ~(state.taken & ~own) & ~(shut & ~own);
}

// Each shift brings the cell at an offset onto the corner's bit, so a bit survives where all cells
// are free. Offsets 0 and 1 with 3, 4 and 5 free leave corners 3 and 4.
CellSet Field::Places(int index, CellSet free) const {
  CellSet places = ~CellSet{0};
  for (Cell offset : _blocks[index].cells) {
    places &= free >> Index(offset);
  }
  return places;
}

// One step each way that the axis allows, with the starting corners kept. A step over a row's end
// lands on the border; the searches drop it by masking with places or docks.
CellSet Field::Spread(int index, CellSet corners) const {
  const MovementConstraint axis = _blocks[index].axis;
  CellSet spread = corners;
  if (axis != MovementConstraint::Vertical) spread |= corners << 1 | corners >> 1;
  if (axis != MovementConstraint::Horizontal) spread |= corners << _width | corners >> _width;
  return spread;
}

bool Field::Accepts(const State& state, int index, const Block& block) const {
  const State::Exit& exit = state.exits[index];
  return ElementColor{exit.color} == block.color && !exit.isClosed && exit.ice == 0 && exit.locks == 0 &&
         (!block.hasStar || _exits[index].hasStar);
}

// True when something in sight has to leave and no exit takes a piece that is free to go. Ways are
// not looked at, so false doesn't mean that a piece can get out.
bool Field::IsBlocked(const State& state) const {
  bool hasPiecesToFree = false;
  for (std::size_t i = 0; i < _blocks.size(); ++i) {
    const Block& block = _blocks[i];
    const bool isInSight =
        state.corners[i] < State::Waiting && (block.crate < 0 || state.crates[block.crate] == 0);
    if (!isInSight || block.color == ElementColor::BlockedPiece) continue;
    hasPiecesToFree = true;
    for (int exit = 0; state.held[i] == 0 && exit < std::ssize(_exits); ++exit) {
      if (Accepts(state, exit, block)) return false;
    }
  }
  return hasPiecesToFree;
}

// Lifts movable pieces off the board but keeps their corners, so that what remains taken is closed
// crates and pieces that can't move.
State Field::Cleared(const State& state) const {
  State cleared = state;
  for (int block = 0; block < std::ssize(_blocks); ++block) {
    if (CanMove(state, block)) cleared.taken &= ~(_blocks[block].shape << state.corners[block]);
  }
  return cleared;
}

CellSet Field::OpenDocks(const State& state, int index, CellSet free) const {
  const Block& block = _blocks[index];
  if (block.color == ElementColor::BlockedPiece || state.held[index] > 0) {
    return 0;
  }
  CellSet open = 0;
  for (const Dock& dock : block.docks) {
    if ((dock.corridor & ~free) == 0 && Accepts(state, dock.exit, block)) {
      open |= Bit(dock.corner);
    }
  }
  return open;
}

// The places where the piece can come to rest. Open docks are left out because a piece departs
// there, and one that already stands on one has no reach. Needs a piece on the board.
CellSet Field::Reach(const State& state, int block) const {
  const CellSet start = Bit(state.corners[block]);
  const CellSet free = Free(state, block);
  const CellSet open = OpenDocks(state, block, free);
  if (open & start) {
    return 0;
  }
  const CellSet places = Places(block, free) & ~open;
  CellSet reached = start, before = 0;
  // Each round adds one step and the loop ends when a round adds nothing: three places in a row
  // take four rounds.
  while (reached != before) {
    before = reached;
    reached |= Spread(block, reached) & places;
  }
  return reached & ~start;
}

// The cells where others may be in this piece's way: corridors to exits that accept it, and all it
// would cover up to one step past its reach. 0 when it can't move, is held or no exit accepts it.
CellSet Field::Hindrances(const State& state, int index) const {
  const Block& block = _blocks[index];
  if (!CanMove(state, index) || state.held[index] > 0) return 0;
  CellSet cells = 0;
  bool hasExit = false;
  for (const Dock& dock : block.docks) {
    if (!Accepts(state, dock.exit, block)) continue;
    hasExit = true;
    cells |= dock.corridor;
  }
  if (!hasExit) return 0;
  const CellSet nearby = Spread(index, Reach(state, index) | Bit(state.corners[index]));
  for (Cell offset : block.cells)
    cells |= nearby << Index(offset);
  return cells;
}

std::optional<Move> Field::FindDeparture(const State& state, int index) const {
  if (!CanMove(state, index)) {
    return std::nullopt;
  }
  const CellSet free = Free(state, index);
  const CellSet open = OpenDocks(state, index, free) & Places(index, free);
  if (open == 0) {
    return std::nullopt;
  }
  const CellSet start = Bit(state.corners[index]);
  CellSet ends = open & start;
  if (ends == 0) {
    const CellSet places = Places(index, free) & ~open;
    CellSet reached = start, before = 0;
    while (reached != before) {
      before = reached;
      const CellSet spread = Spread(index, reached);
      ends = spread & open;
      if (ends != 0) break;  // the nearest way out
      reached |= spread & places;
    }
  }
  // Checked again, since docks of two exits can share a corner and `ends` knows corners only. Of
  // several equally near, the first in the order of FindDocks wins.
  for (const Dock& dock : _blocks[index].docks) {
    if ((Bit(dock.corner) & ends) && (dock.corridor & ~free) == 0 &&
        Accepts(state, dock.exit, _blocks[index])) {
      return Move{index, dock.corner, dock.exit};
    }
  }
  return std::nullopt;
}

// Tries the piece with no others in its way and every exit that knows its colour set to it. Walls,
// gates and stars still count.
bool Field::LeavesAlone(int index) const {
  const Block& block = _blocks[index];
  if (block.color == ElementColor::BlockedPiece) return true;  // it stays
  State state;
  state.corners = _start.corners;
  if (state.corners[index] == State::Waiting) state.corners[index] = _start.corners[index - 1];
  for (std::size_t e = 0; e < _exits.size(); ++e) {
    const bool takesIt = std::ranges::find(_exits[e].colors, block.color) != _exits[e].colors.end();
    state.exits[e].color = static_cast<std::uint8_t>(takesIt ? block.color : _exits[e].colors.front());
  }
  return FindDeparture(state, index).has_value();
}

std::optional<std::string> Field::Steps(const State& state, const Move& move) const {
  if (!CanMove(state, move.block)) return std::nullopt;
  const int start = state.corners[move.block];
  const CellSet free = Free(state, move.block);
  const CellSet open = OpenDocks(state, move.block, free);
  // A leaving move must end on an open dock; any other must neither start nor end on one, since
  // the piece would depart there.
  const bool isPossible =
      move.exit >= 0 ? (open & Bit(move.corner)) != 0 : (open & (Bit(start) | Bit(move.corner))) == 0;
  if (!isPossible) return std::nullopt;
  if (start == move.corner) return "";
  if (open & Bit(start)) return std::nullopt;

  // Open docks are kept off the way, and the corner is let back in because it is one itself when
  // the piece leaves.
  const CellSet places = (Places(move.block, free) & ~open) | (Places(move.block, free) & Bit(move.corner));
  // The letter of the step that first reached each cell; 0 for not reached. The queue goes by
  // distance, so the way is a shortest one.
  std::array<char, 128> cameBy{};
  std::queue<int> waiting;
  waiting.push(start);
  cameBy[start] = '.';
  const std::array<std::pair<char, int>, 4> steps{{{'U', -_width}, {'D', _width}, {'L', -1}, {'R', 1}}};
  while (!waiting.empty() && waiting.front() != move.corner) {
    const int at = waiting.front();
    waiting.pop();
    const CellSet next = Spread(move.block, Bit(at)) & places;
    for (auto [letter, step] : steps) {
      if (at + step < 0 || at + step >= 128) continue;
      if ((next & Bit(at + step)) && !cameBy[at + step]) {
        cameBy[at + step] = letter;
        waiting.push(at + step);
      }
    }
  }
  if (waiting.empty()) return std::nullopt;
  std::string way;
  // Walks back from the end, so the letters come in reverse. With a width of 8 and free cells, 18
  // leads back to 9 by 17: R, then D, which makes DR.
  for (int at = move.corner; at != start;) {
    const char letter = cameBy[at];
    way += letter;
    at -= std::ranges::find(steps, letter, &std::pair<char, int>::first)->second;
  }
  std::ranges::reverse(way);
  return way;
}

// --- leaving ---

void Field::Apply(State& state, const Move& move) const {
  // Cleared before the new place is set, as the two may overlap. The corner is set for a leaving
  // piece too, because Depart puts what it carries there.
  state.taken &= ~(_blocks[move.block].shape << state.corners[move.block]);
  state.corners[move.block] = move.corner;
  if (move.exit >= 0) {
    Depart(state, move.block, move.exit);
  } else {
    state.taken |= _blocks[move.block].shape << state.corners[move.block];
  }
}

// A copy of the field in which one piece is struck: its hold drops by one, or, with no hold or one
// forever, it leaves without an exit.
Field Field::Struck(int index) const {
  Field struck = *this;
  State& state = struck._start;
  switch (state.held[index] > 0 ? _blocks[index].hold : Block::Hold::None) {
    case Block::Hold::Ice:
    case Block::Hold::HiddenColor:
    case Block::Hold::Locks:
      --state.held[index];
      break;
    case Block::Hold::Screws:
      // Clears the lowest bit: 6 & 5 is 4.
      state.held[index] &= state.held[index] - 1;  // the first one
      break;
    case Block::Hold::None:
    case Block::Hold::Forever:
      state.taken &= ~(_blocks[index].shape << state.corners[index]);
      Depart(state, index, -1);
      break;
  }
  return struck;
}

// What a departure does to another piece.
void Field::Feel(State& state, int index, const Block& left) const {
  std::uint16_t& held = state.held[index];
  if (held == 0) return;
  const Block& block = _blocks[index];
  const bool isBelowCrate = block.crate >= 0 && state.crates[block.crate] > 0;
  switch (block.hold) {
    case Block::Hold::Ice:
    case Block::Hold::HiddenColor:
      // Ice and hidden colours wait while a closed crate covers the piece.
      if (!isBelowCrate) --held;
      return;
    case Block::Hold::Locks:
      if (left.isKey) --held;
      return;
    case Block::Hold::Screws:
      // One driver takes out one screw, the first of its colour that is still in.
      for (std::size_t s = 0; left.isDriver && s < block.screws.size(); ++s) {
        if ((held >> s & 1) && block.screws[s] == left.driverColor) {
          held &= ~(1u << s);
          return;
        }
      }
      return;
    case Block::Hold::None:
    case Block::Hold::Forever:
      return;
  }
}

void Field::Depart(State& state, int index, int exitIndex) const {
  const Block& left = _blocks[index];
  const std::uint8_t corner = state.corners[index];
  state.corners[index] = State::Gone;
  // Before the crates count down, so a piece whose crate this departure opens still keeps its ice.
  for (std::size_t other = 0; other < _blocks.size(); ++other) {
    if (state.corners[other] < State::Waiting) Feel(state, other, left);
  }
  for (std::size_t c = 0; c < _crates.size(); ++c) {
    if (state.crates[c] > 0 && --state.crates[c] == 0) {
      // The crate's cells include those of the pieces below, which have to be marked anew.
      state.taken &= ~_crates[c].cells;
      for (int hidden : _crates[c].hidden) {
        state.taken |= _blocks[hidden].shape << state.corners[hidden];
      }
    }
  }
  for (std::size_t e = 0; e < _exits.size(); ++e) {
    State::Exit& exit = state.exits[e];
    if (_exits[e].hasGate) exit.isClosed = !exit.isClosed;
    if (exit.ice > 0) {
      --exit.ice;
    } else if (exit.locks > 0 && left.isKey) {
      --exit.locks;
    }
  }
  // Before the colours switch, since IsWanted passes over a piece that still waits and would miss
  // its colour.
  if (left.carried >= 0) {
    state.corners[left.carried] = corner;
    state.taken |= left.shape << corner;
  }
  for (int e = 0; e < std::ssize(_exits); ++e) {
    if (_exits[e].colors.size() > 1) SwitchColors(state, e, e == exitIndex);
  }
  if (left.color != ElementColor::BlockedPiece) {
    --state.left;
  } else if (left.carried >= 0 && _blocks[left.carried].color != ElementColor::BlockedPiece) {
    ++state.left;  // what a blocker carries has to leave only once it is out
  }
}

// Pieces below closed crates and carried ones count too. One with a star counts only for an exit
// that takes stars, and a blocker in the open only for what it carries.
bool Field::IsWanted(const State& state, int exit, ElementColor color) const {
  const bool takesStars = _exits[exit].hasStar;
  for (std::size_t i = 0; i < _blocks.size(); ++i) {
    const Block& block = _blocks[i];
    if (state.corners[i] >= State::Waiting || (block.hasStar && !takesStars)) continue;
    const bool isOut = block.crate < 0 || state.crates[block.crate] == 0;
    const bool counts = block.color != ElementColor::BlockedPiece || !isOut;
    if ((counts && block.color == color) || (block.carried >= 0 && _blocks[block.carried].color == color)) {
      return true;
    }
  }
  return false;
}

// An exit keeps its colour while a piece still wants it, unless the departure went through this
// exit; then it turns to the next wanted colour of its round.
void Field::SwitchColors(State& state, int index, bool sameExit) const {
  State::Exit& exit = state.exits[index];
  if (!sameExit && IsWanted(state, index, ElementColor{exit.color})) {
    return;
  }
  const auto& colors = _exits[index].colors;
  const int count = colors.size();
  auto wantedAfter = [&](int from) {
    for (int step = 1; step <= count; ++step) {
      const int candidate = (from + step) % count;
      if (IsWanted(state, index, colors[candidate])) return candidate;
    }
    return -1;
  };
  const int found = wantedAfter(exit.index);
  if (found < 0) {
    if (sameExit) exit.color = exit.next;
    return;
  }
  exit.index = found;
  exit.color = static_cast<std::uint8_t>(colors[found]);
  // The index is never -1, as `found` is wanted and the round comes back to it. With only the
  // second of three colours wanted, it becomes both the colour and the next.
  exit.next = static_cast<std::uint8_t>(colors[wantedAfter(found)]);
}

}  // namespace Puzzle::Solving
