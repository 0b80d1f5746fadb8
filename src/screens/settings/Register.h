#pragma once

namespace Screens {

// The settings: their window, their rows and the kinds of entry.
void RegisterSettings();

}  // namespace Screens
