#pragma once

#include <SDL.h>

#include <optional>

namespace Engine {

// A lock screen on X11 takes the keyboard for itself and leaves the focus where it was; SDL keeps silent
// about that. True: the keyboard was taken, false: it is back, none: the event says something else.
std::optional<bool> GrabToldBy(const SDL_SysWMEvent& event);

}  // namespace Engine
