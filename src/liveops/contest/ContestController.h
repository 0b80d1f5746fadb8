#pragma once

#include "analytics/events/AnalyticStrings.h"
#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/contest/ContestButton.h"
#include "liveops/contest/ContestDataManager.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "screens/LoomwickView.h"

namespace LiveOps {

// An event in which the player races simulated others by winning levels in a row: the river adventure and the
// car race. A period holds any number of races, and one that was started outlives it until its end is shown.
template <class Self, class EventProperties, std::derived_from<ContestDataManager> Record>
class ContestController : public ChallengeControllerOf<Self, EventProperties, Record> {
 public:
  Engine::ObjectTemplate footerPrefab, whatYouLosePagePrefab;

  virtual void CanMoveForward(bool canMove) = 0;  // a level was won, or given up

  void SetButtonsWaitingStart(bool waiting) {
    for (auto* button : this->template Buttons<ContestButton>())
      button->SetWaitingStart(waiting);
  }
  void ShowButtonsLocked() {
    for (auto* button : this->template Buttons<ContestButton>())
      button->ShowLocked();
  }

  Engine::Task<void> ShowVisualReward(Metagame::Rewards rewards) {
    return this->ShowChest(ChestOrigin(), std::move(rewards));
  }

 protected:
  virtual ChallengeReporter Report() const = 0;
  virtual Metagame::AnimationOrigin ChestOrigin() const = 0;
  virtual void LoadBoard() = 0;  // brings it up to date with the record

  bool HasEndToShow() const final {
    return this->Data().RaceStarted() && !this->Data().isCompleted && !this->IsLocked();
  }

  template <class Footer>
  void AddFooterAndLossPages() {
    const auto view = Screens::LoomwickView::Get();
    view->template AddFooterToBoosterPanel<Footer>(footerPrefab, static_cast<Self&>(*this));
    view->AddWhatYouLosePageToPausePanel(whatYouLosePagePrefab);
    view->AddWhatYouLosePageToRevivePanel(whatYouLosePagePrefab);
  }

  // A level in which the game was closed counts as given up.
  void FollowLevels() {
    if (this->Data().pendingLevel) {
      CanMoveForward(false);
      this->Data().SetPendingLevel(false);
    }
    const auto hub = Metagame::LoomwickEventsManager::Get();
    hub->OnLevelWonRuntimeDataEvent.Add(this, [this](Metagame::LevelRuntimeData&) { CanMoveForward(true); });
    hub->OnLevelAbandonedForChallengesEvent.Add(this, [this] { CanMoveForward(false); });
    hub->OnLevelActiveChangedEvent.Add(this, [this](bool active) { this->Data().SetPendingLevel(active); });
  }

  // After the window has been worked out.
  void UpdateEventData() {
    if (IsLockedAnsShouldSkip()) return;
    const bool inPeriod = this->IsEventPeriodActive();
    if (!inPeriod && !HasEndToShow()) {
      this->DisableButtonsOnScreen();
      return Report().SetState(Analytics::AnalyticStrings::NOT_VISIBLE);
    }
    const Record& record = this->Data();
    if (record.isCompleted) return this->DisableButtonsOnScreen();
    if (inPeriod && this->IsVisible()) return;

    SetButtonsWaitingStart(record.waitingStart);
    LoadBoard();
    record.firstTimeShowing ? this->DisableButtonsOnScreen() : this->EnableButtonsOnScreen();
  }

  bool IsLockedAnsShouldSkip() {
    if (!this->IsLocked()) return false;
    this->IsEventPeriodActive() ? this->EnableButtonsOnScreen() : this->DisableButtonsOnScreen();
    ShowButtonsLocked();
    return true;
  }
};

}  // namespace LiveOps
