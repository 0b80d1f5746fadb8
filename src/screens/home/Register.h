#pragma once

namespace Screens {

// The home screen.
void RegisterHome();

}  // namespace Screens
