/*
 * Keeps the player's profile as one saved record. Load replaces the whole object with the stored
 * one and then works out the days of absence, while the event methods change their fields and save
 * at once.
 */
#include "screens/segmentation/PlayerProfileData.h"

#include "metagame/progress/SavedRecords.h"
#include "metagame/time/AppTime.h"

namespace Screens {

using Engine::Preferences;
using Metagame::SavedRecords;

void PlayerProfileData::Save() {
  SavedRecords::Write(ProfileDataCacheKey, *this);
}

void PlayerProfileData::Load() {
  if (const auto saved = SavedRecords::Read<PlayerProfileData>(ProfileDataCacheKey)) {
    *this = *saved;
    if (Preferences::Has(StoreFirstPurchaseLevelDataCacheKey)) {  // where earlier versions kept it
      levelOfFirstPurchase = Preferences::GetInt(StoreFirstPurchaseLevelDataCacheKey, -1);
      Preferences::Delete(StoreFirstPurchaseLevelDataCacheKey);
      Save();
    }
  }
  const Engine::DateTime now = Metagame::AppTime::Get().CurrentDateTime();
  // Must come before lastActiveDate is overwritten, or the difference would be zero. A default
  // date means no earlier activity and counts as no days away.
  notActiveDays = lastActiveDate == Engine::DateTime() ? 0 : (now - lastActiveDate).Days();
  lastActiveDate = now;
}

void PlayerProfileData::OnPurchaseProductIAP(int globalLevelIndex) {
  levelOfFirstPurchase = globalLevelIndex;
  purchasedAtLeastOneIAP = true;
  Save();
}

void PlayerProfileData::OnWatchRewardedVideo() {
  lastTimeRewardedVideoWatched = Metagame::AppTime::Get().CurrentDateTime();
  Save();
}

void PlayerProfileData::OnCalculateAcquisitionChannel(int categoryIndex) {
  acquisitionChannelIndex = categoryIndex;
  Save();
}

}  // namespace Screens
