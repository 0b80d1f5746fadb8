#pragma once

#include <functional>

#include "engine/objects/Ref.h"
#include "framework/storage/IInventory.h"
#include "store/vip/VipConfig.h"

namespace Engine {
class JsonValue;
}

namespace Store {

// A designer record: when the player is offered VIP without asking for it.
class AVipPromoShowRules {
 public:
  static constexpr const char* VipShowRulesSaveKey = "Vip_Show_Rules_Save_Key";

  virtual ~AVipPromoShowRules() = default;

  void Initialize(std::function<bool()> isVipOn, Quillon::IInventory& inventory, const VipConfig& vipConfig);
  bool CanShowWeeklyVipPromotion();

  virtual void UpdateFromConfig(const VipConfig& vipConfig) { _vipConfig = vipConfig; }
  virtual void Save() = 0;  // the promotion was shown

 protected:
  virtual void Load() = 0;
  virtual bool CanShowWeeklyVipPromotionCustomRules() { return true; }

  // The rules share one key, and each keeps the members of the others.
  static void SaveMembers(const Engine::JsonValue& members);

  VipConfig _vipConfig;

 private:
  std::function<bool()> _isVipOn;
  Engine::Ref<Quillon::IInventory> _inventory;
};

}  // namespace Store
