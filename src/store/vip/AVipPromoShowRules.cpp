/*
 * Puts the shared refusals (already a VIP, a no-ads item owned, VIP or its weekly promotion
 * switched off) before a derived rule's own test, which is asked last.
 */
#include "store/vip/AVipPromoShowRules.h"

#include <map>

#include "framework/storage/InventoryExtensions.h"
#include "metagame/progress/SavedRecords.h"

namespace Store {

void AVipPromoShowRules::Initialize(std::function<bool()> isVipOn, Quillon::IInventory& inventory,
                                    const VipConfig& vipConfig) {
  _isVipOn = std::move(isVipOn);
  _inventory = &inventory;
  UpdateFromConfig(vipConfig);
  Load();
}

bool AVipPromoShowRules::CanShowWeeklyVipPromotion() {
  if (_isVipOn() || Quillon::InventoryAdsExtension::HasNoAdsItem(*_inventory)) return false;
  return _vipConfig.AllowVip && _vipConfig.VipWeeklyPromoEnabled && CanShowWeeklyVipPromotionCustomRules();
}

void AVipPromoShowRules::SaveMembers(const Engine::JsonValue& members) {
  using Members = std::map<std::string, Engine::JsonValue>;
  // Without a record it starts from an empty map. Names in members replace their old values, and
  // all other names are written back as they were read.
  auto saved = Metagame::SavedRecords::Read<Members>(VipShowRulesSaveKey).value_or(Members());
  for (const auto& [name, value] : members.AsObject())
    saved[name] = value;
  Metagame::SavedRecords::Write(VipShowRulesSaveKey, saved);
}

}  // namespace Store
