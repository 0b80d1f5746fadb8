#pragma once

#include <string>

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

// On the home and on the results screen.
class CycleShowButton : public CollectingShowButton {
 public:
  void HasInternetConnection(bool isConnected) final;
  void UpdateTimeRemaining(const std::string& text) final;
  void SetWaitingStart(bool show);  // the marker; never offline or beside the lock
};

}  // namespace LiveOps
