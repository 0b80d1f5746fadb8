/*
 * Marks the button for its animation after a win, once however often it is asked.
 */
#pragma once

#include "liveops/cycle/CycleShowButton.h"

namespace LiveOps {

class JigsawHomeButton final : public CycleShowButton {
 public:
  // Always "+1".
  void SetWillAnimateAndCollectablesAmount() {
    if (!WillAnimate()) SetWillAnimate();
  }
};

}  // namespace LiveOps
