/*
 * Finds the folder of the assets and builds paths below it. The environment is asked at each call;
 * the folder used otherwise is found once and kept.
 */
#include "engine/storage/Assets.h"

#include <cstdlib>
#include <filesystem>

#include "engine/storage/Files.h"

namespace Engine {
namespace {

std::string InstalledOrSource() {
  std::error_code error;
  // For /usr/bin/game this looks at /usr/share/tray_away/assets. When the link can't be read,
  // TRAY_ASSETS is taken.
  const auto program = std::filesystem::read_symlink("/proc/self/exe", error);
  const auto installed = program.parent_path().parent_path() / "share" / "tray_away" / "assets";
  return !error && std::filesystem::is_directory(installed, error) ? installed.string() : TRAY_ASSETS;
}

}  // namespace

std::string Assets::Folder() {
  if (const char* chosen = std::getenv("TRAY_ASSETS_DIR"); chosen && *chosen) {
    return chosen;
  }
  static const std::string folder = InstalledOrSource();
  return folder;
}

std::string Assets::Path(std::string_view name) {
  return Files::Join(Folder(), name);
}

}  // namespace Engine
