#pragma once

#include <string>

#include "metagame/rewards/BaseReward.h"

namespace LiveOps {

struct TournamentRewards {
  Metagame::Rewards tournamentRewardInfoFirstPlace, tournamentRewardInfoSecondPlace,
      tournamentRewardInfoThirdPlace, tournamentRewardInfoTopTen, tournamentRewardInfoParticipation;
};
BOOST_DESCRIBE_STRUCT(TournamentRewards, (),
                      (tournamentRewardInfoFirstPlace, tournamentRewardInfoSecondPlace,
                       tournamentRewardInfoThirdPlace, tournamentRewardInfoTopTen,
                       tournamentRewardInfoParticipation))

// What a tooltip of the tournament lists.
struct TooltipDescriptions {
  bool HasCoins = false, HasPowerUp1 = false, HasUnlimitedLives = false, HasPowerUp3 = false,
       HasPowerUp2 = false, HasFreeze = false, HasBooster1 = false, HasExtraTime = false;
  bool IsBooster1Unlimited = false, IsExtraTimeUnlimited = false;  // their amounts are minutes, as the lives'
  std::string CoinsAmount, PowerUp1Amount, UnlimitedLivesAmount, PowerUp3Amount, PowerUp2Amount,
      Freeze2Amount, Booster1Amount, ExtraTimeAmount;
};

class MiniGameRewardCalculator {
 public:
  // The rank counts from 0.
  static const Metagame::Rewards& CalculateTournamentReward(int rank, const TournamentRewards& rewards);
  // By the first line of each reward; items that a tooltip has no place for are left out.
  static TooltipDescriptions CalculateDescription(const Metagame::Rewards& rewards);
};

}  // namespace LiveOps
