/*
 * Holds the designer's record that says which packs the store shows and in what order. StorePopup
 * asks GetStoreOrder for a list and gives each pack the place of the first entry that contains its
 * name; a pack found in no entry is hidden. The defaults below apply until a record or a setter
 * replaces them.
 */
#pragma once

#include <string>
#include <vector>

#include "store/shop/UserCategory.h"

namespace Store {

enum class MonetizationCategory { Old = 0, New = 1, NewWithRemoveAds = 2 };
BOOST_DESCRIBE_ENUM(MonetizationCategory, Old, New, NewWithRemoveAds)

// The packs on show, in their order. "b_": for the category New, "c_": for the others.
struct StoreOrderRules {
  using Packs = std::vector<std::string>;

  // Without "bundle.mini" or "bundle.extra", the packs of those names stay hidden in the compact
  // store.
  Packs b_nothing_Compact{"bundle.beginner", "bundle.find", "coins.medium", "coins.large"};
  // Order matters for matching, too: a pack named "large" is also contained in "coins.extralarge",
  // and it gets its own place only because "coins.large" comes first. The same holds for "extra"
  // and "bundle.extra".
  Packs b_nothing_Full{"bundle.beginner",  "bundle.mini",      "bundle.find", "bundle.extra", "bundle.pro",
                       "bundle.ultra",     "bundle.legendary", "coins.small", "coins.medium", "coins.large",
                       "coins.extralarge", "coins.huge",       "coins.mega"};
  // These are copies, made in the order of declaration, so the source lists must stay above them.
  Packs b_low_Compact = b_nothing_Compact, b_low_Full = b_nothing_Full;
  Packs b_high_Compact{"bundle.legendary", "bundle.ultra", "coins.medium", "coins.large"};
  // The bundles in reverse, the coins as before. The beginner entry has no effect for high
  // spenders, to whom BeginnerBundle does not sell.
  Packs b_high_Full{"bundle.legendary", "bundle.ultra",    "bundle.pro",  "bundle.extra", "bundle.find",
                    "bundle.mini",      "bundle.beginner", "coins.small", "coins.medium", "coins.large",
                    "coins.extralarge", "coins.huge",      "coins.mega"};

  // Differs from the "b_" list in one entry: mini in place of find.
  Packs c_nothing_Compact{"bundle.beginner", "bundle.mini", "coins.medium", "coins.large"};
  Packs c_nothing_Full = b_nothing_Full;
  Packs c_low_Compact = c_nothing_Compact, c_low_Full = b_nothing_Full;
  Packs c_high_Compact = b_high_Compact, c_high_Full = b_high_Full;
};
// A list added to the struct must be named here as well, or the description will not include it.
BOOST_DESCRIBE_STRUCT(StoreOrderRules, (),
                      (b_nothing_Compact, b_nothing_Full, b_low_Compact, b_low_Full, b_high_Compact,
                       b_high_Full, c_nothing_Compact, c_nothing_Full, c_low_Compact, c_low_Full,
                       c_high_Compact, c_high_Full))

// A designer record: which packs the store shows to whom.
struct StoreOrder {
  StoreOrderRules rulesForStoreOrder;
  // By default the "c_" lists apply.
  MonetizationCategory monetizationCategory = MonetizationCategory::NewWithRemoveAds;

  const StoreOrderRules::Packs& GetStoreOrder(UserCategory category, bool isCompact) const;
  void SetStoreOrderRules(StoreOrderRules newRules) { rulesForStoreOrder = std::move(newRules); }
  void SetMonetizationCategory(MonetizationCategory category) { monetizationCategory = category; }
};
BOOST_DESCRIBE_STRUCT(StoreOrder, (), (rulesForStoreOrder, monetizationCategory))

}  // namespace Store
