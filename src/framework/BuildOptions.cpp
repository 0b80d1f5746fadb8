/*
 * Hands out the shared list by reference, so callers' changes stay in it.
 */
#include "framework/BuildOptions.h"

#include "engine/base/Run.h"

namespace Quillon {

std::vector<BuildOption>& BuildOptions::GetBuildOptions() {
  static Engine::RunLocal<std::vector<BuildOption>> options;
  return *options;
}

}  // namespace Quillon
