#pragma once

namespace DebugMenu {

// The debug menu with its own pages, the testers' tools and the diagnostics.
void Register();

}  // namespace DebugMenu
