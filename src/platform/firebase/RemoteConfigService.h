#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "engine/values/DateTime.h"
#include "platform/firebase/RemoteConfigValue.h"

namespace Platform {

enum class FetchStatus { Success, Failure, Pending };
BOOST_DESCRIBE_ENUM(FetchStatus, Success, Failure, Pending)
enum class FetchFailureReason { Invalid, Throttled, Error };  // Invalid: there was no failure
BOOST_DESCRIBE_ENUM(FetchFailureReason, Invalid, Throttled, Error)

// How the latest fetch of this run went.
struct FetchInfo {
  FetchStatus lastFetchStatus = FetchStatus::Pending;
  FetchFailureReason lastFetchFailureReason = FetchFailureReason::Invalid;
  Engine::DateTime fetchTime, throttledEndTime;  // UTC
};

struct FetchSettings {
  Engine::TimeSpan fetchTimeout, minimumFetchInterval;
};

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

  virtual std::optional<FetchInfo> Info() const = 0;  // none before the first fetch
  virtual FetchSettings Settings() const = 0;
  virtual std::vector<std::string> Keys() const = 0;
  // What was activated last is in force from the start, also in later runs.
  virtual RemoteConfigValue GetValue(const std::string& key) const = 0;
  virtual bool HasFetchedValues() const = 0;  // in force
};

}  // namespace Platform
