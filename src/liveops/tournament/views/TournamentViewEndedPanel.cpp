/*
 * Shows the final standings and hands out the prize. OnBeforeShow brings the leaderboard into this
 * panel and notes the player's rank; the claim button then starts ShowGift, which claims by that
 * rank, waits for the chest and closes the panel.
 */
#include "liveops/tournament/views/TournamentViewEndedPanel.h"

#include "liveops/tournament/TournamentController.h"

namespace LiveOps::Tournament {

void TournamentViewEndedPanel::Initialise(BaseChallengeController& controller) {
  ChallengeEndedPanel::Initialise(controller);
  claimButton->onClick.Add(this, [this] { ShowGift().Detach(); });
}

// Ranks 0 to 2 have an origin each, 3 to 9 share T4, and 10 onwards get T5.
Metagame::AnimationOrigin TournamentViewEndedPanel::CalculateRankGift(int rank) {
  using enum Metagame::AnimationOrigin;
  if (rank == 0) return TOURNAMENT_T1;
  if (rank == 1) return TOURNAMENT_T2;
  if (rank == 2) return TOURNAMENT_T3;
  return rank < 10 ? TOURNAMENT_T4 : TOURNAMENT_T5;
}

void TournamentViewEndedPanel::OnBeforeShow() {
  TournamentMachine& machine = *Controller<TournamentController>().tournamentMachine;
  machine.ShowLeaderboardIn(*leaderboardContainer);
  _playerRank = machine.PlayerRank();
  congratsText->SetLocalizationKey(RankKey, RankFallback, {std::to_string(_playerRank + 1)});
  challengeController->DisableButtonsOnScreen();
  // ShowGift turns the button off, so it has to be turned on again for each showing.
  claimButton->interactable = true;
}

Engine::Task<void> TournamentViewEndedPanel::ShowGift() {
  // The panel may be gone by the time the chest is done; this reference tells, before any member
  // is touched.
  const Engine::Ref<TournamentViewEndedPanel> self = this;
  // Off before the claim, so a second click does not start another.
  claimButton->interactable = false;
  const Metagame::Rewards prize = Controller<TournamentController>().ClaimPrize(_playerRank);
  // With an empty prize there is no chest, and the panel closes at once.
  if (!prize.empty()) co_await challengeController->ShowChest(CalculateRankGift(_playerRank), prize);
  if (!self) co_return;
  Close();
  challengeController->UpdateDateData();
}

}  // namespace LiveOps::Tournament
