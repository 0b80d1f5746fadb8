/*
 * Declares the panel for the end of a tournament. Initialise hooks up the claim button, and
 * OnBeforeShow has to note the rank before ShowGift uses it.
 */
#pragma once

#include "engine/flow/Task.h"
#include "liveops/views/ChallengeEndedPanel.h"
#include "metagame/rewards/AnimationOrigin.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps::Tournament {

// The final standings. The only way out is to claim the prize.
class TournamentViewEndedPanel final : public ChallengeEndedPanel {
 public:
  static constexpr const char* RankKey = "lwk_ch_tournament_main_rank_number";
  // {0} takes the rank counted from 1, so a _playerRank of 4 reads "rank 5".
  static constexpr const char* RankFallback = "You reached rank {0}. Congratulations!";

  Engine::Ref<Engine::SceneObject> leaderboardContainer;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> congratsText;
  Engine::Ref<Engine::Button> claimButton;

  void Initialise(BaseChallengeController& controller) override;
  static Metagame::AnimationOrigin CalculateRankGift(int rank);  // from 0

 protected:
  void OnBeforeShow() override;

 private:
  Engine::Task<void> ShowGift();

  // From 0, and kept from OnBeforeShow on, so that the prize is claimed for the rank the player
  // was shown.
  int _playerRank = 0;
};

}  // namespace LiveOps::Tournament
