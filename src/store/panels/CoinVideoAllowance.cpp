/*
 * Counts rewarded videos within a period and saves the start and the count together after each
 * change. Load has to come first, since a save before it would replace the stored record with the
 * initial values.
 */
#include "store/panels/CoinVideoAllowance.h"

#include "engine/values/Period.h"
#include "metagame/progress/SavedRecords.h"

namespace Store {

using Engine::DateTime;

struct RewardedSaveInfo {
  DateTime LastDateRewardedWasSeen;  // the period's start
  int NumberOfRewardedForNeedMoreCoinsShown = 0;
};
BOOST_DESCRIBE_STRUCT(RewardedSaveInfo, (), (LastDateRewardedWasSeen, NumberOfRewardedForNeedMoreCoinsShown))

void CoinVideoAllowance::Load() {
  const auto saved = Metagame::SavedRecords::Read<RewardedSaveInfo>(SaveKey).value_or(RewardedSaveInfo());
  _periodStart = saved.LastDateRewardedWasSeen;
  _watched = saved.NumberOfRewardedForNeedMoreCoinsShown;
}

void CoinVideoAllowance::BeginPeriodIfNone(DateTime now) {
  // A running period keeps its start and count: if it began at 10:00, a call at 11:30 changes
  // nothing, and one at 12:30 starts afresh from zero.
  if (IsInPeriod(now)) return;
  _periodStart = now;
  _watched = 0;
  Save();
}

void CoinVideoAllowance::CountVideo() {
  ++_watched;
  Save();
}

bool CoinVideoAllowance::IsInPeriod(DateTime now) const {
  return !Engine::Period::Minutes(_periodStart.ToUniversalTime(), PeriodDurationInMinutes).IsOver(now);
}

void CoinVideoAllowance::Save() const {
  Metagame::SavedRecords::Write(SaveKey, RewardedSaveInfo{_periodStart, _watched});
}

}  // namespace Store
