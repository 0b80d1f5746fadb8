#pragma once

#include <memory>
#include <vector>

#include "puzzle/levels/ElementRecords.h"

namespace Puzzle {

// Lays one attempt's tokens on the pieces, each where its look leaves room. A piece carries one at most.
// Boards may have fewer places than the events ask for: what comes first in the list is placed first.
void DealCollectables(std::vector<PieceConfiguration>& pieces,
                      const std::vector<std::shared_ptr<Metagame::CollectableData>>& wanted);

}  // namespace Puzzle
