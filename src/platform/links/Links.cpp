#include "platform/links/Links.h"

#include <SDL.h>

#include <algorithm>
#include <array>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

Engine::RunLocal<std::vector<std::string>> opened;

// The system's opener would take a path or an option as well, start a program that a file names, or log on to
// a stranger's server.
bool CanBeOpened(const std::string& url) {
  return std::ranges::any_of(std::array{"https:", "http:", "mailto:"}, [&](const char* scheme) {
    return Engine::Text::StartsWithIgnoreCase(url, scheme);
  });
}

}  // namespace

void Links::Open(const std::string& url) {
  if (!CanBeOpened(url)) throw Engine::ArgumentError("'" + url + "' is no address that can be opened.");
  KeepLatest(*opened, url);
  if (Engine::Run::Current().Options().window && SDL_OpenURL(url.c_str()) != 0) {
    Engine::Log::Warning("The system can't open an address: " + std::string(SDL_GetError()), "Links");
  }
}

const std::vector<std::string>& Links::Opened() {
  return *opened;
}

}  // namespace Platform
