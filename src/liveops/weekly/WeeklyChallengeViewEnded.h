#pragma once

#include "liveops/views/ChallengeEndedPanel.h"

namespace LiveOps {

// The controller never opens it: one week follows another without a word.
class WeeklyChallengeViewEnded final : public ChallengeEndedPanel {};

}  // namespace LiveOps
