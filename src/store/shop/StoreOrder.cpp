/*
 * Picks one of twelve pack lists by spender category, monetization category and size of the store.
 * It returns a reference into the record, which must outlive its use.
 */
#include "store/shop/StoreOrder.h"

namespace Store {

const StoreOrderRules::Packs& StoreOrder::GetStoreOrder(UserCategory category, bool isCompact) const {
  const StoreOrderRules& rules = rulesForStoreOrder;
  // NewWithRemoveAds does not count as New and gets the "c_" lists, as Old does.
  const bool isNew = monetizationCategory == MonetizationCategory::New;
  if (category == UserCategory::HighSpender) {
    if (isNew) return isCompact ? rules.b_high_Compact : rules.b_high_Full;
    return isCompact ? rules.c_high_Compact : rules.c_high_Full;
  }
  if (category == UserCategory::LowSpender) {
    if (isNew) return isCompact ? rules.b_low_Compact : rules.b_low_Full;
    return isCompact ? rules.c_low_Compact : rules.c_low_Full;
  }
  if (isNew) return isCompact ? rules.b_nothing_Compact : rules.b_nothing_Full;
  return isCompact ? rules.c_nothing_Compact : rules.c_nothing_Full;
}

}  // namespace Store
