/*
 * Reads a text asset, trims it and keeps it for the run, so later calls only return the stored
 * string.
 */
#include "screens/startup/LwkVersion.h"

#include "engine/base/Run.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/TextAssets.h"

namespace Screens {

namespace {
Engine::RunLocal<std::string> toolkitVersion;
}

void LwkVersion::Initialize() {
  *toolkitVersion = Engine::Text::Trim(Quillon::TextAssets::Load("lwk-version").value_or(""));
  // A missing asset and a blank one look the same here.
  if (toolkitVersion->empty()) Quillon::Debug::Log("Can't Read LWK Version File");
}

const std::string& LwkVersion::SemanticVersion() {
  return *toolkitVersion;
}

}  // namespace Screens
