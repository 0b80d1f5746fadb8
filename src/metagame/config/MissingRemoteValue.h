#pragma once

#include <string>

namespace Metagame {

// What is reported of a remote key that has neither a fetched value nor a default.
inline std::string MissingRemoteValue(const std::string& key) {
  return "RC value requested for key: " + key + " and no value found in the defaults.";
}

}  // namespace Metagame
