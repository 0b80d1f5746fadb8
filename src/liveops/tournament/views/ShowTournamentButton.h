#pragma once

#include "liveops/views/CollectingShowButton.h"

namespace LiveOps::Tournament {

// On the home and the results screen: a red dot until the first token, then the player's rank.
class ShowTournamentButton final : public CollectingShowButton {
 public:
  Engine::Ref<Engine::Label> rankText;  // hidden with its parent

  void HasInternetConnection(bool isConnected) override;
  void SetWillAnimateAndStarsAmount(int stars) { SetWillAnimate(stars); }
  void UpdateRankText(int rank);  // from 0
};

}  // namespace LiveOps::Tournament
