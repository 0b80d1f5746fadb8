#pragma once

namespace Metagame {

// Settings that LWKConfigsUpdater refreshes at the start and after every fetch.
class IRemoteConfigurable {
 public:
  virtual ~IRemoteConfigurable() = default;
  virtual void UpdateFromRemoteConfig() = 0;
};

}  // namespace Metagame
