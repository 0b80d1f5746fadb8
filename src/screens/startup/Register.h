#pragma once

namespace Screens {

// The way from the launch to the home screen: its two scenes and the splash.
void RegisterStartUp();

}  // namespace Screens
