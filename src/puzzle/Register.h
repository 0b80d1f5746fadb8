#pragma once

namespace Puzzle {

// The board and the records of its colours.
void Register();

}  // namespace Puzzle
