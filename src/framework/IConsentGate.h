#pragma once

namespace Quillon {

// What the start-up needs of the player's consent. Whoever asks for it registers with
// ServiceLocator<IConsentGate>; without one nothing is held up.
class IConsentGate {
 public:
  virtual ~IConsentGate() = default;
  virtual bool CanProceedToGameplay() const = 0;
  virtual void TryShowTrackingPopup() = 0;
};

}  // namespace Quillon
