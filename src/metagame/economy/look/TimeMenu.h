#pragma once

namespace Metagame::Look {

// The template "AppTimeDebugMenu" and its page of the gallery.
void RegisterTimeMenu();

}  // namespace Metagame::Look
