#pragma once

namespace Screens {

// The panels that stop a level: pause and restart.
void RegisterPause();

}  // namespace Screens
