/*
 * Checks when players who declined tracking are reminded of personalized ads and where the
 * reminder leads. The first test drives the day schedule alone; the others send the declined
 * status through AttManager, let a day pass and look at the popup, the indicator dots and the
 * settings row. The order on iOS is fixed: the popup comes first, and the dots light up after it.
 */
#include <gmock/gmock.h>

#include "ads/AdVisibilityBanManager.h"
#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "ads/tracking/AttManager.h"
#include "engine/ui/ScrollView.h"
#include "framework/EventManager.h"
#include "platform/bridge/LocalBridge.h"
#include "screens/home/TopHudPanel.h"
#include "screens/settings/framework/SettingHandlerPersonalizedAdsIndicator.h"
#include "support/Photograph.h"
#include "support/WholeGame.h"

using namespace Ads::Reminder;

TEST(AdsReminder, GapsCountFromTheLastPopupAndEndWithTheList) {
  Stage stage;
  const Engine::DateTime installed = Engine::DateTime::Now();
  std::string days;
  for (int day = 1; day <= 20; ++day, stage.PassTime(24 * 3600)) {
    // A new manager each day must pick up its progress from what was stored under the key. Day 4
    // is three days after the install, and it stays due on day 5 because UpdateData was held back.
    // The next gap runs from that update, 5 + 7 = 12; counted from day 4 it would give 11. With
    // the list used up, no later day follows.
    DaysReminderManager schedule("key", {3, 7}, installed);
    if (day > 4 && schedule.IsNextScheduledReminderDay()) schedule.UpdateData();
    if (schedule.IsReminderDay()) days += std::to_string(day) + " ";
  }
  EXPECT_EQ(days, "4 5 12 ");
}

TEST(AdsReminder, SleepsOnAndroid) {
  WholeGame game({.level = 10});
  Ads::AttManager::Instance().NotifyInitFinished(Ads::AttStatus::Declined);
  game.PassDays(1);
  EXPECT_TRUE(PersonalizedAdsReminderManager::Instance().IsInitialized());
  // The manager does get initialized, so the missing indicator and settings row come from the
  // platform and not from a skipped start.
  EXPECT_FALSE(PersonalizedAdsReminderManager::Instance().ShouldShowIndicator());
  game.Tap("SettingsButton");
  game.Play(0.5);
  EXPECT_EQ(Engine::Scenes::Find<Screens::SettingHandlerPersonalizedAdsIndicator>(), nullptr);
}

TEST(AdsReminder, OnIosItsPopupAndItsDotsLeadToTheSystemsSettings) {
  WholeGame game({.profiles = {R"({"device": {"platform": "Ios"}})"}, .level = 10});
  // Opening the system's settings is a request to the bridge here, so it is counted, and the count
  // runs on through the whole test.
  const auto timesOpened = [] {
    return Platform::LocalBridge::Instance().Requests("com.quillon.NativeUtility", "OpenAppSettings").size();
  };
  const auto dot = game.Find<Screens::TopHudPanel>().settingIndicatorIcon;
  Ads::AttManager::Instance().NotifyInitFinished(Ads::AttStatus::Declined);
  game.PassDays(1);
  // Still dark, because the popup has not been shown yet.
  EXPECT_FALSE(dot->Object().ActiveSelf());

  EXPECT_THAT(Quillon::EventManager::Instance().Distractions().LogOfDistractions(),
              testing::HasSubstr("Name: TryPopupShow\n"));
  // The popup waits in the list of distractions until the game says that the user may be
  // interrupted.
  Quillon::EventManager::Instance().EmitOnCanDistractUser();
  game.Play(2.2);
  Photograph(game, "Reminder");
  // While the popup is open it bans the rectangle; closing it must lift the ban again.
  EXPECT_FALSE(Ads::AdVisibilityBanManager::CanBeShown(Ads::QZAdType::MediumRect));
  game.Tap("TurnItOn");
  game.Tap("OK");
  EXPECT_EQ(timesOpened(), 1);
  EXPECT_TRUE(Ads::AdVisibilityBanManager::CanBeShown(Ads::QZAdType::MediumRect));
  EXPECT_TRUE(dot->Object().ActiveSelf());

  game.Tap("SettingsButton");
  game.Play(0.5);
  game.Find("SettingsModal").GetInChildren<Engine::ScrollView>()->SetVerticalPosition(0);
  const auto& row = game.Find<Screens::SettingHandlerPersonalizedAdsIndicator>();
  EXPECT_TRUE(row.settingsActionWithIndicatorEntryGo->indicatorIcon->Object().IsActive());
  Photograph(game, "ReminderInTheSettings");
  game.Tap("Improve ads");
  EXPECT_EQ(timesOpened(), 2);
}
