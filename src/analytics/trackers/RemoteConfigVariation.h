#pragma once

#include "analytics/core/IProvider.h"
#include "engine/base/Callback.h"
#include "engine/flow/Task.h"
#include "engine/objects/Component.h"

namespace Quillon {
class IRemoteConfig;
}

namespace Analytics {

// Publishes which variant of the remote settings this device got: always as a user property, and as an event
// when it has changed.
class RemoteConfigVariation final : public Engine::Component {
 public:
  static constexpr const char* RemoteConfigKey = "variation_id";
  static constexpr const char* EventValueDefault = "0";
  static constexpr const char* DataKey = "remote_config_variant";
  static constexpr const char* VariationUserProperty = "rcid";
  using SendEvent =
      Engine::Callback<const std::string&, const std::string&, ProviderTypes, Parameters>;  // group, name

  void Initialize(Quillon::IRemoteConfig& remoteConfig, SendEvent sendEventAction);
  const std::string& RcVariant() const { return _lastVariant; }
  static std::string BuildEventName(const std::string& value) { return "rcid_" + value; }

 private:
  Engine::Task<void> UpdateVariant();

  Quillon::IRemoteConfig* _remoteConfig = nullptr;
  std::string _lastVariant;
  SendEvent _sendEventAction;
};

}  // namespace Analytics
