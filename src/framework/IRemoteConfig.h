#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Framework {

class IRemoteConfig {
 public:
  virtual ~IRemoteConfig() = default;

  Engine::CallbackList<> OnConfigFetched;  // on the main thread, after each completed fetch

  // As last fetched; empty for an unknown key.
  virtual std::string GetString(const std::string& key) const = 0;
};

}  // namespace Framework
