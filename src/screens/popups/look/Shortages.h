#pragma once

namespace Screens::Look {

// What opens for a player who is short of coins, or of a video to watch.
void RegisterShortages();

}  // namespace Screens::Look
