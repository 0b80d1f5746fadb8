/*
 * Shows the current tier's progress and the whole ladder as rows, one for each tier. Opening the
 * panel sets up the rows from the standing and then asks for the theme, whose token picture goes
 * onto each row. The rows outlive a closing and are filled again at the next opening.
 */
#include "liveops/weekly/WeeklyChallengeViewMain.h"

#include "engine/flow/Waits.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklySlots.h"

namespace LiveOps {

void WeeklyChallengeViewMain::OnAfterInitialize() {
  infoButton->onClick.Add(this, [this] { challengeController->ShowActivatorPanel(); });
}

void WeeklyChallengeViewMain::OnBeforeShow() {
  // The rows have to exist before the theme is shown, or they would miss their token picture.
  SetupInProgressView(true);
  UpdateBannerImages();
}

// The rows themselves stay for the next opening, which runs Setup on them again.
void WeeklyChallengeViewMain::OnAfterClose() {
  for (const auto& row : _rewardContents)
    row->ReleaseResources();
}

void WeeklyChallengeViewMain::UpdateBannerImages() {
  WeeklyChallengeWeekLoader::Instance()->WhenLoaded({this, &WeeklyChallengeViewMain::ShowTheme});
}

void WeeklyChallengeViewMain::ShowTheme() {
  const WeeklyChallengeWeekLoader& theme = *WeeklyChallengeWeekLoader::Instance();
  WeeklySlots::ShowSprite(*challengeBanner, theme.SmallSprite());
  WeeklySlots::ShowSprite(*challengeImage, theme.LargeSprite());
  WeeklySlots::ShowSprite(*collectableImage, theme.CollectableSprite());
  for (const auto& row : _rewardContents)
    WeeklySlots::ShowSprite(*row->collectableImage, theme.CollectableSprite());
  title->SetLocalizationKey(theme.TitleKey(), WeeklyChallengeWeekLoader::TitleFallback);
}

// An empty ladder is filled even without recreate, since there would be no rows to give a state.
void WeeklyChallengeViewMain::SetupInProgressView(bool recreate) {
  const WeeklyStanding standing = Controller<WeeklyChallengeController>().Standing();
  collectedAmountText->text = standing.Count();
  fillBar->fillAmount = standing.Fill();
  if (recreate || _rewardContents.empty()) FillLadder(standing.tier);
  for (int tier = 0; const auto& row : _rewardContents) {
    row->SetState(WeeklyRewardContent::StateOf(tier, standing.tier));
    // Only the row being filled is scrolled to; a tier past the last matches none, and the ladder
    // stays where it is.
    if (tier++ == standing.tier) StartRoutine(SnapToCenter(row));
  }
}

void WeeklyChallengeViewMain::FillLadder(int currentTier) {
  const WeeklyChallengesProperties& ladder = Controller<WeeklyChallengeController>().GetCastProperties();
  WeeklySlots::ShowReward(*currentRewardParent, ladder.GetTierReward(currentTier));
  // Tiers count from 0, so a last tier of 9 makes ten rows, and the row of tier 0 is numbered 1.
  const int tiers = ladder.GetLastRewardTierNumber() + 1;
  // Creates only the rows that are missing, so opening the panel again adds none.
  while (std::ssize(_rewardContents) < tiers) {
    _rewardContents.emplace_back(
        Engine::Instantiate<WeeklyRewardContent>(weeklyRewardPrefab, &scrollRect->content->Object()));
  }
  for (int tier = 0; const auto& row : _rewardContents) {
    row->Setup(tier + 1, ladder.GetTierReward(tier), tiers, currentTier);
    ++tier;
  }
}

// Once the rows are laid out, and again until the safe area has given the ladder its height.
Engine::Routine WeeklyChallengeViewMain::SnapToCenter(Engine::Ref<WeeklyRewardContent> row) {
  for (int frame = 0; frame < 3; ++frame) {
    co_await Engine::EndOfFrame();
    scrollRect->ScrollTo(row->Object().Need<Engine::Rectangle>());
  }
}

}  // namespace LiveOps
