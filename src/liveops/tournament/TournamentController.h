#pragma once

#include "liveops/ChallengeControllerOf.h"
#include "liveops/common/ChallengeReporter.h"
#include "liveops/tournament/TournamentDataManager.h"
#include "liveops/tournament/TournamentMachine.h"
#include "liveops/tournament/TournamentProperties.h"

namespace LiveOps::Tournament {

// For some days of the week the stars of won levels count on a leaderboard; the final rank decides the prize.
class TournamentController final
    : public ChallengeControllerOf<TournamentController, TournamentProperties, TournamentDataManager> {
 public:
  static constexpr const char* AdBanReason = "Tournament";
  static constexpr const char* PropertiesMissing = "Tournament Challenge Properties is null";

  Engine::Ref<TournamentMachine> tournamentMachine;

  static ChallengeReporter Report();

  // --- the period ---
  std::string AdBansName() const override { return AdBanReason; }
  void Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) override;
  void UpdateDateData() override;
  void SetNewEndTime(DateTime newEnd) override;
  void OnApplicationFocusCallback(bool hasFocus) override;
  void DevelopmentReset() override { Data().Reset(); }
  // Both throw outside the windows.
  DateHandler FindCurrentDateHandler() const;
  std::string FindCurrentActivePeriod() const;

  // --- the player ---
  Presentation::IPopup* HandlePopupToShow() override;
  void OnShowButtonClick() override;
  bool CanEndedBeShown() const override;
  bool IsTournamentActive() const { return Data().tokensHeld > 0; }
  void ActivateTournament();
  void IncreaseTotalLevelPlayedAndCollectStarsEvent(int amount);
  void UpdateButtonsRankText(int rank);  // from 0
  void UpdateEntriesDevButton();         // standings and rows
  // Pays, reports the end and resets, all at once; gives what was paid.
  Metagame::Rewards ClaimPrize(int rank);

 protected:
  bool HasEndToShow() const override { return Data().isExpired; }
  void ForgetPeriod() override;

 private:
  static EventWindow WindowOf(const DateHandler& settings);
  void UpdateEventData();
  bool ShouldRemoveIconBecauseNoInteraction() const;
};

}  // namespace LiveOps::Tournament
