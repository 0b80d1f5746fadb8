#pragma once
#include "liveops/ChallengeShowButton.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

// The wheel opens straight on its main panel and never ends: only the gallery shows these two.
using FortuneWheelViewActivator = ChallengeActivatorPanel;
using FortuneWheelViewEnded = ChallengeEndedPanel;

class FortuneWheelHomeButton final : public ChallengeShowButton {
 public:
  void UpdateView(bool hasAvailableFreeSpins) { attentionIcon->SetActive(hasAvailableFreeSpins); }
};

}  // namespace LiveOps
