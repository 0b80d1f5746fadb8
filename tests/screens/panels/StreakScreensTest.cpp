/*
 * Checks the panels and the banner that tell the player about the winning streak. The fixture
 * raises the streak directly through its rule, lets popups come through the same queue as in the
 * game, and compares the texts in sight. Whether a popup is still waiting shows in the returned
 * task, which is done once the popup has been dealt with or was not shown at all. The last test
 * runs with another kind of streak and therefore without the fixture.
 */
#include <gmock/gmock.h>

#include "engine/objects/Templates.h"
#include "engine/storage/Profile.h"
#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/popups/PopupManager.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/LocalizationSettings.h"
#include "screens/streak/WinningStreakPage.h"
#include "screens/streak/WinningStreakTierInfoPanel.h"
#include "screens/streak/WinningStreakTopBannerPopup.h"
#include "screens/streak/look/StreakLook.h"
#include "support/Finger.h"
#include "support/OwnValues.h"
#include "support/SmallFlow.h"

namespace {

using namespace Engine;
using namespace Screens;
using testing::HasSubstr;

// Collects the labels of the whole screen, one to a line, so an empty result means that no text is
// in sight.
std::string StreakTexts() {
  std::string texts;
  for (const Label* label : Finger::LabelsInSight())
    texts += Finger::PlainText(*label) + "\n";
  return texts;
}

Task<void> AskForStreakPopups(SmallFlow& flow) {
  flow.hub->AddWinningStreakActivationPopupToQueue(flow.hub.Get());
  flow.hub->AddWinningStreakActivationPopupToQueue(flow.hub.Get());
  const auto pass = Metagame::PopupManager::Instance().InitialisePopupOrder(
      true, Presentation::RewardsScreenOrigin::Results);
  flow.stage.Play(0.6);
  return pass;
}

struct StreakScreens : testing::Test {
  Stage stage{Profile({OwnValues()}).Over({})};
  SmallFlow flow{stage, 30};
  Finger finger{stage};
  // Needs the stage and the flow above it to exist already, as members are initialised in this
  // order.
  Metagame::WinningStreakTierAndTimeBehaviour& rule = *StreakQueries::TierRule();
  WinningStreakTopBannerPopup& banner =
      Instantiate<WinningStreakTopBannerPopup>(Templates::Get("WinningStreakTopBanner"));

