#pragma once

namespace Platform {

// The whole seconds that the machine has been suspended since the last call; 0 at the first of a run. The
// steady clock leaves them out, and unlike the wall clock they are not the player's to set.
int TakeSecondsAsleep();

}  // namespace Platform
