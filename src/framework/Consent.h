#pragma once

#include <functional>

namespace Quillon {

// What the start-up needs to know about the player's consent. Whoever asks the player for it puts the answers
// in; until then nobody asks and nothing is held up.
struct Consent {
  static Consent& Current();

  std::function<bool()> CanProceedToGameplay = [] { return true; };
  std::function<void()> TryShowTrackingPopup = [] {};
};

}  // namespace Quillon
