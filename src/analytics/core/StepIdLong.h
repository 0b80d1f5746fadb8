#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Analytics {

class Manager;

// An event for the milestones of a counter: "qz_played_{0}_hours" at 1, 2, 5.
struct StepIdLong {
  std::string category, idTemplate;
  std::vector<std::int64_t> possibleValues;

  std::string Get(std::int64_t value) const;  // empty when it is no milestone
  bool TrySend(Manager& manager, std::int64_t value) const;
};

}  // namespace Analytics
