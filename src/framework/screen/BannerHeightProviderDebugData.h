#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/values/DateTime.h"

namespace Quillon {

// Every height that the footer has had, with its local time.
class BannerHeightProviderDebugData {
 public:
  std::vector<std::pair<int, Engine::DateTime>> HeightHistory;

  void Add(int height) { HeightHistory.emplace_back(height, Engine::DateTime::Now()); }
  std::string DebugString() const;
};

}  // namespace Quillon