  StreakScreens() {
    Brisoka::Localization::Core::LocalizationSettings::Load();
    rule.CompleteHiddenLevelsOnUnlock();
    banner.Initialize();
    stage.Frames(2);
  }
};

TEST_F(StreakScreens, ThePanelAnnouncesTheFirstStreakAndTheBannerTheLaterOnes) {
  Instantiate(Templates::Get("WinningStreakTierActivationPanel"));
  Task<void> pass = AskForStreakPopups(flow);
  EXPECT_THAT(StreakTexts(), testing::AllOf(HasSubstr("Win 2 levels"), HasSubstr("15m")));
  // The panel waits for this tap, whereas the later banner leaves by itself within 1.5 seconds.
  finger.Tap("PlayForStreak");
  stage.PlayUntil([&] { return pass.Done(); });
  EXPECT_EQ(flow.screens->shown, "boosters");

  pass = AskForStreakPopups(flow);
  EXPECT_THAT(StreakTexts(), HasSubstr("A new streak begins"));
  stage.PlayUntil([&] { return pass.Done(); }, 1.5);
  EXPECT_EQ(StreakTexts(), "");
}

TEST_F(StreakScreens, WhoHasNotHeardOfTheStreakIsToldBeforeTheBannerCounts) {
  Instantiate(Templates::Get("WinningStreakTierActivationPanel"));
  rule.IncreaseStreak();
  // The banner gives way at once as long as the player has not been told of the streak. The pass
  // that follows shows the panel, although the test has queued nothing.
  EXPECT_TRUE(banner.AnimateWinningStreakInProgressBanner().Done());
  const Task<void> pass = Metagame::PopupManager::Instance().InitialisePopupOrder(
      true, Presentation::RewardsScreenOrigin::Results);
  stage.Play(0.6);
  EXPECT_THAT(StreakTexts(), HasSubstr("Win 2 levels"));
}

TEST_F(StreakScreens, TheBannerWaitsUntilItsScreenIsInSight) {
  rule.SetActivationPopupAlreadyShown();
  Canvas& screen = *Canvas::RootOf(banner.Object());
  // With its canvas off the banner could not be seen, so the pass has to end without waiting for
  // it.
  screen.SetEnabled(false);
  EXPECT_TRUE(AskForStreakPopups(flow).Done());
  screen.SetEnabled(true);
  EXPECT_FALSE(AskForStreakPopups(flow).Done());
  EXPECT_THAT(StreakTexts(), HasSubstr("A new streak begins"));
}

TEST_F(StreakScreens, TheBannerCountsEachWinUntilTheLastTier) {
  rule.SetActivationPopupAlreadyShown();
  EXPECT_TRUE(banner.AnimateWinningStreakInProgressBanner().Done());
  // Seven wins fill three tiers of 2, 2 and 3. The third character is the size of the tier, and a
  // 3 marks the last one, which is announced as "Ultimate".
  for (const char* wins : {"1/2", "2/2", "1/2", "2/2", "1/3", "2/3", "3/3"}) {
    rule.IncreaseStreak();
    const Task<void> showing = banner.AnimateWinningStreakInProgressBanner();
    stage.Play(1.1);
    EXPECT_THAT(StreakTexts(),
                testing::AllOf(HasSubstr(wins), HasSubstr(wins[2] == '3' ? "Ultimate" : "gift")));
    // A tap on the background ends the showing early, within 0.6 seconds.
    finger.TapOver(*banner.backgroundButton);
    ASSERT_TRUE(stage.PlayUntil([&] { return showing.Done(); }, 0.6));
  }
  // With the last tier complete there is nothing left to count, so the banner is done at once.
  rule.IncreaseStreak();
  EXPECT_TRUE(banner.AnimateWinningStreakInProgressBanner().Done());
}

TEST_F(StreakScreens, WhatIsAtStakeIsWhatTheNextCrownPutsIntoALevel) {
  WinningStreakPage& page = Look::MakeStreakPage(SceneObject::Make("Page"));
  for (int crown = 1; crown <= rule.MaxStreak; ++crown) {
    page.Setup({});
    EXPECT_EQ(page.caption->GetLocalizedValue(),
              crown == 1 ? "Your streak starts over!" : "Your way to this crown starts over!");
    // Read before the streak is raised: the page promises what the next crown will bring, and the
    // rule can be asked for that only after the crown has been won.
    const std::string atStake = page.streakItems.at(0)->amountText->Text();
    while (rule.GetTierCompleted() < crown)
      rule.IncreaseStreak();
    EXPECT_EQ(atStake, std::to_string(rule.GetStreakCollectables(true, 30).at(0).AmountToInstantiate));
  }
}

TEST_F(StreakScreens, TheInfoPanelShowsTheWayAndTheTimeThatIsLeft) {
  Instantiate(Templates::Get("WinningStreakTierInfoPanel"));
  // Adds wins to those of earlier calls, so the three calls stand at 1, 2 and 7 wins in all.
  const auto after = [&](int wins) {
    while (wins-- > 0)
      rule.IncreaseStreak();
    flow.hub->OpenWinningStreakInfoPopup(flow.hub.Get());
    stage.Play(1.5);
    const std::string texts = StreakTexts();
    finger.Tap("Close");
    stage.Play(0.5);
    return texts;
  };
  EXPECT_THAT(after(1), testing::AllOf(HasSubstr("1/2"), HasSubstr("no crown")));
  // The second win completes the first crown, so the count starts again at 0/2. The clock has just
  // begun to run down from 15 minutes and shows 14 and some seconds.
  EXPECT_THAT(after(1),
              testing::AllOf(HasSubstr("0/2"), HasSubstr("for the next crown"), HasSubstr("14m 5")));
  // Seven wins are 2 + 2 + 3, so no tier is left and no count with a slash may appear.
  EXPECT_THAT(after(5),
              testing::AllOf(HasSubstr("every crown"), HasSubstr("1h 4m"), testing::Not(HasSubstr("/"))));
  flow.hub->OpenWinningStreakInfoPopup(flow.hub.Get());
  // 3900 seconds are 65 minutes, longer than the 1h 4m shown before, so the crowns run out while
  // the panel is open and it has to follow.
  stage.Play(3900);
  EXPECT_THAT(StreakTexts(), testing::AllOf(HasSubstr("0/2"), HasSubstr("no crown")));
}

// Builds its own stage because the fixture takes a reference to the tier rule on construction, and
// this configuration has a different rule.
TEST(CountedStreak, HasItsOwnPanelAndTheOthersStayAway) {
  Stage stage(
      Profile(
          {R"({"records": {"WinningStreakConfiguration": {"winningStreakBehaviour": "WinningStreakIncreaseByLevelBehaviour"}}})"})
          .Over({}));
  SmallFlow flow(stage, 30);
  Instantiate(Templates::Get("WinningStreakTierActivationPanel"));
  // The panel made for tiers reports that the rule does not suit it, and the other panel takes the
  // popup.
  EXPECT_TRUE(stage.Logged("is not WinningStreakTierAndTimeBehaviour"));
  Instantiate(Templates::Get("WinningStreakPanel"));
  const Task<void> pass = AskForStreakPopups(flow);
  Finger(stage).Tap("Continue");
  stage.PlayUntil([&] { return pass.Done(); }, 1);
}

}  // namespace
