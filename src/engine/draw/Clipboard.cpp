/*
 * Copies and pastes through SDL while the run has a window and SDL's video part is up, and
 * otherwise through a string kept for the run, which leaves the system's clipboard untouched.
 */
#include "engine/draw/Clipboard.h"

#include <SDL.h>

#include <memory>

#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace Engine {

namespace {

RunLocal<std::string> own;

bool HasSystem() {
  return Run::Current().Options().window && SDL_WasInit(SDL_INIT_VIDEO);
}

}  // namespace

std::string Clipboard::Text() {
  if (!HasSystem()) {
    return *own;
  }
  std::unique_ptr<char, decltype(&SDL_free)> text(SDL_GetClipboardText(), &SDL_free);
  // SDL allocates the text, hence SDL_free; null becomes an empty string.
  return text ? text.get() : "";
}

void Clipboard::SetText(const std::string& text) {
  if (!HasSystem()) {
    *own = text;
  } else if (SDL_SetClipboardText(text.c_str()) != 0) {
    Log::Warning(std::string("The text was not copied: ") + SDL_GetError());
  }
}

}  // namespace Engine
