/*
 * Switches the button between its rank disc and its attention mark; offline during an active
 * tournament, it shows neither.
 */
#include "liveops/tournament/views/ShowTournamentButton.h"

#include "liveops/tournament/TournamentController.h"

namespace LiveOps::Tournament {

void ShowTournamentButton::HasInternetConnection(bool isConnected) {
  CollectingShowButton::HasInternetConnection(isConnected);
  const bool ranked = Controller<TournamentController>().IsTournamentActive();
  rankText->Object().Parent()->SetActive(ranked && isConnected);
  attentionIcon->SetActive(!ranked);
}

// Settles the visibility first, then writes the rank counted from 1, so 0 reads "1".
void ShowTournamentButton::UpdateRankText(int rank) {
  HasInternetConnection(CanButtonAction());
  rankText->text = std::to_string(rank + 1);
}

}  // namespace LiveOps::Tournament
