#include "platform/links/Links.h"

#include <SDL.h>

#include <algorithm>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "platform/KeepLatest.h"

namespace Platform {

namespace {

Engine::RunLocal<std::vector<std::string>> opened;

// The system's opener would take anything without a scheme as a path or as an option, and start a program
// that a file names.
bool CanBeOpened(const std::string& url) {
  const auto colon = url.find(':');
  return SDL_strncasecmp(url.c_str(), "file:", 5) != 0 && colon != std::string::npos && colon > 0 &&
         SDL_isalpha(url[0]) &&
         std::all_of(url.begin(), url.begin() + static_cast<std::ptrdiff_t>(colon),
                     [](char c) { return SDL_isalnum(c) || c == '+' || c == '-' || c == '.'; });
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
