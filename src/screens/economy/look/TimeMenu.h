#pragma once

namespace Screens::Look {

// The template "AppTimeDebugMenu" and its page of the gallery.
void RegisterTimeMenu();

}  // namespace Screens::Look
