/*
 * Fills the panel that introduces the week with the theme's pictures and texts. SetUp draws at
 * once with what the loader has, then again when the theme is loaded, so ShowTheme must bear being
 * called repeatedly.
 */
#include "liveops/weekly/WeeklyChallengeViewActivator.h"

#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklySlots.h"

namespace LiveOps {

void WeeklyChallengeViewActivator::SetUp() {
  auto& weekly = Controller<WeeklyChallengeController>();
  // A locked player only gets a preview, so the first showing is still to come once the level is
  // reached.
  if (weekly.IsUnlocked()) weekly.Data().SetFirstTimeShowing(false);
  ShowTheme();
  // When the week has only just turned, that was still the last one's.
  weekly.weeklyChallengeWeekLoader->WhenLoaded({this, &WeeklyChallengeViewActivator::ShowTheme});
}

void WeeklyChallengeViewActivator::ShowTheme() {
  const auto& weekly = Controller<WeeklyChallengeController>();
  const WeeklyChallengeWeekLoader& theme = *weekly.weeklyChallengeWeekLoader;
  WeeklySlots::ShowSprite(*challengeBanner, theme.SmallSprite());
  WeeklySlots::ShowSprite(*challengeImage, theme.LargeSprite());
  WeeklySlots::ShowSprite(*collectableImage, theme.CollectableSprite());
  title->SetLocalizationKey(theme.TitleKey(), WeeklyChallengeWeekLoader::TitleFallback);
  // The theme's description is for those who can play; others read which level unlocks the
  // challenge.
  if (weekly.IsUnlocked())
    return description->SetLocalizationKey(theme.DescriptionKey(), "Weekly challenge description", {});
  description->SetLocalizationKey(WeeklyChallengeController::UnlockDescriptionKey,
                                  WeeklyChallengeController::UnlockDescriptionFallback,
                                  {std::to_string(weekly.Properties().minimumLevel)});
}

}  // namespace LiveOps
