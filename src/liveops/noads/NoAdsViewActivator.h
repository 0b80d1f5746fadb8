#pragma once

#include "liveops/noads/NoAdsController.h"
#include "liveops/views/ChallengeActivatorPanel.h"

namespace LiveOps {

class NoAdsViewActivator final : public ChallengeActivatorPanel {
 protected:
  void OnBeforeShow() override { Controller<NoAdsController>().OnActivatorShown(); }
};

}  // namespace LiveOps
