#pragma once

#include "cloudsave/game/CloudDataAds.h"
#include "cloudsave/service/CloudDataController.h"
#include "engine/objects/Ref.h"
#include "engine/storage/Record.h"
#include "metagame/flow/GameFlowState.h"

namespace Metagame {
class DataManager;
struct TutorialStep;
}  // namespace Metagame

namespace Loomwick::CloudSave {

class ILwkCloudDataController {
 public:
  virtual ~ILwkCloudDataController() = default;

  virtual void CommitGameDataAndPushToCloud(bool calledFromAppLaunch) = 0;
  virtual void UpdateGameDataFromCloudData() = 0;
};

// Between the player's state and the record, both ways. An adopted record waits while the level flow is at a
// step that must not be disturbed.
class LwkAdBasedCloudDataController final : public Brisoka::CloudData::CloudDataController,
                                            public ILwkCloudDataController {
 public:
  using TutorialSteps = std::vector<Engine::Record<Metagame::TutorialStep>>;

  LwkAdBasedCloudDataController(Metagame::DataManager& dataManager, TutorialSteps tutorialSteps);

  void CommitGameDataAndPushToCloud(bool calledFromAppLaunch) override;
  void UpdateGameDataFromCloudData() override;
  // At launch: a record that was adopted before this was there.
  void ApplyMissedUpdate();
  // The player sees the game now: a record that comes later needs its notice.
  void EndLaunch() { _calledFromAppLaunch = false; }

 private:
  void OnExceptionRaised(std::exception_ptr exception, const std::string& dataString) override;
  void BroadcastUpdate() override;
  void UnblockUpdate() override;
  void BlockUpdate() override { MustWaitBeforeBroadcasting = true; }
  void OnOnGameFlowStateChangedEvent(Metagame::GameFlowState state);

  void GatherProgress();
  void GatherPlayer();
  void ApplyProgress() const;
  void ApplyPlayer() const;
  void ApplyItems(bool isRecordFurther) const;

  Engine::Ref<Metagame::DataManager> _dataManager;
  TutorialSteps _tutorialSteps;
  CloudDataAdsV2 _lwkCloudData;  // keeps the items and steps of an applied record that this release lacks
  bool _commitingDataInProgress = false;
  bool _calledFromAppLaunch = false;
};

}  // namespace Loomwick::CloudSave
