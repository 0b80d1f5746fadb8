#pragma once

#include "metagame/config/IRemoteConfigurable.h"

namespace Metagame {

// How the results screen runs. The game configuration holds the one that all share.
struct ResultsScreenFlow final : IRemoteConfigurable {
  static constexpr const char* RcKey = "LWK_results_flow";

  bool showGoalReached = true;
  bool useTapToSkip = false;

  void UpdateFromRemoteConfig() override;  // what the remote record leaves out gets its default again
};

}  // namespace Metagame
