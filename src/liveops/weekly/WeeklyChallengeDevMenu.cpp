/*
 * Gives testers buttons that add tokens and turn the theme's week. Tokens take the same path as
 * earned ones, through the data manager, and the banner's animation then hands back the reward for
 * the home screen to present. The week buttons change the index and reload the theme, leaving tier
 * and tokens alone.
 */
#include "liveops/weekly/WeeklyChallengeDevMenu.h"

#include "liveops/weekly/WeeklyChallengeController.h"
#include "liveops/weekly/WeeklyChallengeViewMain.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "screens/LoomwickView.h"
#include "screens/home/HomeScreenPanel.h"

namespace LiveOps {

WeeklyChallengeController& WeeklyChallengeDevMenu::Weekly() const {
  return *GetController<WeeklyChallengeController>();
}

void WeeklyChallengeDevMenu::OnInitialize() {
  AddButton("Skip tier", [this] {
    const WeeklyStanding standing = Weekly().Standing();
    // Exactly what is missing: at 3 of 10 it adds 7, so the next tier starts at zero.
    AddTokens(standing.required - standing.collected).Detach();
  });
  for (const int amount : {1, 10, 1000})
    AddButton("+" + std::to_string(amount), [this, amount] { AddTokens(amount).Detach(); });
  AddResetButton();
  AddText([this] { return "Week " + std::to_string(Weekly().Data().GetActiveWeekIndex()); });
  _minus = AddButton("Previous week", [this] { LowerWeekIndex(); });
  _plus = AddButton("Next week", [this] { HigherWeekIndex(); });
}

// The record is credited before the animation, which catches up with it. Input is enabled and the
// menu closed last, after the reward has been shown.
Engine::Task<void> WeeklyChallengeDevMenu::AddTokens(int amount) {
  Weekly().CloseAllPanels(false);
  Weekly().Data().OnCollectWeeklyChallengeCollectable(amount, [this] { Weekly().DevOnComplete(); });
  const std::optional<Metagame::BaseReward> reward = co_await Weekly().DebugWeeklyAnimation();
  const auto home = Screens::LoomwickView::Get()->homeScreenPanel;
  if (reward && home) co_await home->OnReceiveRewardAnimation(Metagame::Rewards(1, *reward), true);
  Metagame::LoomwickEventsManager::Get()->OnEnableInput(this);
  Close();
}

Engine::Task<void> WeeklyChallengeDevMenu::UpdateWeekIndex(int change) {
  constexpr int Weeks = 52;
  // Both buttons stay off across the wait, since a second press would start from the same week and
  // lose a step.
  EnableDisable(false);
  const int week = Weekly().Data().GetActiveWeekIndex() + change;
  co_await Weekly().weeklyChallengeWeekLoader->GetLargeSprite();
  // Weeks run from 1 to 52 and wrap round: back from 1 gives 0 and so 52, on from 52 gives 53 and
  // so 1.
  Weekly().Data().SetWeeklyIndex(week < 1 ? Weeks : week > Weeks ? 1 : week);
  Weekly().LoadWeeklySave();
  // The cast gives null when the panel is of another kind, and there is then no banner to refresh.
  if (auto* main = dynamic_cast<WeeklyChallengeViewMain*>(Weekly().GetMainPanel()))
    main->UpdateBannerImages();
  EnableDisable(true);
}

}  // namespace LiveOps
