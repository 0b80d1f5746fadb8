#pragma once

#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "play/powerups/PowerUpButton.h"

namespace Play {

// The row of power-ups below the board: it unlocks them, gets one for coins or a video, has the game apply
// it, and takes it from the inventory once it was really used.
class PowerUpsManager : public Engine::Component {
 public:
  std::vector<Engine::Ref<PowerUpButton>> powerUpButtons;

  void OnCreate() override;

  PowerUpButton& ButtonOf(const std::string& powerUpId) const;  // KeyNotFoundError
  virtual Engine::Task<void> PowerUpInventory(std::string powerUpId);
  virtual Engine::Task<void> PowerUpCoins(std::string powerUpId);
  virtual void PowerUpRewarded(const std::string& powerUpId, bool isRewardedAvailable);

 private:
  void SetupPowerUps();
  void OnLevelOpening();
  void OnInventoryChanged(Metagame::GameInventoryItem& item);
  void CheckPowerUpsIfArePassedTutorialAndSetState();
  void SetAllButtonsState(PowerUpButtonState state);
  void RefreshButtonStates();
  void SetButtonsNonInteractable();
  void Hold(PowerUpButton* button);

  Engine::Task<void> PowerUpActionGeneric(std::string powerUpId);
  Engine::Task<bool> ApplyOnHold(std::string powerUpId);
  Engine::Routine UpdateAcquisitionStates();
};

}  // namespace Play
