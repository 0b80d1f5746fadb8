/*
 * The base of an event's main screen: it fixes the order of the set-up and uses one duration for
 * opening and closing. Subclasses add their own set-up through the two hooks around the shared
 * part.
 */
#pragma once

#include "liveops/views/ChallengePanel.h"

namespace LiveOps {

// An event's own screen.
class ChallengeMainPanel : public ChallengePanel {
 public:
  float AnimationDuration = 0.2f;

  void Initialise(BaseChallengeController& controller) final {
    OnBeforeInitialize(controller);
    ChallengePanel::Initialise(controller);
    OnAfterInitialize();
  }

 protected:
  // Runs before the base stores challengeController and makes the ad ban, so an override should
  // work with its argument.
  virtual void OnBeforeInitialize(BaseChallengeController&) {}
  virtual void OnAfterInitialize() {}

  const char* BanSuffix() const final { return " Main View On Screen"; }
  float OpeningSeconds() const final { return AnimationDuration; }
  float ClosingSeconds() const final { return AnimationDuration; }

  void OpenInfoWith(Engine::Button& button);
};

}  // namespace LiveOps
