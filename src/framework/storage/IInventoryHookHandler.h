#pragma once

#include <string>

namespace Quillon {

class IInventory;

struct HookConfig {
  std::string ItemId;  // the hooked item
  std::string Hook;    // the kind
  std::string Data;    // the kind's own settings, compact JSON
};

// What happens instead when a hooked item is added.
class IInventoryHookHandler {
 public:
  virtual ~IInventoryHookHandler() = default;
  virtual void SetHookConfig(const HookConfig& config) = 0;
  virtual void Apply(IInventory& inventory) = 0;
};

}  // namespace Quillon
