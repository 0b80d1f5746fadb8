#include "liveops/cycle/CyclePanels.h"

#include <utility>

#include "liveops/cycle/CycleController.h"
#include "metagame/DataManager.h"
#include "metagame/popups/PopupManager.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

// --- activator ---

void CycleActivatorPanel::Initialise(BaseChallengeController& controller) {
  LockableActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, &CycleActivatorPanel::Activate);
}

void CycleActivatorPanel::OnBeforeShow() {
  timeRemainingText->Object().Parent()->SetActive(!challengeController->IsLocked());
  LockableActivatorPanel::OnBeforeShow();
}

void CycleActivatorPanel::SetUp() {
  Controller<CycleController>().OnOffered();
  ShowOffer();
}

void CycleActivatorPanel::Activate() {
  if (Controller<CycleController>().Activate())
    Metagame::PopupManager::Instance().ForceAddToQueue(challengeController->GetMainPanel(), 0);
}

// A period that has ended under the panel could not be settled then.
void CycleActivatorPanel::OnAfterClose() {
  if (!challengeController->IsEventPeriodActive()) challengeController->UpdateDateData();
}

// --- main view ---

void CycleMainPanel::PlayMore() {
  _leavesForLevel = true;
  Close();
}

// Neither popups nor flying rewards come between the player and the level.
void CycleMainPanel::OnClosePanelDefaultCallback() {
  if (!std::exchange(_leavesForLevel, false)) return ChallengeMainPanel::OnClosePanelDefaultCallback();
  BanAds(false);
  Metagame::PopupManager::Instance().ClearQueue();
  Screens::LoomwickView::Get()->UpdateTopHudCoinsAndLives();
  challengeController->ClearRewardsReceivedCache();
  OnAfterClose();
  Metagame::DataManager::Get()->OpenLevel();
}

// --- end ---

// When the next period is there already, its activator takes the turn over.
void CycleEndedPanel::Show() {
  auto& event = Controller<CycleController>();
  event.OnExpired();
  if (auto* next = event.HandlePopupToShow()) Metagame::PopupManager::Instance().ForceAddToQueue(next, 0);
  OnClosePanelDefaultCallback();
}

}  // namespace LiveOps
