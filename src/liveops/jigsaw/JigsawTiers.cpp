/*
 * Works out gift tiers by comparing piece counts with the thresholds 34, 67 and 100.
 */
#include "liveops/jigsaw/JigsawTiers.h"

#include <algorithm>

namespace LiveOps {

// With 40 collected and nothing paid, tier 1 is passed and tier 2 is returned; at exactly 34 it is
// still tier 1.
int JigsawTiers::Current() const {
  for (int tier = 1; tier <= Count; ++tier) {
    if (tier > paid && collected <= Thresholds[tier]) return tier;
  }
  return 0;
}

bool JigsawTiers::ShouldBreakForReward() const {
  // With 40 collected and none paid, 1 > 0 holds until paid becomes 1. Without rewards, only
  // exactly 100 pieces count.
  return willHaveRewards ? GetNextRewardIndex(collected) > paid : collected == MAX_PIECES;
}

int JigsawTiers::GetNextRewardIndex(int claimedPieces) {
  // The leading 0 is skipped, as every count would reach it; 67 pieces then give 2.
  return static_cast<int>(std::count_if(Thresholds.begin() + 1, Thresholds.end(),
                                        [=](int threshold) { return threshold <= claimedPieces; }));
}

}  // namespace LiveOps
