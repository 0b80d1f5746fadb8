#pragma once

namespace Screens {

// The panel before a level.
void RegisterBooster();

}  // namespace Screens
