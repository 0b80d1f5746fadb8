/*
 * Keeps at most one record for each configuration type. The templates in the header ask FirstUse
 * whether to look for records, pass candidates to Register and fetch the result through Need,
 * which throws when the entry is empty.
 */
#include "presentation/common/ConfigurationManager.h"

#include <filesystem>
#include <map>
#include <typeindex>

#include "core/utilities/TypeNames.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"

namespace Presentation {

using QuillonCore::Utilities::FullTypeName;
using QuillonCore::Utilities::ShortTypeName;

namespace {

// A type that has been asked for stands here, with an empty record while there is none.
std::map<std::type_index, std::shared_ptr<void>>& TypeMap() {
  static Engine::RunLocal<std::map<std::type_index, std::shared_ptr<void>>> map;
  return *map;
}

bool IsForThisPlatform(ConfigurationPlatform platform) {
  // The values work as bits: All gives 3 & 1 = 1 and passes, iOS gives 2 & 1 = 0 and doesn't.
  return static_cast<int>(platform) & static_cast<int>(ConfigurationPlatform::Android);
}

}  // namespace

bool ConfigurationManager::FirstUse(const std::type_info& type) {
  // Leaves an empty entry behind, so a type without a usable record isn't searched for again.
  return TypeMap().try_emplace(type).second;
}

void ConfigurationManager::Register(const std::type_info& type, std::shared_ptr<void> record,
                                    const AConfigurationScriptable& settings, const std::string& name) {
  // Refused records return before the lookup, so they can't take the place of a usable one.
  if (!settings.IsEnabled() || !IsForThisPlatform(settings.Platform())) return;
  std::shared_ptr<void>& registered = TypeMap()[type];
  if (registered) {
    Engine::Log::Error("A " + ShortTypeName(type) + " configuration is already registered, skipping " +
                       std::filesystem::path(name).stem().string());
    return;
  }
  registered = std::move(record);
}

std::shared_ptr<void> ConfigurationManager::Need(const std::type_info& type) {
  const std::shared_ptr<void>& record = TypeMap()[type];
  if (!record) {
    throw ConfigurationManagerException("No configuration registered for type: " + FullTypeName(type));
  }
  return record;
}

}  // namespace Presentation
