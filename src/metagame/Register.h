#pragma once

namespace Metagame {

// The records of the player's rules.
void Register();

}  // namespace Metagame
