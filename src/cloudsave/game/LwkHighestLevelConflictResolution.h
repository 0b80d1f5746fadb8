#pragma once

#include "cloudsave/service/ConflictResolutionStrategies.h"

namespace Loomwick::CloudSave {

// The higher level wins, then the larger purse; a draw goes to this device.
class LwkHighestLevelConflictResolution final : public Brisoka::CloudData::IConflictResolutionStrategy {
 public:
  using Dictionary = Brisoka::CloudData::CloudDataDictionary;

  Brisoka::CloudData::Resolution Resolve(const Dictionary& local, const Dictionary& remote) const override;

 private:
  static bool RemoteWins(const Brisoka::CloudData::CloudValue& remoteValue,
                         const Brisoka::CloudData::CloudValue& localValue);
};

}  // namespace Loomwick::CloudSave
