#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps {

// A contest's button on the home and the results screen. It has a red dot while a race waits for its start.
class ContestButton : public CollectingShowButton {
 public:
  void HasInternetConnection(bool isConnected) final;
  void SetWaitingStart(bool waiting);  // offline or locked it shows no mark at all
  void ShowLocked() { ShowMarks(false, false); }

 protected:
  virtual void ShowMarks(bool waiting, bool /*racing*/) { attentionIcon->SetActive(waiting); }
};

}  // namespace LiveOps
