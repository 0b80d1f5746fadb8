#include "puzzle/solver/Solver.h"

#include <fmt/format.h>

#include <algorithm>
#include <bit>
#include <map>
#include <unordered_set>
#include <utility>

namespace Puzzle::Solving {
namespace {

struct Step {
  int parent = -1;
  Move move;
};
struct Node : Step {
  State state;
};

Moves WayTo(const auto& nodes, int index) {
  Moves moves;
  for (; nodes[static_cast<std::size_t>(index)].parent >= 0;
       index = nodes[static_cast<std::size_t>(index)].parent) {
    moves.push_back(nodes[static_cast<std::size_t>(index)].move);
  }
  std::ranges::reverse(moves);
  return moves;
}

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
    Move move;
    if (_field.FindDeparture(state, block, move)) moves.push_back(move);
  }
  return moves;
}

std::vector<Move> Solver::Shifts(const State& state, int except) const {
  std::vector<Move> moves;
  for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
    if (block != except && _field.CanMove(state, block)) {
      ForEach(_field.Reach(state, block), [&](int corner) { moves.push_back({block, corner, -1}); });
    }
  }
  if (!moves.empty())
    std::ranges::rotate(moves, moves.begin() + static_cast<std::ptrdiff_t>(_firstShift % moves.size()));
  return moves;
}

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
    const bool isWon = end == CarelessGame::End::Won;
    // Whatever can leave may leave: what follows only gets easier, so one failure says it all.
    if (!isWon && !_field.OrderMatters()) return std::nullopt;
    if (isWon && (!best || moves.size() < best->size())) best = std::move(moves);
  }
  if (best) DropNeedless(_field.Start(), *best);
  return best;
}

std::optional<Moves> Solver::Glance(const Field& field, unsigned game) {
  CarelessGame played = Solver(field, 3'000, 1, game * 37).PlayCarelessly(game);
  if (played.end != CarelessGame::End::Won) return std::nullopt;
  return std::move(played.moves);
}

CarelessGame Solver::PlayCarelessly(unsigned game) const {
  CarelessGame played{.last = _field.Start()};
  State& state = played.last;
  std::uint32_t dice = game * 2654435761u + 1;
  while (state.left > 0) {
    Moves next = Departures(state);
    if (next.empty()) {
      const auto way = Advance(state);
      if (!way || way->empty()) {
        played.end = way ? CarelessGame::End::Stuck : CarelessGame::End::GivenUp;
        return played;
      }
      next = *way;
    } else {
      dice = dice * 1664525u + 1013904223u;
      next = {next[(dice >> 8) % next.size()]};
    }
    for (const Move& move : next)
      _field.Apply(state, move);
    played.moves.insert(played.moves.end(), next.begin(), next.end());
  }
  return played;
}

std::optional<Moves> Solver::Advance(const State& start) const {
  if (const auto leaving = Departures(start); !leaving.empty()) return Moves{leaving.front()};
  std::vector<Step> steps{{}};
  std::vector<State> states;  // after each of the steps that were looked into
  std::unordered_set<std::uint64_t> seen{start.HashPlaces()};
  for (std::size_t i = 0; i < steps.size(); ++i) {
    const Step step = steps[i];
    State state = i == 0 ? start : states[static_cast<std::size_t>(step.parent)];
    if (i > 0) _field.Apply(state, step.move);
    states.push_back(state);
    std::vector<std::pair<int, CellSet>> hindered;
    for (int block = 0; block < static_cast<int>(_field.Blocks().size()); ++block) {
      if (const CellSet cells = _field.Hindrances(state, block)) hindered.emplace_back(block, cells);
    }
    for (const Move& move : Shifts(state, i == 0 ? -1 : step.move.block)) {
      std::uint8_t& corner = state.corners[static_cast<std::size_t>(move.block)];
      const std::uint8_t from = std::exchange(corner, static_cast<std::uint8_t>(move.corner));
      const bool isNew = seen.insert(state.HashPlaces()).second;
      corner = from;
      if (!isNew) continue;
      steps.push_back({static_cast<int>(i), move});
      const CellSet shape = _field.Blocks()[static_cast<std::size_t>(move.block)].shape;
      const CellSet cleared = shape << from & ~(shape << move.corner);
      std::optional<State> next;
      for (const auto& [block, cells] : hindered) {
        if (block == move.block || (cells & cleared) == 0) continue;
        if (!next) _field.Apply(next.emplace(state), move);
        Move leaving;
        if (!_field.FindDeparture(*next, block, leaving)) continue;
        Moves moves = WayTo(steps, static_cast<int>(steps.size()) - 1);
        moves.push_back(leaving);
        return moves;
      }
      if (static_cast<int>(steps.size()) > _patience) return std::nullopt;
    }
  }
  return Moves{};
}

// Best first, over every order of departures: few pieces left counts most, then few drags that make room.
std::optional<Moves> Solver::SearchAllOrders(const State& start) const {
  std::vector<Node> nodes{{{}, start}};
  std::vector<int> shifts{0};
  std::unordered_set<std::uint64_t> seen{start.Hash()};
  std::map<int, std::vector<int>> open;
  open[0].push_back(0);
  while (!open.empty()) {
    const auto best = open.begin();
    const int index = best->second.back();
    best->second.pop_back();
    if (best->second.empty()) open.erase(best);
    const State state = nodes[static_cast<std::size_t>(index)].state;
    if (state.left == 0) return WayTo(nodes, index);
    const int made = shifts[static_cast<std::size_t>(index)];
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
      open[3 * next.state.left + 2 * cost].push_back(static_cast<int>(nodes.size()));
      nodes.push_back(std::move(next));
      shifts.push_back(cost);
      if (static_cast<int>(nodes.size()) > 3 * _patience) return std::nullopt;
    }
  }
  return std::nullopt;
}

bool Solver::IsSolution(const State& start, const Moves& moves) const {
  State state = start;
  for (const Move& move : moves) {
    bool possible = false;
    _field.Steps(state, move, possible);
    if (!possible) return false;
    _field.Apply(state, move);
  }
  return state.left == 0;
}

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
    const Cell position = field.PositionOf(state, move.block);
    bool possible = false;
    const std::string steps = field.Steps(state, move, possible);
    text += fmt::format("{}{},{}{}{}", text.empty() ? "" : "; ", position.x, position.y,
                        steps.empty() ? "" : " ", steps);
    field.Apply(state, move);
  }
  return text;
}

}  // namespace Puzzle::Solving
