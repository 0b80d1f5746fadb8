#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace Platform {

// One named value of an analytics event: {"origin", "home"}, {"count", 3}, {"price", 4.99}.
struct EventParameter {
  std::string name;
  std::variant<std::string, std::int64_t, double> value;

  bool operator==(const EventParameter&) const = default;
};

using EventParameters = std::vector<EventParameter>;

}  // namespace Platform
