#pragma once

#include <map>

#include "framework/IRemoteConfig.h"

namespace Framework {

// The running game's remote configuration. Its values come from this machine: they are handed over as one
// fetch.
class RemoteConfig : public IRemoteConfig {
 public:
  static RemoteConfig& Instance();

  std::string GetString(const std::string& key) const override;
  void Fetched(std::map<std::string, std::string> values);

 private:
  std::map<std::string, std::string> _values;
};

}  // namespace Framework
