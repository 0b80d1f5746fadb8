#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace EventService {

// The key pair of an environment; both are secrets.
struct EnvironmentProperties {
  std::string ApiKey, HmacKey;
};

struct Event {
  std::string globalParametersJson;
  std::string type;
  std::string json;              // an object
  EnvironmentProperties keys;    // those in force when it was made
  std::int64_t timeCreated = 0;  // ticks, UTC
  bool isInFile = false;
};

// The events of one request. They share their global parameters and their API key.
using Package = std::vector<Event>;

}  // namespace EventService
