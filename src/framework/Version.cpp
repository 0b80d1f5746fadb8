/*
 * Loads the version text and keeps it; a failed load isn't kept, so the next Get tries and logs
 * again.
 */
#include "framework/Version.h"

#include <optional>

#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "framework/TextAssets.h"

namespace Quillon {

namespace {

constexpr const char* ResourcesPathVersion = "quillon-version";
Engine::RunLocal<std::optional<std::string>> asset;

}  // namespace

std::string Version::Get() {
  if (!*asset) *asset = TextAssets::Load(ResourcesPathVersion);
  if (*asset) return **asset;
  Debug::Log("Can't Read Quillon Version File");
  return {};
}

bool Version::IsValid() {
  // Looks only at what Get has loaded, so it is false before the first successful Get.
  return asset->has_value();
}

}  // namespace Quillon
