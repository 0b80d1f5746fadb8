#pragma once

#include <string>

#include "liveops/BaseChallengeController.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/common/LevelTokenHandler.h"
#include "liveops/cycle/CycleDataManager.h"

namespace LiveOps {

// An event that runs in a cycle of the player's own, from the day on which they unlock it, and that levels
// feed with tokens. A period is offered, started, and then completed or over.
class CycleController : public BaseChallengeController, public LevelTokenHandler {
 public:
  bool IsUnlocked() const final;  // once, for good
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() final;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() final;

  void OnOffered();
  bool Activate();  // false when there is nothing to start
  void OnComplete() final;
  void OnExpired();  // reports a started period that is over, and makes room for the next
  void DevelopmentReset() final;

  std::string FindCurrentActivePeriod() const;  // the same for all periods; throws outside of them
  virtual ChallengeReporter Report() const = 0;

  void SetButtonsWaitingStart(bool show);
  CycleDataManager& Period() const { return static_cast<CycleDataManager&>(GetDataManager()); }

 protected:
  // --- what an event says and does ---
  virtual void FollowCycle() {}  // unless the stored period is still to come, or its end to be shown
  virtual void OnScheduled() {}  // at each look
  virtual bool HasContent() const { return true; }
  virtual bool WantsToOpen() const { return Period().forceOpenView; }
  virtual int Result() const = 0;  // for analytics
  virtual void OnStarted() = 0;    // the record is saved afterwards
  virtual void ShowProgress() = 0;
  virtual void OnReset() = 0;
  virtual void SettlePeriodThatIsOver() = 0;

  EventWindow CurrentRun() const;
  void UpdateEventData();
  bool HasEndToShow() const final { return Period().IsInProgress() || IsVisible(); }
  bool HandlesTokens() const override { return IsEventPeriodActive() && IsUnlocked(); }
  bool LevelsCarryTokens() const;

 private:
  void EnterCurrentRun();
  bool IsLockedAnsShouldSkip();
  bool IsOver() const { return !IsEventPeriodActive() && IsPeriodOver(); }
  void ReportEnd(const std::string& reason) const;
};

}  // namespace LiveOps
