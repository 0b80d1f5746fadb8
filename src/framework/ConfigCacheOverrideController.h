#pragma once

#include <optional>

namespace Quillon {

// How many hours fetched values stay good, as the service itself last said. Kept in a small file.
class ConfigCacheOverrideController {
 public:
  void SaveValue(int value);
  std::optional<int> TryLoadValue() const;
  void DeleteValue();
};

}  // namespace Quillon
