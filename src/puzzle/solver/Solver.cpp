/*
 * Looks for a short list of drags that empties a board, while Field supplies the rules. Solve
 * first plays several random games and keeps the shortest win; a best-first search over all orders
 * follows only when no game was won and the order of departures matters. Both kinds of result pass
 * through DropNeedless, which replays them to cut drags. The searches keep their trees as vectors
 * whose entries point to a parent by index, and recognise boards they have met by hash.
 */
#include "puzzle/solver/Solver.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>
#include <map>
#include <unordered_set>
#include <utility>

namespace Puzzle::Solving {
namespace {

// The parent is an index into the same vector; -1 marks the root, whose move means nothing.
struct Step {
  int parent = -1;
  Move move;
};
struct Node : Step {
  State state;
};

// Climbs from the node to the root and turns the moves round. With parents 5 -> 2 -> 0, index 5
// gives the moves of 2 and 5; the root's own is left out.
Moves WayTo(const auto& nodes, int index) {
  Moves moves;
  for (; nodes[static_cast<std::size_t>(index)].parent >= 0;
       index = nodes[static_cast<std::size_t>(index)].parent) {
    moves.push_back(nodes[static_cast<std::size_t>(index)].move);
  }
  std::ranges::reverse(moves);
  return moves;
}

// Calls with each set bit, lowest first. The set is split because countr_zero needs a standard
// integer type: bit 70 is found as bit 6 of the upper half, 64 + 6.
template <class Call>
void ForEach(CellSet set, Call call) {
  for (int half = 0; half < 2; ++half) {
    for (auto bits = static_cast<std::uint64_t>(set >> (half * 64)); bits != 0; bits &= bits - 1) {
      call(half * 64 + std::countr_zero(bits));
    }
  }
}

}  // namespace

std::vector<Move> Solver::Departures(const State& state) const {
  std::vector<Move> moves;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    if (const auto leaving = _field.FindDeparture(state, block)) moves.push_back(*leaving);
  }
  return moves;
}

// The caller excludes the piece that was dragged last, since dragging it twice in a row adds
// little but nodes; -1 excludes none.
std::vector<Move> Solver::Shifts(const State& state, int except) const {
  std::vector<Move> moves;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    if (block != except && _field.CanMove(state, block)) {
      ForEach(_field.Reach(state, block), [&](int corner) { moves.push_back({block, corner, -1}); });
    }
  }
  return moves;
}

// Pieces without a reachable corner don't count. A departure that was possible before the drag
// counts as well. The percentage is cut off: 2 of 3 gives 66.
int Solver::Luck(const State& state) const {
  int movable = 0, lucky = 0;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    const CellSet reach = _field.CanMove(state, block) ? _field.Reach(state, block) : 0;
    if (reach == 0) continue;
    ++movable;
    bool frees = false;
    ForEach(reach, [&](int corner) {
      if (frees) return;
      State next = state;
      _field.Apply(next, {block, corner, -1});
      frees = !Departures(next).empty();
    });
    lucky += frees;
  }
  return movable ? 100 * lucky / movable : 0;
}

std::optional<Moves> Solver::Solve() const {
  auto best = SolveQuickly();
  if (!best && _field.OrderMatters()) {
    best = SearchAllOrders(_field.Start());
    if (best) DropNeedless(_field.Start(), *best);
  }
  return best;
}

std::optional<Moves> Solver::SolveQuickly() const {
  std::optional<Moves> best;
  for (int game = 0; game < _games; ++game) {
    auto [end, moves, last] = PlayCarelessly(static_cast<unsigned>(game));
    // Whatever can leave may leave: what follows only gets easier, so one dead end says it all.
    if (end == CarelessGame::End::Stuck && !_field.OrderMatters()) return std::nullopt;
    if (end == CarelessGame::End::Won && (!best || moves.size() < best->size())) best = std::move(moves);
  }
  if (best) DropNeedless(_field.Start(), *best);
  return best;
}

