/*
 * Keeps the saved progress of the pass and makes it fit the current ladder. Load drops tier
 * records outside the ladder and adds missing ones, so the controller can rely on one record for
 * each tier. During the month IncreaseTier and CollectTier move the state forward; Reset clears it
 * for the next period but leaves the tutorial flag. tierCount must be set before Load.
 */
#include "liveops/pass/MonthlyPassDataManager.h"

#include <algorithm>

#include "engine/storage/Preferences.h"
#include "framework/Debug.h"
#include "liveops/SavedFields.h"

namespace LiveOps {

void MonthlyPassDataManager::Describe(SavedFields& fields) {
  fields.Add("inProgressTier", inProgressTier)
      .AddCount("inProgressTierStars", inProgressTierStars)
      .Add("tiersData", tiersData)
      .Add("bonusPrizeData", bonusPrizeData)
      .AddCount("totalStars", totalStars)
      .AddTicks("eventStartTime", eventStartTime)
      .AddTicks("eventEndTime", eventEndTime)
      .AddTicks("lastTimeShown", lastTimeShown)
      .AddTicks("lastTimeTokenCollected", lastTimeTokenCollected)
      .Add("firstTimeShowing", firstTimeShowing)
      .Add("tutorialCompleted", tutorialCompleted)
      .Add("isCompleted", isCompleted);
}

void MonthlyPassDataManager::OnUnreadable(const std::exception& error) {
  Quillon::Debug::LogError(std::string("Error loading GamePassData: ") + error.what());
}

// The record may have been written for a ladder of another length.
void MonthlyPassDataManager::Load() {
  ChallengeDataManager::Load();
  std::erase_if(tiersData, [this](const MonthlyPassTierData& tier) {
    return tier.tierIndex < 0 || tier.tierIndex >= tierCount;
  });
  KeepFirstOfEach(tiersData, &MonthlyPassTierData::tierIndex);
  // Called for its side effect: it adds an empty record where a tier has none.
  for (int tier = 0; tier < tierCount; ++tier)
    GetTierData(tier);
  // A stored tier 12 on a ladder of 10 becomes 9. The upper limit is at least 1, so on a ladder of
  // one tier the starting value 1 survives and tier 0 still counts as reached.
  inProgressTier = std::clamp(inProgressTier, 0, std::max(1, tierCount - 1));
}

void MonthlyPassDataManager::Reset() {
  for (MonthlyPassTierData& tier : tiersData)
    tier.baseCollected = tier.vipCollected = false;
  bonusPrizeData.collected = false;
  totalStars = 0;
  inProgressTier = 1;
  SetInProgressStars(0);
}

void MonthlyPassDataManager::TakeOver(const EventWindow& month) {
  // The key is the usual one plus year and month in six digits. The invariant culture keeps those
  // digits the same whatever the device's calendar or language.
  const std::string key = SaveKey() + "_" + month.start.ToString("yyyyMM", Engine::Culture::Invariant());
  const std::string aside = Engine::Preferences::GetString(key);
  if (aside.empty()) return;
  if (!IsOf(month)) AddAside(month.end.Ticks(), aside);
  // Deleted even when the record already belongs to this month, so the old copy is considered just
  // once.
  Engine::Preferences::Delete(key);
}

void MonthlyPassDataManager::DebugReset() {
  tutorialCompleted = false;
  Reset();
}

MonthlyPassTierData* MonthlyPassDataManager::FindTier(int tierIndex) {
  // The pointer is good only until tiersData grows or shrinks, which is why GetTierData hands out
  // copies.
  const auto found = std::ranges::find(tiersData, tierIndex, &MonthlyPassTierData::tierIndex);
  return found == tiersData.end() ? nullptr : &*found;
}

MonthlyPassTierData MonthlyPassDataManager::GetTierData(int tierIndex) {
  if (const MonthlyPassTierData* tier = FindTier(tierIndex)) return *tier;
  return tiersData.emplace_back(MonthlyPassTierData{.tierIndex = tierIndex});
}

int MonthlyPassDataManager::IncreaseTier() {
  // Stops at the last tier. The stars are zeroed next, so a caller with a surplus has to store it
  // afterwards, as CollectStars does.
  inProgressTier = std::min(inProgressTier + 1, tierCount - 1);
  SetInProgressStars(0);
  return inProgressTier;
}

void MonthlyPassDataManager::CollectTier(int tier, bool vipCollected) {
  // The flag is written directly, so Save has to follow. A tier without a record is skipped.
  if (MonthlyPassTierData* data = FindTier(tier))
    (vipCollected ? data->vipCollected : data->baseCollected) = true;
  Save();
}

int MonthlyPassDataManager::GetRewardsCollected(bool vipRewards) const {
  // One count serves both kinds by choosing the member to compare. Three VIP tiers and the bonus
  // prize give 4; the bonus is not part of the normal count.
  const auto flag = vipRewards ? &MonthlyPassTierData::vipCollected : &MonthlyPassTierData::baseCollected;
  return static_cast<int>(std::ranges::count(tiersData, true, flag)) +
         (vipRewards && bonusPrizeData.collected);
}

}  // namespace LiveOps
