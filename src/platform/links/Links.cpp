/*
 * Sorts an address by its prefix: a store page becomes a notice, a page of the game becomes the
 * address of a local file, and anything else must have an accepted scheme. What passes is kept in
 * `opened` and, when the run has a window, handed to SDL.
 */
#include "platform/links/Links.h"

#include <SDL.h>

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cctype>
#include <filesystem>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/data/Encoding.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "platform/KeepLatest.h"
#include "platform/popups/LocalAlerts.h"

namespace Platform {

namespace {

constexpr std::string_view OwnPage = "page:", StorePage = "market://details?id=";

Engine::RunLocal<std::vector<std::string>> opened;
Engine::RunLocal<std::string> languageOfPages;

// The system's opener would take a path or an option as well, start a program that a file names, or log on to
// a stranger's server.
bool CanBeOpened(const std::string& url) {
  return std::ranges::any_of(std::array{"https:", "http:", "mailto:"}, [&](const char* scheme) {
    return Engine::Text::StartsWithIgnoreCase(url, scheme);
  });
}

std::string AddressOfFile(const std::string& path) {
  return "file://" + Engine::ToPercentCodes(std::filesystem::absolute(path).string(), "/");
}

std::string AddressOfPage(std::string_view name) {
  // Lower-case letters alone, so a name can't hold dots or slashes and lead out of the pages
  // folder. The letter is unsigned because islower is undefined for negative values.
  if (!std::ranges::all_of(name, [](unsigned char letter) { return std::islower(letter); })) return {};
  // With "de" set, "page:terms" tries pages/de/terms.html, then pages/en/terms.html. Before
  // SetLanguage the first language is empty and skipped.
  for (const std::string& language : {*languageOfPages, std::string("en")}) {
    const std::string path = Engine::Assets::Path(fmt::format("pages/{}/{}.html", language, name));
    if (!language.empty() && Engine::Files::Exists(path)) return AddressOfFile(path);
  }
  return {};
}

}  // namespace

void Links::SetLanguage(std::string code) {
  *languageOfPages = std::move(code);
}

void Links::Open(const std::string& url) {
  if (url.starts_with(StorePage)) {
    KeepLatest(*opened, url);
    LocalAlerts::ShowStore(url.substr(StorePage.size()));
    return;
  }
  const std::string address =
      url.starts_with(OwnPage) ? AddressOfPage(std::string_view(url).substr(OwnPage.size())) : url;
  // The scheme is checked just for addresses passed through unchanged; a page found above has
  // become a "file:" address, which CanBeOpened would refuse.
  if (address.empty() || (address == url && !CanBeOpened(url)))
    throw Engine::ArgumentError("'" + url + "' is no address that can be opened.");
  KeepLatest(*opened, address);
  if (Engine::Run::Current().Options().window && SDL_OpenURL(address.c_str()) != 0) {
    Engine::Log::Warning("The system can't open an address: " + std::string(SDL_GetError()), "Links");
  }
}

const std::vector<std::string>& Links::Opened() {
  return *opened;
}

}  // namespace Platform