// The moves come as played, without the pass of DropNeedless.
std::optional<Moves> Solver::Glance(const Field& field, unsigned game) {
  CarelessGame played = Solver(field, 3'000, 1).PlayCarelessly(game);
  if (played.end != CarelessGame::End::Won) return std::nullopt;
  return std::move(played.moves);
}

CarelessGame Solver::PlayCarelessly(unsigned game, Habit habit) const {
  CarelessGame played{.last = _field.Start()};
  State& state = played.last;
  // The seed depends on the number alone, so a game can be played again; the unsigned product may
  // wrap.
  std::minstd_rand dice(game * 2654435761u + 1);
  while (state.left > 0) {
    const auto ways = WaysOut(state, habit, dice);
    // No value means that patience ran out, an empty list that no piece will ever leave.
    if (!ways || ways->empty()) {
      played.end = ways ? CarelessGame::End::Stuck : CarelessGame::End::GivenUp;
      return played;
    }
    const Moves& next = (*ways)[dice() % ways->size()];
    for (const Move& move : next)
      _field.Apply(state, move);
    played.moves.insert(played.moves.end(), next.begin(), next.end());
  }
  return played;
}

std::optional<std::vector<Moves>> Solver::WaysOut(const State& start, Habit habit,
                                                  std::minstd_rand& dice) const {
  std::vector<Moves> ways;
  for (const Move& leaving : Departures(start))
    ways.push_back({leaving});
  // With no departure at hand, the cleared board tells a dead end before any search is spent on
  // it.
  if (ways.empty() ? Departures(_field.Cleared(start)).empty() : habit == Habit::Hasty) return ways;

  // Breadth first, so fewer drags come first. The start is looked into completely to collect a way
  // for each piece that one drag frees; deeper down the first find ends the search.
  std::vector<Step> steps{{}};
  std::vector<State> states;  // after each of the steps that were looked into
  std::unordered_set<std::uint64_t> seen{start.HashPlaces()};
  for (std::size_t i = 0; i < steps.size() && (i == 0 || ways.empty()); ++i) {
    const Step step = steps[i];
    // A parent is always looked into before its children, so its board is already stored. Steps
    // still waiting hold only their move, which saves a State for each.
    State state = i == 0 ? start : states[static_cast<std::size_t>(step.parent)];
    if (i > 0) _field.Apply(state, step.move);
    states.push_back(state);
    std::vector<Hindered> hindered = FindHindered(state);
    Moves shifts = Shifts(state, i == 0 ? -1 : step.move.block);
    std::ranges::shuffle(shifts, dice);
    for (const Move& shift : shifts) {
      // Tries the corner in place to hash it without copying the board. It has to be put back
      // before Free, which applies the same shift to this state.
      std::uint8_t& corner = state.corners[static_cast<std::size_t>(shift.block)];
      const std::uint8_t from = std::exchange(corner, static_cast<std::uint8_t>(shift.corner));
      const bool isNew = seen.insert(state.HashPlaces()).second;
      corner = from;
      if (!isNew) continue;
      // Goes in before Free is asked, because WayTo starts from this last entry.
      steps.push_back({static_cast<int>(i), shift});
      for (const Move& leaving : Free(state, shift, hindered)) {
        ways.push_back(WayTo(steps, static_cast<int>(steps.size()) - 1));
        ways.back().push_back(leaving);
      }
      if (i > 0 && !ways.empty()) return ways;
    }
    if (ways.empty() && static_cast<int>(steps.size()) > _patience) return std::nullopt;
  }
  return ways;
}

// Pieces that can leave already are left out, so WaysOut doesn't list them a second time.
std::vector<Solver::Hindered> Solver::FindHindered(const State& state) const {
  std::vector<Hindered> hindered;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    if (_field.FindDeparture(state, block)) continue;
    if (const CellSet cells = _field.Hindrances(state, block)) hindered.push_back({block, cells});
  }
  return hindered;
}

Moves Solver::Free(const State& state, const Move& shift, std::vector<Hindered>& hindered) const {
  const CellSet shape = BlockOf(shift).shape;
  const CellSet before = shape << state.corners[static_cast<std::size_t>(shift.block)];
  // Only cells that the piece gives up can help others. A shape of bits 0 and 1 going from corner
  // 5 to 6 covers 5 and 6, then 6 and 7, and clears just 5.
  const CellSet cleared = before & ~(shape << shift.corner);
  std::optional<State> next;
  Moves freed;
  std::erase_if(hindered, [&](const Hindered& one) {
    if (one.block == shift.block || (one.cells & cleared) == 0) return false;
    // The board after the drag is built once, and only when some piece may profit.
    if (!next) _field.Apply(next.emplace(state), shift);
    const auto leaving = _field.FindDeparture(*next, one.block);
    if (!leaving) return false;
    freed.push_back(*leaving);
    // Erasing the piece keeps later drags from the same board from offering it again, so it gets
    // one way and no extra weight in the draw.
    return true;
  });
  return freed;
}

