#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "ads/Ads.h"
#include "ads/wrappers/FooterAd.h"
#include "liveops/BaseChallengeController.h"
#include "liveops/ChallengeShowButton.h"
#include "metagame/home/LoomwickView.h"
#include "screens/home/ButtonScreenManager.h"
#include "support/EventGame.h"

namespace {

bool MayRunNow(const LiveOps::ChallengeShowButton& button) {
  const std::string& name = button.Name();
  const bool keepsNoWeek = name == "RenovateButton" || name == "JigsawButton" || name == "NoAdsButton";
  return keepsNoWeek || button.ChallengeController->IsEnabled();
}

// As for a player who has met every event and finished none.
std::vector<std::string> CrowdedOut(Screens::ButtonScreenManager& columns, std::size_t& running) {
  std::vector<std::string> names;
  for (const auto* side : {&columns.GetLeftSideButtons(), &columns.GetRightSideButtons()}) {
    for (const auto& button : *side)
      button->IShouldBeActiveNow = MayRunNow(*button);
    columns.RefreshSideViews();
    for (const auto& button : *side) {
      running += button->IShouldBeActiveNow;
      if (button->IShouldBeActiveNow && !button->Object().ActiveSelf()) names.push_back(button->Name());
    }
  }
  return names;
}

// The shortest phone with a banner has the least room. Windows open and close at midnight and at ten.
TEST(AllEvents, EachThatRunsHasItsButtonAtHomeOnEveryDayOfTheWeek) {
  EventGame game({.events = {"*"}, .date = "2026-03-09T09:00", .level = 60});
  for (const char* moment : {"09T12", "10T12", "11T12", "12T09", "12T12", "13T12", "14T12", "15T12"}) {
    game.ReturnAt(std::string("2026-03-") + moment + ":00");
    game.PlayUntil([] {
      const auto* footer = Ads::Ads::Instance()->Footer();
      return footer && footer->SizeInPixels().y > 0;
    });
    game.Play(1);
    std::size_t running = 0;
    EXPECT_THAT(CrowdedOut(Metagame::LoomwickView::Get()->GetHomeButtonScreenManager(), running),
                testing::IsEmpty())
        << moment;
    EXPECT_GE(running, 8u) << moment;
  }
}

}  // namespace
