/*
 * Chooses between two dictionaries by comparing the single record that each holds under the
 * CloudDataAdsV2 key. Resolve settles the cases where a side has no usable record there and leaves
 * two real ones to RemoteWins. The flag in the result tells the caller whether the remote side was
 * taken.
 */
#include "cloudsave/game/LwkHighestLevelConflictResolution.h"

#include "cloudsave/game/CloudDataAds.h"
#include "framework/Debug.h"
#include "metagame/config/GameFeatures.h"

namespace Loomwick::CloudSave {

using Brisoka::CloudData::CloudValue;
using Brisoka::CloudData::RecordIn;

Brisoka::CloudData::Resolution LwkHighestLevelConflictResolution::Resolve(const Dictionary& local,
                                                                          const Dictionary& remote) const {
  const CloudValue* localValue = local.DoesKeyExistAndHasValidData(CloudDataAdsV2::Key);
  const CloudValue* remoteValue = remote.DoesKeyExistAndHasValidData(CloudDataAdsV2::Key);
  if (!remoteValue) return {local, false};
  if (!localValue) return {remote, true};

  const bool remoteWins = RemoteWins(*remoteValue, *localValue);
  // Built anew with this one key: the time stamp and the older version keys of both sides are left
  // behind.
  return {Dictionary{{CloudDataAdsV2::Key, remoteWins ? *remoteValue : *localValue}}, remoteWins};
}

bool LwkHighestLevelConflictResolution::RemoteWins(const CloudValue& remoteValue,
                                                   const CloudValue& localValue) {
  const auto remote = RecordIn<CloudDataAdsV2>(remoteValue), local = RecordIn<CloudDataAdsV2>(localValue);
  if (!remote || !local) {
    Quillon::Debug::LogError("Unable to cast. Received types local: " + TextOf(localValue) +
                             "\nremote: " + TextOf(remoteValue) + " but tried to cast to CloudDataAdsV2");
    return false;
  }
  // Both comparisons are strict: local level 12 loses to remote level 15, while equal levels and
  // equal coins return false whichever side is passed as remote.
  if (remote->levelDto.globalLevelIndex != local->levelDto.globalLevelIndex) {
    return remote->levelDto.globalLevelIndex > local->levelDto.globalLevelIndex;
  }
  return Metagame::GameFeatures::HasCoins() && remote->economyDtoV2.Coins() > local->economyDtoV2.Coins();
}

}  // namespace Loomwick::CloudSave
