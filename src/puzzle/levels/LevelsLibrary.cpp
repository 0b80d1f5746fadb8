/*
 * Reads a folder of level files into a list whose order is the order of play. FilesIn fixes that
 * order, Load reads file by file and logs what it has to leave out, and BuiltIn keeps the result
 * for the game's own folder.
 */
#include "puzzle/levels/LevelsLibrary.h"

#include <algorithm>
#include <filesystem>
#include <utility>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/Assets.h"
#include "puzzle/levels/LevelText.h"

namespace Puzzle {
namespace {

struct Shipped {
  Shipped() : library(LevelsLibrary::Load(Engine::Assets::Path("levels"))) {}
  LevelsLibrary library;
};

}  // namespace

const LevelsLibrary& LevelsLibrary::BuiltIn() {
  static Engine::RunLocal<Shipped> shipped;
  return shipped->library;
}

std::vector<std::filesystem::path> LevelsLibrary::FilesIn(const std::filesystem::path& folder) {
  std::vector<std::filesystem::path> files;
  std::error_code error;
  // With an error code a missing folder gives an empty list instead of an exception.
  for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
    if (entry.path().extension() == ".json") files.push_back(entry.path());
  }
  // Directory order is unspecified. Paths sort as text, so "10" comes before "2" and numbers need
  // leading zeros.
  std::sort(files.begin(), files.end());
  return files;
}

LevelsLibrary LevelsLibrary::Load(const std::string& folder) {
  const auto files = FilesIn(folder);
  if (files.empty()) {
    Engine::Log::Error("There are no levels in " + folder);
  }

  LevelsLibrary library;
  for (const auto& file : files) {
    try {
      LevelInProgression level = LevelText::ReadFile(file.string());
      if (!level.levelId) throw Engine::FormatError("\"levelId\" is missing");
      level.name = file.stem().string();
      library.levels.push_back(std::move(level));
    } catch (const Engine::Error& fault) {
      // The levels after it move down by one index.
      Engine::Log::Error("The level " + file.stem().string() + " can't be read: " + fault.what());
    }
  }
  return library;
}

const LevelInProgression& LevelsLibrary::GetLevel(int index) const {
  if (index < 0 || index >= GetLevelsCount()) {
    throw Engine::OutOfRangeError("index");
  }
  return levels[static_cast<std::size_t>(index)];
}

}  // namespace Puzzle
