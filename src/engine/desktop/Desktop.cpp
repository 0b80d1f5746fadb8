/*
 * Handles the screen saver and the system's message box through SDL. KeepAwake needs the run's
 * window and does nothing without one; ShowMessage needs none.
 */
#include "engine/desktop/Desktop.h"

#include <SDL.h>

#include "engine/desktop/Window.h"
#include "engine/desktop/X11.h"

namespace Engine {

namespace {

// The system's box is as wide as its longest line, be that wider than the screen.
std::string InShortLines(const std::string& text) {
  constexpr std::size_t Longest = 70;
  std::string lines;
  std::size_t start = 0, gap = 0;  // of the last line
  for (const char letter : text) {
    lines += letter;
    if (letter == '\n') {
      start = gap = lines.size();
    } else if (letter == ' ' || letter == '/') {
      gap = lines.size();
    }
    // Counted in bytes. A line without a space or slash stays whole, however long.
    if (lines.size() - start > Longest && gap > start) {
      lines.insert(gap, "\n");
      // Steps over the inserted break. With both equal, the new line has no gap yet.
      start = ++gap;
    }
  }
  return lines;
}

}  // namespace

bool Desktop::HasDisplay() {
  return SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
}

void Desktop::KeepAwake(bool awake) {
  SDL_Window* window = Window::OfRun();
  // Awake means that the screen saver is off, so the two values are equal only when something has
  // to change.
  if (!window || awake != SDL_IsScreenSaverEnabled()) {
    return;
  }
  if (awake) {
    SDL_DisableScreenSaver();
  } else {
    SDL_EnableScreenSaver();
    LetScreenSaverGoOn(*window);
  }
}

bool Desktop::ShowMessage(const std::string& title, const std::string& text) {
  return SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), InShortLines(text).c_str(),
                                  nullptr) == 0;
}

}  // namespace Engine
