/*
 * Holds the tournament's settings: the dates from the base, the prizes by rank, and a minimum
 * level that remote configuration can change.
 */
#pragma once

#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/MiniGameRewardCalculator.h"
#include "metagame/config/IRemoteConfigurable.h"

namespace LiveOps::Tournament {

struct TournamentProperties : MultipleDateChallengeProperties, Metagame::IRemoteConfigurable {
  static constexpr const char* TournamentLevel = "LWK_tournament_activation_level";

  TournamentRewards tournamentRewards;

  const Metagame::Rewards& RewardsOf(int rank) const {  // from 0
    return MiniGameRewardCalculator::CalculateTournamentReward(rank, tournamentRewards);
  }
  void UpdateFromRemoteConfig() override { TakeMinimumLevelFromRemote(TournamentLevel); }
  // Must use the same shift as TournamentController::WindowOf, or other windows would be checked
  // than those played.
  void Check() const { MultipleDateChallengeProperties::Check(WeekShift::OnSundayAndMonday); }
};
// A new field has to be listed here to be visible to Boost.Describe.
BOOST_DESCRIBE_STRUCT(TournamentProperties, (MultipleDateChallengeProperties), (tournamentRewards))

}  // namespace LiveOps::Tournament
