#pragma once

namespace Screens {

// The home screen, and the pieces that it shares with the results.
void RegisterHome();

}  // namespace Screens
