#pragma once

#include "engine/flow/Task.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/race/CarRaceDataManager.h"
#include "liveops/race/CarRaceProperties.h"

namespace LiveOps {

class CarRaceMachine;
class ChallengePanel;

// Every week the player races four bots, tier after tier: each level won at the first try moves the car on.
// One source file a topic: the period, and the races in it.
class CarRaceController final
    : public ChallengeControllerOf<CarRaceController, CarRaceProperties, CarRaceDataManager> {
 public:
  static constexpr const char* AdBanReason = "Car Race";

  Engine::ObjectTemplate footerPrefab, carRaceWhatYouLosePagePrefab;
  Engine::Ref<CarRaceMachine> machine;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  void DevelopmentReset() override;
  bool CanEndedBeShown() const override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  std::string FindCurrentActivePeriod() const;  // throws outside the window

  void UpdateButtonsRanks(int place);  // from 0
  void SetButtonsWaitingStart(bool waiting);

  // --- a race ---
  bool RaceStarted() const;  // and not settled yet
  bool PlayerHasWon() const;
  int Tier() const { return Data().GetCurrentLevel(); }
  const TierOptions& GetCurrentTierSettings() const { return GetCastProperties().GetTierSettings(Tier()); }
  const Metagame::Rewards& GetNextRewards() const { return GetCurrentTierSettings().tierRewards; }

  void PresentRace();
  // False, with a line in the log, when none can be started; nothing has changed then.
  bool StartRace(bool fromFooter);
  void CanMoveForward(bool canMove);  // a level was won, or given up
  // Grants the won tier and moves on before it returns; the task is the show of the chest.
  Engine::Task<void> ClaimRace();
  // For a race that was not won. `restart`: a bot was faster, so the tier is offered again if there is time.
  void SettleRace(bool restart);

 protected:
  bool TryCloseLastPeriod() override;

 private:
  static ChallengeReporter Report();
  static bool IsOnline();

  DateSettings SettingsInForce() const;
  EventWindow WindowForNextRace() const;
  bool HasTimeForNextRace() const;
  void UpdateEventData();
  bool IsLockedAnsShouldSkip();
  ChallengePanel* PanelThatSettles() const;

  void LoseLevel();
  void GetAPoint();
  void ReportEnd(int result, const std::string& reason, bool hidesEvent) const;
  void RestartCurrentRace();
  void LeavePeriod();
  void SetDatesAgainForEnd();
  void OfferNextRace() const;
  Engine::Task<void> ShowVisualReward(Metagame::Rewards rewards);
};

}  // namespace LiveOps
