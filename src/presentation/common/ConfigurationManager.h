#pragma once

#include <memory>
#include <string>
#include <typeinfo>

#include "engine/base/Errors.h"
#include "engine/storage/Records.h"
#include "presentation/common/AConfigurationScriptable.h"

// Include this in source files only.

namespace Presentation {

class ConfigurationManagerException : public Engine::Error {
 public:
  using Error::Error;
};

// The designer records below assets/records/GameConfiguration/, by their exact type:
//   ConfigurationManager::GetConfiguration<BasePanelAnimationTimings>()->fadeInPopupDuration
class ConfigurationManager {
 public:
  static constexpr const char* ConfigurationPath = "GameConfiguration";

  // ConfigurationManagerException when there is none, or none that is enabled on this platform.
  template <std::derived_from<AConfigurationScriptable> T>
  static std::shared_ptr<T> GetConfiguration() {
    if (FirstUse(typeid(T))) {
      for (const std::shared_ptr<T>& record : Engine::Records::All<T>()) {
        const std::string path = Engine::Records::PathOf(record.get());
        if (path.starts_with(std::string(ConfigurationPath) + "/")) {
          Register(typeid(T), record, *record, path);
        }
      }
    }
    return std::static_pointer_cast<T>(Need(typeid(T)));
  }

  // A record made in code, by the same rules: the first of a type stays.
  template <std::derived_from<AConfigurationScriptable> T>
  static void Register(const std::shared_ptr<T>& record, const std::string& name = {}) {
    FirstUse(typeid(T));
    Register(typeid(T), record, *record, name);
  }

 private:
  static bool FirstUse(const std::type_info& type);
  static void Register(const std::type_info& type, std::shared_ptr<void> record,
                       const AConfigurationScriptable& settings, const std::string& name);
  static std::shared_ptr<void> Need(const std::type_info& type);
};

}  // namespace Presentation
