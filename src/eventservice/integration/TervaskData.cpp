/*
 * Reads the service's switches from the remote config entry "TervaskData"; callers must be ready
 * for an empty optional.
 */
#include "eventservice/integration/TervaskData.h"

#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"

namespace EventService {

std::optional<TervaskData> TervaskData::FromRemoteConfig() {
  return Quillon::DeserializedRemoteConfigExtensions::Deserialize<TervaskData>(
      Quillon::RemoteConfig::Instance(), "TervaskData", "NOTAG");
}

}  // namespace EventService
