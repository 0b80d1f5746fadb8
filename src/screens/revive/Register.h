#pragma once

namespace Screens {

// The offer to play on.
void RegisterRevive();

}  // namespace Screens
