/*
 * Joins the data manager to the cloud save. InitializeCloudSave gives CloudData its strategy,
 * conflict rule and converter; InitializeCloudControllerAndSync then builds the controller, which
 * gathers and applies the record, and waits a limited time for the first sync. When a record has
 * been applied, an event leads back here and on to the flow that tells the player.
 */
#include "cloudsave/game/CloudSync.h"

#include "cloudsave/game/LwkAdBasedCloudDataController.h"
#include "cloudsave/game/LwkAdBasedDataUpdateFlow.h"
#include "cloudsave/game/LwkHighestLevelConflictResolution.h"
#include "cloudsave/service/Helpers.h"
#include "engine/base/Device.h"
#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/segmentation/PlayerCategorization.h"

namespace Loomwick::CloudSave {

using Brisoka::CloudData::CloudData;
using Metagame::DataManager;
using Metagame::GameConfiguration;

// Constructor and destructor are defined here because the unique_ptr members need complete types,
// which the header only declares.
CloudSync::CloudSync() = default;
CloudSync::~CloudSync() = default;

void CloudSync::InitializeCloudSave() {
  CloudData::Instance().Initialize(Brisoka::CloudData::CloudSyncStrategy::SyncOnce,
                                   std::make_unique<LwkHighestLevelConflictResolution>(),
                                   std::make_unique<LwkVersionableConverter>());
}

Engine::Task<void> CloudSync::InitializeCloudControllerAndSync() {
  if (GameConfiguration::Get().MonetizationStrategy != Metagame::MonetizationStrategy::AD) co_return;

  MakeController();
  const bool canMerge = CloudData::Instance().ShouldSync() && Engine::Device::HasNetwork();
  // A commit remembered from before the controller goes out even when no first sync is possible.
  // It then doesn't count as one from the launch, and nothing is waited for.
  if (canMerge || _commitIsAwaited) SyncToCloud(canMerge);
  if (!canMerge) co_return;

  // Unscaled time keeps the limit in real seconds: a wait that starts at 12 ends at 17 at the
  // latest, even if the game's time stands still.
  const double end = Engine::Time::UnscaledNow() + LongestWaitSeconds;
  co_await Engine::Until(
      [end] { return !CloudData::Instance().IsSyncUnderWay() || Engine::Time::UnscaledNow() >= end; },
      DestroyToken());
  _controller->EndLaunch();
}

void CloudSync::MakeController() {
  const GameConfiguration& configuration = GameConfiguration::Get();
  DataManager& data = Need<DataManager>();
  _controller = std::make_unique<LwkAdBasedCloudDataController>(data, configuration.TutorialStepsOfGame);
  _updateFlow = std::make_unique<LwkAdBasedDataUpdateFlow>(
      configuration.LoadingCloudDataPopup,
      Engine::Callback<>(&data, [&data] { data.InvokeItemChangedEvent(Metagame::ConstantsLWK::COINS_KEY); }));
  Metagame::LoomwickEventsManager::Get()->OnDataUpdatedFromCloudEvent.Add(this,
                                                                          &CloudSync::OnDataUpdatedFromCloud);
  // Comes last, since it may apply a record at once; the listener and the update flow must be in
  // place by then.
  _controller->ApplyMissedUpdate();
}

void CloudSync::SyncToCloud(bool calledFromAppLaunch) {
  if (_controller) return _controller->CommitGameDataAndPushToCloud(calledFromAppLaunch);
  _commitIsAwaited = true;  // what an earlier run has paid for comes before the controller
}

void CloudSync::OnDataUpdatedFromCloud(bool calledFromAppLaunch) {
  Metagame::PlayerCategorization::Get().OnProfileDataLoaded(Need<DataManager>().PlayerProfileData());
  _updateFlow->OnDataUpdateFromCloud(calledFromAppLaunch);
}

}  // namespace Loomwick::CloudSave
