#pragma once

#include <string>

#include "engine/base/Describe.h"

namespace EventService {

// Where the event service lives. The shipped record is empty, and then nothing leaves the machine.
struct TervaskEndpoints {
  std::string Address;         // scheme and host; "{key}" stands for the API key
  std::string MetricsAddress;  // scheme and host of the intake for the client's own health
  double TimeoutSeconds = 30;

  static const TervaskEndpoints& Get();
};
BOOST_DESCRIBE_STRUCT(TervaskEndpoints, (), (Address, MetricsAddress, TimeoutSeconds))

}  // namespace EventService
