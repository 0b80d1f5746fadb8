#pragma once

#include "engine/flow/Task.h"
#include "liveops/contest/ContestController.h"
#include "liveops/race/CarRaceDataManager.h"
#include "liveops/race/CarRaceProperties.h"

namespace LiveOps {

class CarRaceCarBot;
class CarRaceMachine;
class ChallengePanel;

// Every week the player races four bots, tier after tier: each level won at the first try moves the car on.
// One source file a topic: the period, and the races in it.
class CarRaceController final
    : public ContestController<CarRaceController, CarRaceProperties, CarRaceDataManager> {
 public:
  static constexpr const char* AdBanReason = "Car Race";
  static constexpr const char* PropertiesMissing = "Car Race Challenge Properties is null";

  Engine::Ref<CarRaceMachine> machine;

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  void DevelopmentReset() override;
  void OnComplete() override;
  bool IsActiveNow() const { return IsEventPeriodActive() && !Data().isCompleted; }
  bool CanEndedBeShown() const override;
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  Engine::Image ResultsToken() const override {
    return RaceStarted() ? Engine::Image::Load("race/token") : Engine::Image();
  }
  std::string FindCurrentActivePeriod() const;  // throws outside the window

  void UpdateButtonsRanks(int place);  // from 0

  // --- a race ---
  bool RaceStarted() const { return Data().RaceStarted(); }
  bool PlayerHasWon() const;
  int Tier() const { return Data().GetCurrentLevel(); }
  const TierOptions& GetCurrentTierSettings() const { return GetCastProperties().GetTierSettings(Tier()); }
  const Metagame::Rewards& GetNextRewards() const { return GetCurrentTierSettings().tierRewards; }

  std::vector<CarRaceCarBot*> GetCurrentEntries() const;
  std::vector<CarRaceCarBot*> GetSortedEntries() const;  // the leader first
  std::vector<CarRaceCarBot*> GetSortedEntriesBasedOnPosition() const;

  void PresentRace();
  // False, with a line in the log, when none can be started; nothing has changed then.
  bool StartRace(bool fromFooter);
  bool StartRaceFromFooter() { return StartRace(true); }
  void CanMoveForward(bool canMove) override;
  // Grants the won tier and moves on before it returns; the task is the show of the chest.
  Engine::Task<void> ClaimRace();
  // For a race that was not won. `restart`: a bot was faster, so the tier is offered again if there is time.
  void SettleRace(bool restart);

 protected:
  ChallengeReporter Report() const override;
  Metagame::AnimationOrigin ChestOrigin() const override { return Metagame::AnimationOrigin::CAR_RACE; }
  void LoadBoard() override;

 private:
  DateSettings SettingsInForce() const;
  EventWindow WindowForNextRace() const;
  bool HasTimeForNextRace() const;
  ChallengePanel* PanelThatSettles() const;

  void LoseLevel();
  void GetAPoint();
  void ReportEnd(int result, const std::string& reason, bool hidesEvent) const;
  void RestartCurrentRace();
  void LeavePeriod();
  void SetDatesAgainForEnd();
  void OfferNextRace() const;
};

}  // namespace LiveOps
