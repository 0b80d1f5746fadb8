/*
 * Fills a bubble with the rewards of one gift and opens it there. Each holder is switched on or
 * off by its flag and shows its amount as text; an unlimited item gives its amount in minutes,
 * which is turned into a duration. Update hides the bubble again once the pointer is held.
 */
#include "liveops/tournament/views/TournamentTooltip.h"

#include "engine/input/Pointer.h"
#include "engine/values/Text.h"
#include "presentation/localization/CountdownText.h"

namespace LiveOps::Tournament {

void TournamentTooltip::Holder::Show(bool has, const std::string& amount, bool isUnlimited) const {
  object->SetActive(has);
  text->text = isUnlimited ? DurationText(amount) : amount;
  // A holder may have no mark.
  if (unlimitedMark) unlimitedMark->SetActive(isUnlimited);
}

void TournamentTooltip::ShowTooltip(const Engine::Rectangle& gift, const TooltipDescriptions& rewards) {
  coins.Show(rewards.HasCoins, rewards.CoinsAmount);
  powerUp1.Show(rewards.HasPowerUp1, rewards.PowerUp1Amount);
  // Lives come here only as a span of time, so the amount is always read as minutes.
  unlimited.Show(rewards.HasUnlimitedLives, rewards.UnlimitedLivesAmount, true);
  powerUp3.Show(rewards.HasPowerUp3, rewards.PowerUp3Amount);
  powerUp2.Show(rewards.HasPowerUp2, rewards.PowerUp2Amount);
  booster1.Show(rewards.HasBooster1, rewards.Booster1Amount, rewards.IsBooster1Unlimited);
  extraTime.Show(rewards.HasExtraTime, rewards.ExtraTimeAmount, rewards.IsExtraTimeUnlimited);
  // Comes last, so that the bubble opens with this gift's contents and not those of the one
  // before.
  bubble->ShowAsFilled(gift);
}

void TournamentTooltip::Update() {
  if (Engine::Pointer::Held()) HideTooltip();
}

std::string TournamentTooltip::DurationText(const std::string& minutes) {
  using namespace Brisoka::Localization::Helpers;
  const auto time = Engine::TimeSpan::FromMinutes(Engine::Text::TryParseInt(minutes).value_or(0));
  // For example, 1500 minutes are a day and an hour and take the style with days, while 90 minutes
  // hold no full day and take Amount.
  return CountdownText::Of(time, time.Days() > 0 ? CountdownStyle::DaysToSeconds : CountdownStyle::Amount);
}

}  // namespace LiveOps::Tournament
