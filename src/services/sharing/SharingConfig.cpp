/*
 * Picks app preferences from the remote record: by the device's country for direct sharing, by
 * language for the sheet.
 */
#include "services/sharing/SharingConfig.h"

#include "engine/values/Text.h"
#include "framework/native/Native.h"

namespace Quillon::Modules::Sharing {

const std::vector<std::string>& SharingConfig::AppPriorityList() const {
  return Native::CountryCode() == "US" ? SharingAppPriorityUS : SharingAppPriority;
}

std::vector<std::string> SharingConfig::GetPriorityList(const std::string& languageName) const {
  for (const auto& [pattern, apps] : CountryConfigs) {
    if (pattern && Engine::Text::Contains(languageName, *pattern)) return apps;
  }
  // A second pass, so that a default placed first can't hide a later match: with "Default" before
  // "Portuguese", Portuguese still gets its own list.
  for (const auto& [pattern, apps] : CountryConfigs) {
    if (!pattern || *pattern == DefaultCountryConfigLangPattern) return apps;
  }
  return {};
}

}  // namespace Quillon::Modules::Sharing
