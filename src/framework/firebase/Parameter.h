#pragma once

#include <cstdint>
#include <string>
#include <variant>

namespace Quillon {

// One named value of an analytics event.
struct Parameter {
  std::string name;
  std::variant<std::string, std::int64_t, double> value;
  bool operator==(const Parameter&) const = default;
};

}  // namespace Quillon
