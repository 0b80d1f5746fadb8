#include "liveops/weekly/WeeklyChallengeViewMain.h"

#include "engine/flow/Waits.h"
#include "engine/ui/Layout.h"
#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklySlots.h"

namespace LiveOps {

void WeeklyChallengeViewMain::OnAfterInitialize() {
  infoButton->onClick.Add(this, [this] { challengeController->ShowActivatorPanel(); });
}

void WeeklyChallengeViewMain::OnBeforeShow() {
  SetupInProgressView();
  UpdateBannerImages();
}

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

void WeeklyChallengeViewMain::SetupInProgressView() {
  const auto& weekly = Controller<WeeklyChallengeController>();
  const WeeklyChallengesProperties& ladder = weekly.GetCastProperties();
  const WeeklyStanding standing = weekly.Standing();
  collectedAmountText->text = standing.Count();
  fillBar->fillAmount = standing.Fill();
  WeeklySlots::ShowReward(*currentRewardParent, ladder.GetTierReward(standing.tier));

  const int tiers = ladder.GetLastRewardTierNumber() + 1;
  while (std::ssize(_rewardContents) < tiers) {
    _rewardContents.emplace_back(
        Engine::Instantiate<WeeklyRewardContent>(weeklyRewardPrefab, &scrollRect->content->Object()));
  }
  for (int tier = 0; const auto& row : _rewardContents) {
    row->Setup(tier + 1, ladder.GetTierReward(tier), tiers, standing.tier);
    if (tier++ == standing.tier) StartRoutine(SnapToCenter(row));
  }
}

// By the end of the frame the panel is on screen and has its size.
Engine::Routine WeeklyChallengeViewMain::SnapToCenter(Engine::Ref<WeeklyRewardContent> row) {
  co_await Engine::EndOfFrame();
  Engine::RebuildLayoutNow(scrollRect->Box());
  scrollRect->ScrollTo(row->Object().Need<Engine::Rectangle>());
}

}  // namespace LiveOps
