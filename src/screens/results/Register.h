#pragma once

namespace Screens {

// The screen after a won level.
void RegisterResults();

}  // namespace Screens
