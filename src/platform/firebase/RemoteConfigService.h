#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/values/TimeSpan.h"
#include "platform/firebase/RemoteConfigValue.h"

namespace Platform {

// The hosted remote configuration. From any thread; answers come on the main thread.
class RemoteConfigService {
 public:
  static RemoteConfigService& Current();

  virtual ~RemoteConfigService() = default;
  virtual Engine::Task<void> SetDefaults(std::map<std::string, std::string> defaults) = 0;
  // Asks the server, unless the last answer is younger than `cacheExpiration`.
  virtual Engine::Task<void> Fetch(Engine::TimeSpan cacheExpiration) = 0;
  // Puts what was fetched last into force; false when there was nothing new.
  virtual Engine::Task<bool> Activate() = 0;

  virtual std::vector<std::string> Keys() const = 0;
  virtual RemoteConfigValue GetValue(const std::string& key) const = 0;
};

}  // namespace Platform
