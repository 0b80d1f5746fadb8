#pragma once

#include <boost/describe.hpp>
#include <optional>
#include <string>

#include "eventservice/client/Event.h"

namespace EventService {

BOOST_DESCRIBE_STRUCT(EnvironmentProperties, (), (ApiKey, HmacKey))

// A library's own key pairs, for a program that sets the client up by itself. The game takes its keys from
// the app's record.
struct EnvironmentsDefinition {
  EnvironmentProperties Production, Staging;

  std::optional<EnvironmentProperties> GetEnvironmentProperties(const std::string& environment) const {
    if (environment == "production") return Production;
    return environment == "staging" ? std::optional(Staging) : std::nullopt;
  }
};
BOOST_DESCRIBE_STRUCT(EnvironmentsDefinition, (), (Production, Staging))

// A record whose values are secrets: as shipped they are empty.
struct TervaskEnvironments {
  EnvironmentsDefinition General, Special;
};
BOOST_DESCRIBE_STRUCT(TervaskEnvironments, (), (General, Special))

}  // namespace EventService
