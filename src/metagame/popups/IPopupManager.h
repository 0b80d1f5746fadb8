#pragma once

#include "engine/flow/Task.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/shared/IPopupHandler.h"
#include "presentation/shared/RewardsScreenOrigin.h"

namespace Metagame {

// Decides which popups follow the home or the results screen, and shows them one at a time.
class IPopupManager {
 public:
  virtual ~IPopupManager() = default;

  // One pass: asks its handlers by priority, and ends when all that they wanted to show has been closed.
  virtual Engine::Task<void> InitialisePopupOrder(bool afterChest,
                                                  Presentation::RewardsScreenOrigin origin) = 0;

  virtual void AddPopupHandler(Presentation::IPopupHandler* handler) = 0;
  virtual void RemovePopupHandler(Presentation::IPopupHandler* handler) = 0;

  // Every popup calls this once. The rewards fly to the screen of the latest pass before the next one opens.
  virtual void OnPopupClosed(const Rewards& receivedRewards = {}) = 0;
  virtual void SetActivePopup(Presentation::IPopup* popup) = 0;

  // Both show nothing by themselves. Index 0: right after the popup that is on screen.
  virtual void ForceAddToQueue(Presentation::IPopup* popup) = 0;
  virtual void ForceAddToQueue(Presentation::IPopup* popup, int index) = 0;

  virtual void ShowNextPopup() = 0;  // unless one is on screen
  virtual void ClearQueue() = 0;     // for a popup that starts a level: a running pass ends
};

}  // namespace Metagame
