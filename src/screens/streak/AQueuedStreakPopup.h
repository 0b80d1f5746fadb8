#pragma once

#include "presentation/shared/IPopupHandler.h"

namespace Screens {

// The part of a streak popup that waits in the popup queue: it joins once, and leaves when it has closed.
class AQueuedStreakPopup : public Presentation::IPopupHandler, public Presentation::IPopup {
 public:
  Presentation::SequencePriority SequencePriority() const override {
    return Presentation::SequencePriority::AfterChest;
  }
  int Priority() const override { return -3; }
  void SendMyselfToPopup() override;
  void RemoveMyselfFromPopup();
  Presentation::IPopup* HandlePopupToShow() override { return this; }

 protected:
  void LeaveQueue();  // and lets the next popup come

 private:
  bool _joined = false;
};

}  // namespace Screens
