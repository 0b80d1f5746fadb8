#include <gtest/gtest.h>

#include "ads/AdVisibilityBanManager.h"
#include "ads/consent/ConsentManager.h"
#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "ads/tracking/AttManager.h"
#include "engine/base/Device.h"
#include "framework/EventManager.h"
#include "screens/home/TopHudPanel.h"
#include "support/WholeGame.h"

using namespace Ads::Reminder;

TEST(AdsReminder, GapsCountFromTheLastPopupAndEndWithTheList) {
  Stage stage;
  const Engine::DateTime installed = Engine::DateTime::Now();
  std::string days;
  for (int day = 1; day <= 20; ++day, stage.PassTime(24 * 3600)) {
    DaysReminderManager schedule("key", {3, 7}, installed);
    if (day > 4 && schedule.IsNextScheduledReminderDay()) schedule.UpdateData();
    if (schedule.IsReminderDay()) days += std::to_string(day) + " ";
  }
  EXPECT_EQ(days, "4 5 12 ");
}

TEST(AdsReminder, SleepsOnAndroidAndElsewhereLeadsToTheSettings) {
  WholeGame game({.level = 10});
  Ads::ConsentManager::Instance().Ads().WithdrawConsent();
  Ads::AttManager::Instance().NotifyInitFinished(Ads::AttStatus::Declined);
  game.PassDays(1);
  EXPECT_TRUE(PersonalizedAdsReminderManager::Instance().IsInitialized());
  EXPECT_FALSE(PersonalizedAdsReminderManager::Instance().ShouldShowIndicator());

  PersonalizedAdsReminderManager reminder;
  int clicks = 0;
  Engine::Device::Current().platform = Engine::Device::Platform::Ios;
  reminder.Initialize(Services::OfThisGame(), [&] { ++clicks; });
  Engine::Device::Current().platform = Engine::Device::Platform::Android;
  Quillon::EventManager::Instance().EmitOnCanDistractUser();
  game.Play(2.2);
  if (const char* folder = std::getenv("TRAY_PICTURES"))
    game.SavePicture(folder + std::string("/Reminder.png"));
  EXPECT_FALSE(Ads::AdVisibilityBanManager::CanBeShown(Ads::QZAdType::MediumRect));
  game.Tap("TurnItOn");
  EXPECT_EQ(clicks, 1);
  EXPECT_TRUE(Ads::AdVisibilityBanManager::CanBeShown(Ads::QZAdType::MediumRect));
  EXPECT_TRUE(reminder.ShouldShowIndicator());

  const auto dot = game.Find<Screens::TopHudPanel>().settingIndicatorIcon;
  EXPECT_FALSE(dot->Object().ActiveSelf());
  PersonalizedAdsReminderManager::Instance().OnPopupShown();
  EXPECT_TRUE(dot->Object().ActiveSelf());
}
