#pragma once

#include <memory>

#include "puzzle/themes/ExitLibrary.h"

namespace Puzzle::Look {

// The templates of exits, one to four cells long, on every side.
std::shared_ptr<const ExitLibrary> Exits();

}  // namespace Puzzle::Look
