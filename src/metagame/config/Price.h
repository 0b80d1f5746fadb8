#pragma once

#include <cstdint>

namespace Metagame {

// In coins. Records refuse one below zero, which would pay whoever buys.
using Price = std::uint16_t;

}  // namespace Metagame
