#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

// On the home and on the results screen.
class JigsawHomeButton final : public CollectingShowButton {
 public:
  void HasInternetConnection(bool isConnected) override;
  void SetWaitingStart(bool show);
  void SetWillAnimateAndCollectablesAmount();  // always "+1"
};

}  // namespace LiveOps
