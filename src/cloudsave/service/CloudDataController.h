#pragma once

#include "cloudsave/service/CloudData.h"
#include "engine/base/Life.h"

namespace Brisoka::CloudData {

// Base of a game's adapter: the only way to push a record, and the one who hears of an adopted one.
class CloudDataController : public Engine::Mortal {
 public:
  CloudDataController() {
    CloudData::Instance().OnLocalDataUpdateRequired.Add(this, &CloudDataController::BroadcastUpdate);
    CloudData::Instance().OnExceptionRaisedEvent.Add(this, &CloudDataController::OnExceptionRaised);
  }

 protected:
  virtual void OnExceptionRaised(std::exception_ptr exception, const std::string& dataString) = 0;
  virtual void BroadcastUpdate() = 0;  // the live record is to be applied to the game
  virtual void UnblockUpdate() {}
  virtual void BlockUpdate() {}

  static void PushToCloud(SharedRecord data) {
    CloudData& cloud = CloudData::Instance();
    cloud.PushToCloud(cloud.LatestCloudDataVersionKey(), std::move(data));
  }

  bool MustWaitBeforeBroadcasting = true;
  bool MustBroadcastUpdate = false;
};

}  // namespace Brisoka::CloudData
