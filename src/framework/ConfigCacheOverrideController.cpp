/*
 * Keeps one whole number as text in the persistent folder: SaveValue(12) writes "12", and
 * TryLoadValue gives 12 back until DeleteValue removes the file.
 */
#include "framework/ConfigCacheOverrideController.h"

#include <string>

#include "engine/base/Errors.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"

namespace Quillon {

using Engine::Files;

namespace {

std::string FilePath() {
  return Files::Join(Files::PersistentFolder(), "cacheoverride.txt");
}

}  // namespace

void ConfigCacheOverrideController::SaveValue(int value) {
  Files::WriteAtomically(FilePath(), std::to_string(value));
}

std::optional<int> ConfigCacheOverrideController::TryLoadValue() const {
  try {
    // No file, an unreadable file and a text that is no number all end as nullopt.
    if (Files::Exists(FilePath())) return Engine::Text::TryParse<int>(Files::ReadAll(FilePath()));
  } catch (const Engine::IoError&) {
    // It counts as absent.
  }
  return std::nullopt;
}

void ConfigCacheOverrideController::DeleteValue() {
  Files::Delete(FilePath());
}

}  // namespace Quillon
