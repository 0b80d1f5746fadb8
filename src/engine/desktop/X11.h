#pragma once

#include <SDL.h>

#include <functional>
#include <optional>

// What SDL leaves out on X11.
namespace Engine {

// A lock screen takes the keyboard for itself and leaves the focus where it was. True: the keyboard was
// taken, false: it is back, none: the event says something else.
std::optional<bool> GrabToldBy(const SDL_SysWMEvent& event);

// SDL_DisableScreenSaver holds until the program ends, whatever SDL_EnableScreenSaver says.
void LetScreenSaverGoOn(SDL_Window& window);

// Asks the desktop to show the window and to give it the focus. SDL_ShowWindow would wait until it can be
// seen, which a window that is rolled up or on another workspace may never be.
void AskForFront(SDL_Window& window);

// Meanwhile an error of X doesn't end the program, as that of a graphics driver that doesn't work.
void OutliveErrorsOfX(const std::function<void()>& action);

}  // namespace Engine
