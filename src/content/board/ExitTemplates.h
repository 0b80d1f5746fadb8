#pragma once

#include <memory>

#include "puzzle/look/ExitLibrary.h"

namespace Content::Board {

// The templates of exits, one to four cells long, on every side.
std::shared_ptr<const Puzzle::ExitLibrary> Exits();

}  // namespace Content::Board
