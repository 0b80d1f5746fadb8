#include "engine/desktop/Desktop.h"

#include <SDL.h>

#include "engine/base/Run.h"

namespace Engine {

bool Desktop::HasDisplay() {
  return SDL_getenv("DISPLAY") || SDL_getenv("WAYLAND_DISPLAY");
}

void Desktop::KeepAwake(bool awake) {
  if (Run::Current().Options().window) {
    awake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
  }
}

bool Desktop::ShowMessage(const std::string& title, const std::string& text) {
  return SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_INFORMATION, title.c_str(), text.c_str(), nullptr) == 0;
}

}  // namespace Engine
