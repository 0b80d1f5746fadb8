#pragma once

#include <string>

namespace Metagame {

// Every number of coins that the player sees, grouped as the game's language does: "12,465".
std::string CoinsText(long long coins);

}  // namespace Metagame
