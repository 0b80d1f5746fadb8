/*
 * Keeps the player's profile as one saved record and works out at each load how long the player
 * was away. The event methods save at once, while the new activity date from a load stays in
 * memory until a later Save.
 */
#include "metagame/segmentation/PlayerProfileData.h"

#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Metagame {

using Engine::Preferences;

void PlayerProfileData::Save() {
  SavedRecords::Write(ProfileDataCacheKey, *this);
}

void PlayerProfileData::Load() {
  if (const auto saved = SavedRecords::Read<PlayerProfileData>(ProfileDataCacheKey)) {
    *this = *saved;
    if (Preferences::Has(StoreFirstPurchaseLevelDataCacheKey)) {  // where earlier versions kept it
      levelOfFirstPurchase = Preferences::GetInt(StoreFirstPurchaseLevelDataCacheKey, -1);
      // Deleting the old key makes this a single move; otherwise each load would put the old level
      // over the saved one.
      Preferences::Delete(StoreFirstPurchaseLevelDataCacheKey);
      Save();
    }
  }
  const Engine::DateTime now = AppTime::Get().CurrentDateTime();
  // This has to come before lastActiveDate is moved to now. A default date means that no earlier
  // start is known, which counts as 0 days.
  notActiveDays = lastActiveDate == Engine::DateTime() ? 0 : (now - lastActiveDate).Days();
  lastActiveDate = now;
}

void PlayerProfileData::OnPurchaseProductIAP(int globalLevelIndex) {
  levelOfFirstPurchase = globalLevelIndex;
  purchasedAtLeastOneIAP = true;
  Save();
}

void PlayerProfileData::OnWatchRewardedVideo() {
  lastTimeRewardedVideoWatched = AppTime::Get().CurrentDateTime();
  Save();
}

void PlayerProfileData::OnCalculateAcquisitionChannel(int categoryIndex) {
  acquisitionChannelIndex = categoryIndex;
  Save();
}

}  // namespace Metagame
