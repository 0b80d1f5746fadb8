#pragma once

#include <array>

namespace LiveOps {

// Where the player stands among the three gifts. Tiers count from 1.
struct JigsawTiers {
  static constexpr int MAX_PIECES = 100, Count = 3;
  static constexpr std::array<int, Count + 1> Thresholds{0, 34, 67, MAX_PIECES};

  int collected = 0;  // placed or available
  int paid = 0;
  bool willHaveRewards = true;

  // Of the first unpaid tier that the collected pieces have not passed; all 0 when there is none.
  int GetCurrentMax() const { return Thresholds[Current()]; }
  int GetDifferenceToMax() const { return Current() ? GetCurrentMax() - collected : 0; }
  int GetCurrentMaxDifference() const { return Current() ? GetCurrentMax() - Thresholds[Current() - 1] : 0; }

  bool ShouldBreakForReward() const;
  static int GetNextRewardIndex(int claimedPieces);  // the highest tier that so many reach

 private:
  int Current() const;
};

}  // namespace LiveOps
