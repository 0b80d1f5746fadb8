#pragma once

#include "liveops/noads/NoAdsController.h"
#include "liveops/views/ChallengeActivatorPanel.h"

namespace LiveOps {

class NoAdsViewActivator final : public ChallengeActivatorPanel {
 protected:
  bool IsDue() const override { return true; }  // the offer has no end
  void OnBeforeShow() override { Controller<NoAdsController>().OnActivatorShown(); }
};

}  // namespace LiveOps
