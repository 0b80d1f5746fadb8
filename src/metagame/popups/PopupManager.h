#pragma once

#include <vector>

#include "engine/objects/Ref.h"
#include "metagame/popups/IPopupManager.h"

namespace Metagame {

// The popup queue of the run. It outlives scenes.
class PopupManager final : public IPopupManager {
 public:
  static IPopupManager& Instance();

  Engine::Task<void> InitialisePopupOrder(bool afterChest, Presentation::RewardsScreenOrigin origin) override;
  void AddPopupHandler(Presentation::IPopupHandler* handler) override;
  void RemovePopupHandler(Presentation::IPopupHandler* handler) override;
  void OnPopupClosed(const Rewards& receivedRewards = {}) override;
  void SetActivePopup(Presentation::IPopup* popup) override { _activePopup = popup; }
  void ForceAddToQueue(Presentation::IPopup* popup) override;
  void ForceAddToQueue(Presentation::IPopup* popup, int index) override;
  void ShowNextPopup() override;
  void ClearQueue() override;

 private:
  using Handlers = std::vector<Engine::Ref<Presentation::IPopupHandler>>;

  Handlers HandlersOf(Presentation::SequencePriority pass) const;
  void Ask(Presentation::IPopupHandler& handler);
  Engine::Task<void> GoOnAfter(Rewards receivedRewards);
  void UseUpTurns(int count);

  Handlers _popupHandlers;
  std::vector<Engine::Ref<Presentation::IPopup>> popupQueue;
  Engine::Ref<Presentation::IPopup> _activePopup;
  int queueCount = 0;  // those that wait, and the one that has left the queue until its rewards have flown
  Presentation::RewardsScreenOrigin _origin = Presentation::RewardsScreenOrigin::None;
};

}  // namespace Metagame
