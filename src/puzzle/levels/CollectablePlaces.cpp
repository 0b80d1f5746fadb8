#include "puzzle/levels/CollectablePlaces.h"

#include <algorithm>
#include <utility>

#include "engine/base/Random.h"
#include "metagame/collectables/CollectableData.h"

namespace Puzzle {
namespace {

using Tokens = std::vector<std::shared_ptr<Metagame::CollectableData>>;

bool MayCarryCollectable(const PieceConfiguration& piece) {
  return piece.color != ElementColor::BlockedPiece && piece.hiddenColorCount <= 0 && piece.lockCount <= 0 &&
         piece.iceCount <= 0 && !piece.isCarrying && !piece.hasKeyForLock && !piece.hasScissor &&
         !piece.hasScrew && piece.movementConstraint == MovementConstraint::None && piece.ropes.empty();
}

template <class T>
T TakeAny(std::vector<T>& list) {
  const auto drawn = list.begin() + Engine::Random::Range(0, static_cast<int>(list.size()));
  T taken = std::move(*drawn);
  list.erase(drawn);
  return taken;
}

// An entry for every single token. One kind may come with several icons.
std::vector<Tokens> ByKind(const Tokens& wanted) {
  std::vector<Tokens> kinds;
  for (const auto& collectable : wanted) {
    if (collectable->startingAmount < 1) continue;
    auto kind = std::ranges::find_if(kinds, [&](const Tokens& tokens) {
      return tokens.front()->IsSameCollectable(collectable->GetCollectableScriptable());
    });
    if (kind == kinds.end()) kind = kinds.insert(kind, Tokens());
    kind->insert(kind->end(), static_cast<std::size_t>(collectable->startingAmount), collectable);
  }
  return kinds;
}

}  // namespace

void DealCollectables(std::vector<PieceConfiguration>& pieces, const Tokens& wanted) {
  std::vector<PieceConfiguration*> places;
  for (PieceConfiguration& piece : pieces) {
    piece.collectable = nullptr;
    if (MayCarryCollectable(piece)) places.push_back(&piece);
  }
  std::vector<Tokens> waiting = ByKind(wanted);
  while (!waiting.empty() && !places.empty()) {
    // Where places are fewer than kinds, another one goes without each time.
    for (std::vector<Tokens> round = std::exchange(waiting, {}); !round.empty() && !places.empty();) {
      Tokens kind = TakeAny(round);
      TakeAny(places)->collectable = TakeAny(kind);
      if (!kind.empty()) waiting.push_back(std::move(kind));
    }
  }
}

}  // namespace Puzzle
