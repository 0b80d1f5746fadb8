#include "engine/desktop/Desktop.h"

#include <SDL.h>

#include "engine/desktop/Window.h"
#include "engine/desktop/X11.h"

namespace Engine {

bool Desktop::HasDisplay() {
  return SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
}

void Desktop::KeepAwake(bool awake) {
  SDL_Window* window = Window::OfRun();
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
  return SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr) == 0;
}

}  // namespace Engine
