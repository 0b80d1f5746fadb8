/*
 * Keeps the `metallicGates` switch in step with the remote configuration, for objects made with
 * `subscribeToRc` set; the others stay at the default.
 */
#include "play/BlockedUserRewardedVideoPopups.h"

#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/RemoteConfig.h"

namespace Play {

namespace {

struct BlockedPopupsRecord {
  bool metallicGates = false;
};
BOOST_DESCRIBE_STRUCT(BlockedPopupsRecord, (), (metallicGates))

}  // namespace

BlockedUserRewardedVideoPopups::BlockedUserRewardedVideoPopups(bool subscribeToRc) {
  if (subscribeToRc)
    Framework::RemoteConfig::Instance().Follow({this, &BlockedUserRewardedVideoPopups::OnConfigFetched});
}

void BlockedUserRewardedVideoPopups::OnConfigFetched() {
  const auto record = Quillon::DeserializedRemoteConfigExtensions::Deserialize<BlockedPopupsRecord>(
      Framework::RemoteConfig::Instance(), RcKey, "NOTAG");
  // Without a record the switch keeps its last value instead of falling back to false.
  if (record) metallicGates = record->metallicGates;
}

}  // namespace Play
