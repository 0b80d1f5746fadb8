#pragma once

#include <memory>
#include <vector>

#include "puzzle/levels/ElementRecords.h"

namespace Puzzle {

// Whether the piece's look leaves room for a token.
bool MayCarryCollectable(const PieceConfiguration& piece);

// Lays one attempt's tokens on the pieces that have room for them, one on each at most.
// Boards may have fewer places than the events ask for: what comes first in the list is placed first.
void DealCollectables(std::vector<PieceConfiguration>& pieces,
                      const std::vector<std::shared_ptr<Metagame::CollectableData>>& wanted);

}  // namespace Puzzle
