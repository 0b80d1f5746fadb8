#pragma once

#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"

// Include this in source files only.

namespace Metagame {

// The JSON record of a remote key; none, with a warning, when it is missing or unreadable.
template <class T>
std::optional<T> ReadRemoteRecord(const std::string& key) {
  return Quillon::DeserializedRemoteConfigExtensions::Deserialize<T>(Quillon::RemoteConfig::Instance(), key,
                                                                     "NOTAG");
}

}  // namespace Metagame
