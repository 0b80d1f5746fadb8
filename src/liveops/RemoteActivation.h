#pragma once

#include <optional>

#include "engine/storage/Json.h"
#include "framework/Debug.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"
#include "liveops/BaseChallengeProperties.h"
#include "metagame/config/MissingRemoteValue.h"

// Include this in source files only.

namespace LiveOps {

// Whether an event is on, and from which level: from the remote record of that key. One that is missing,
// empty or unreadable changes nothing.
template <class RcData>
void TakeActivationFromRemote(BaseChallengeProperties& properties, const std::string& key) {
  const Quillon::RemoteConfig& remote = Quillon::RemoteConfig::Instance();
  if (!remote.HasValue(key)) return Quillon::Debug::LogError(Metagame::MissingRemoteValue(key));
  try {
    const std::string text = remote.GetString(key);
    Engine::Json::Faults unknown(true);
    const auto data = Engine::Json::Read<std::optional<RcData>>(text.empty() ? "null" : text);
    Quillon::DeserializedRemoteConfigExtensions::ReportUnknown(key, "NOTAG", unknown);
    if (!data) return;
    properties.isEnabled = data->Enabled;
    properties.minimumLevel = data->ActivationLevel;
  } catch (const std::exception& error) {
    Quillon::Debug::LogError("Error while parsing " + Engine::Json::TypeName(typeid(RcData)) + ": " +
                             error.what());
  }
}

}  // namespace LiveOps