bool Solver::CanEndSilently() const {
  std::vector<State> open{_field.Start()};
  std::unordered_set<std::uint64_t> seen;
  while (!open.empty()) {
    // With everything movable out of the way, a missing departure is due to the order of
    // departures so far, not to a drag that was overlooked.
    const State state = _field.Cleared(open.back());
    open.pop_back();
    if (state.taken == 0) continue;  // nothing walls anything in any more
    const Moves leaving = Departures(state);
    if (leaving.empty() && state.left > 0 && !_field.IsBlocked(state)) return true;
    for (auto move = leaving.begin(); move != leaving.end(); ++move) {
      const Block& block = BlockOf(*move);
      const auto isLike = [&](const Move& earlier) {
        return earlier.exit == move->exit && BlockOf(earlier).IsLike(block);
      };
      // Of like pieces that leave through the same exit one is enough: three of them open one
      // branch, not three.
      if (std::any_of(leaving.begin(), move, isLike)) continue;
      State next = state;
      _field.Apply(next, *move);
      if (seen.insert(next.Hash()).second) open.push_back(next);
    }
  }
  return false;
}

// Best first, over every order of departures: few pieces left counts most, then few drags that make room.
std::optional<Moves> Solver::SearchAllOrders(const State& start) const {
  std::vector<Node> nodes{{{}, start}};
  // Runs parallel to nodes: the drags without a departure on the way to each.
  std::vector<int> shifts{0};
  std::unordered_set<std::uint64_t> seen{start.Hash()};
  std::map<int, std::vector<int>> open;
  open[0].push_back(0);
  while (!open.empty()) {
    const auto best = open.begin();
    const int index = best->second.back();
    best->second.pop_back();
    if (best->second.empty()) open.erase(best);
    // A copy, as adding to nodes below may move them in memory.
    const State state = nodes[static_cast<std::size_t>(index)].state;
    if (state.left == 0) return WayTo(nodes, index);
    const int made = shifts[static_cast<std::size_t>(index)];
    // The root also has exit -1, hence the check of the index. After a departure no piece is
    // excluded.
    auto moves = Shifts(state, nodes[static_cast<std::size_t>(index)].move.exit < 0 && index > 0
                                   ? nodes[static_cast<std::size_t>(index)].move.block
                                   : -1);
    const auto leaving = Departures(state);
    moves.insert(moves.end(), leaving.begin(), leaving.end());
    for (const Move& move : moves) {
      Node next{{index, move}, state};
      _field.Apply(next.state, move);
      if (!seen.insert(next.state.Hash()).second) continue;
      const int cost = made + (move.exit < 0);
      // Lowest goes first, and the newest among equals. With 4 pieces left and 1 shift it is 14; a
      // departure makes it 11, another shift 16. The first win found need not be the shortest.
      open[3 * next.state.left + 2 * cost].push_back(static_cast<int>(nodes.size()));
      nodes.push_back(std::move(next));
      shifts.push_back(cost);
      if (static_cast<int>(nodes.size()) > 3 * _patience) return std::nullopt;
    }
  }
  return std::nullopt;
}

// Each move is checked on the board that the earlier ones leave, so a cut that breaks a later drag
// is noticed.
bool Solver::IsSolution(const State& start, const Moves& moves) const {
  State state = start;
  for (const Move& move : moves) {
    if (!_field.Steps(state, move)) return false;
    _field.Apply(state, move);
  }
  return state.left == 0;
}

// Goes from back to front, so that an erased move shifts only those already tried. Departures
// stay.
void Solver::DropNeedless(const State& start, Moves& moves) const {
  for (std::size_t i = moves.size(); i-- > 0;) {
    if (moves[i].exit >= 0) continue;
    Moves shorter = moves;
    shorter.erase(shorter.begin() + static_cast<std::ptrdiff_t>(i));
    if (IsSolution(start, shorter)) moves = std::move(shorter);
  }
}

std::string SolutionText::Write(const Field& field, const Moves& moves) {
  std::string text;
  State state = field.Start();
  for (const Move& move : moves) {
    // Taken before Apply, since the text names where the drag starts. A drag without steps is
    // written as the bare position, and one that can't be made throws from value().
    const Cell position = field.PositionOf(state, move.block);
    const std::string steps = field.Steps(state, move).value();
    text += fmt::format("{}{},{}{}{}", text.empty() ? "" : "; ", position.x, position.y,
                        steps.empty() ? "" : " ", steps);
    field.Apply(state, move);
  }
  return text;
}

}  // namespace Puzzle::Solving
