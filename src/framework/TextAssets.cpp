/*
 * Reads a shipped text whole; a missing file gives nullopt, whereas an empty file gives an empty
 * string.
 */
#include "framework/TextAssets.h"

#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"

namespace Quillon {

std::optional<std::string> TextAssets::Load(const std::string& name) {
  const std::string path = Engine::Assets::Path(name + ".txt");
  if (!Engine::Files::Exists(path)) return std::nullopt;
  return Engine::Files::ReadAll(path);
}

}  // namespace Quillon
