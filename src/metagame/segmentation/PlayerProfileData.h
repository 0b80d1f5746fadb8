#pragma once

#include "engine/base/Describe.h"
#include "engine/values/DateTime.h"
#include "metagame/progress/IDataPersistable.h"

namespace Metagame {

// What kind of player this is: whether they buy, and how long they were away. DataManager owns it.
struct PlayerProfileData final : IDataPersistable {
  static constexpr const char* ProfileDataCacheKey = "player-profile-data";
  static constexpr const char* StoreFirstPurchaseLevelDataCacheKey = "store-first-purchase-on-level";

  int acquisitionChannelIndex = 0;
  bool purchasedAtLeastOneIAP = false;
  int levelOfFirstPurchase = -1;
  Engine::DateTime lastActiveDate;  // the latest start
  int notActiveDays = 0;            // whole days between the start before and this one
  Engine::DateTime lastTimeRewardedVideoWatched;

  void Save() override;
  void Load() override;  // and counts this start

  void OnPurchaseProductIAP(int globalLevelIndex);  // for the first purchase only
  void OnWatchRewardedVideo();
  void OnCalculateAcquisitionChannel(int categoryIndex);
};
BOOST_DESCRIBE_STRUCT(PlayerProfileData, (),
                      (acquisitionChannelIndex, purchasedAtLeastOneIAP, levelOfFirstPurchase, lastActiveDate,
                       notActiveDays, lastTimeRewardedVideoWatched))

}  // namespace Metagame
