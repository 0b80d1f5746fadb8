/*
 * Shows a search that gives up after a fixed time. Show starts the delay and registers for the
 * back key; Hide stops the delay and deactivates the object, which leads to OnDisable, where the
 * key is released.
 */
#include "screens/popups/DailyRewardVideoNotFoundController.h"

#include "engine/flow/Waits.h"
#include "framework/native/BackButtonController.h"

namespace Screens {

void DailyRewardVideoNotFoundController::OnCreate() {
  for (const auto& button : {closeButton, okButton}) {
    if (button) {
      button->onClick.Add(this, &DailyRewardVideoNotFoundController::Hide);
    }
  }
}

// Also when it goes with the panel that it lies on.
void DailyRewardVideoNotFoundController::OnDisable() {
  Quillon::BackButtonController::Unregister(this);
}

void DailyRewardVideoNotFoundController::Show() {
  searching->SetActive(true);
  notFound->SetActive(false);
  Object().SetActive(true);
  _isOpen = true;
  Quillon::BackButtonController::Register(this);
  // A repeated Show starts the ten seconds anew; otherwise the earlier delay would end the new
  // search too soon.
  StopRoutine(_delayForNotFound);
  _delayForNotFound = StartRoutine(GiveUpLater());
}

void DailyRewardVideoNotFoundController::Hide() {
  StopRoutine(_delayForNotFound);
  Object().SetActive(false);
  _isOpen = false;
}

Engine::Routine DailyRewardVideoNotFoundController::GiveUpLater() {
  co_await Engine::RealSeconds(SecondsOfSearching);
  searching->SetActive(false);
  notFound->SetActive(true);
}

}  // namespace Screens
