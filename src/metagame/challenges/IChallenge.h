#pragma once

#include "engine/draw/Image.h"

namespace Screens {
class ButtonScreenManager;
}

namespace Metagame {

// A timed event, as the home view starts it and keeps it going.
class IChallenge {
 public:
  virtual ~IChallenge() = default;

  // Where its buttons go; the results screen may have no room for any.
  virtual void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) = 0;
  virtual bool CanProceedToGameplay() const = 0;  // the splash waits for it, but not for long
  virtual void UpdateChallengeTimeRemaining() = 0;
  virtual void OnApplicationFocusCallback(bool hasFocus) = 0;

  // Stands among the things that a won level has brought; none when the event takes no part in it.
  virtual Engine::Image ResultsToken() const { return {}; }
  virtual void OnInterstitialBeforeResults() {}
};

// A chest that fills with play; nobody waits for it.
class IChestChallenge {
 public:
  virtual ~IChestChallenge() = default;
  virtual void Initialise() = 0;
};

}  // namespace Metagame
