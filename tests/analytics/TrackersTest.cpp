/*
 * Checks what the trackers and the vendor's analytics keep and report across launches, loss of
 * focus and changes of remote values. The tests use ServicesAlone, which runs the framework
 * without the game, so that events come from the services and from what a test raises itself. Time
 * moves only through frames, which makes counted seconds and delayed answers exact. Several checks
 * build on the state left by the step before, so the order of the steps within a test matters.
 */
#include "analytics/Analytics.h"
#include "analytics/Services.h"
#include "analytics/core/Config.h"
#include "analytics/trackers/Data.h"
#include "analytics/vendor/OstrelAnalytics.h"
#include "engine/base/Application.h"
#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "platform/vendoranalytics/LocalVendorAnalyticsService.h"
#include "support/RemoteValues.h"

namespace Analytics {
namespace {

using Engine::Files;
using testing::ElementsAre;
using testing::IsSupersetOf;

TEST(Trackers, CountsGoOnFromAnOlderVersionsFileAndOutliveADamagedOne) {
  // The file is written before the start, as an earlier launch would have left it; launch 9 in it
  // makes this one number 10.
  ServicesAlone game({.saved = [] {
    Files::WriteAtomically(Config::DataSavingPath(),
                           R"({"FirstLaunch": false, "LaunchNumber": 9, "PlayedSeconds": 3590})");
  }});
  game.Settle();
  EXPECT_THAT(TakeEvents(Hosted()), IsSupersetOf({R"(qz_app_launch(internet="wifi", number=10))",
                                                  "qz_app_launch_internet_wifi", "qz_app_session_10"}));
  // The file is gone once its counts are taken over; from here on they are kept elsewhere.
  EXPECT_FALSE(Files::Exists(Config::DataSavingPath()));

  Engine::Application::Current().SetFocus(false);
  game.Wait(20);
  Engine::Application::Current().SetFocus(true);
  for (int stall = 0; stall < 9; ++stall)
    game.Frame(3);
  // Of the 20 seconds without focus and the 27 seconds of the nine long frames, just 5 are added
  // to the 3590 from the file.
  EXPECT_EQ(AutoTrackers::Data::Get().PlayedSeconds, 3595);
  // One more second completes the hour: 3600 / 60 gives the 60 minutes, and the hour is reported
  // once.
  game.Wait(1);
  EXPECT_EQ(Hosted().userProperties["qz_played_minutes"], "60");
  EXPECT_EQ(Hosted().CountEvents("qz_played_1_hours"), 1);

  Files::WriteAtomically(Config::DataSavingPath(), "{damaged");
  game.Allow("parse");
  game.Relaunch();
  // Launch 11 follows from the kept count, not from the damaged file. The session event was sent
  // for launch 10 but is not sent for 11.
  EXPECT_EQ(Hosted().LastEvent("qz_app_launch").TextOf("number"), "11");
  EXPECT_EQ(Hosted().CountEvents("qz_app_session_11"), 0);
  EXPECT_FALSE(Files::Exists(Config::DataSavingPath()));
}

TEST(Trackers, TellFromWhereThePlayerLeft) {
  ServicesAlone game;
  game.Agree();
  const auto leave = [&] {
    // Cleared first, so that the names and the screen below come from this departure alone.
    Hosted().events.clear();
    game.Leave(5);
    EXPECT_THAT(Hosted().EventNames(),
                ElementsAre("qz_app_minimize", "evt_sent_background", "qz_app_resume"));
    return Hosted().LastEvent("evt_sent_background").TextOf("screen");
  };
  Analytics::ShowScreen(AppScreen::Revive);
  Analytics::Game(GameEvent::Finish, 0);
  Quillon::EventManager::Instance().EmitImpressionInterstitial();
  EXPECT_EQ(leave(), "end_game_interstitial");
  // Closing the advertisement must bring back the screen beneath it, although nothing shows that
  // screen again.
  Quillon::EventManager::Instance().EmitCloseInterstitial();
  EXPECT_EQ(leave(), "revive");
}

TEST(Trackers, AVariantIsAnEventOnlyWhenItChanges) {
  ServicesAlone game;
  game.Agree();
  EXPECT_EQ(Hosted().CountEvents("rcid_0") + Attribution().CountEvents("rcid_0"), 2);
  game.Relaunch();
  EXPECT_EQ(Hosted().userProperties["rcid"], "rcid_0");
  // The property is set again after a relaunch, but the event is not, because the variant is still
  // the same.
  EXPECT_EQ(Hosted().CountEvents("rcid_0"), 0);
  FetchRemoteValues({{"variation_id", "b"}});
  EXPECT_EQ(Hosted().CountEvents("rcid_b"), 1);
}

TEST(VendorAnalytics, FollowsTheRecordInListedCountriesOnceTheSourceIsKnown) {
  // The saved draw of 0.5 decides the cases below: a rate of 0.5 still includes it, 0.49 does not.
  ServicesAlone game({.saved = [] { Engine::Preferences::SetFloat("analytics_sample_rate", 0.5f); }});
  const auto enabledBy = [&](const char* record) {
    FetchRemoteValues({{"ostrel_analytics_sampling", record}});
    game.Wait(3);
    return Analytics::VendorAnalytics()->IsEnabled();
  };
  EXPECT_FALSE(enabledBy(R"({"SampleRate": 0.5})")) << "no conversion data before the terms";
  game.Agree();
  EXPECT_TRUE(enabledBy(R"({"SampleRate": 0.5})"));
  // The rate of 0 is meant for another country, so it changes nothing. The empty list in the next
  // record applies everywhere and does switch the vendor off.
  EXPECT_TRUE(enabledBy(R"({"SampleRate": 0, "CountryCodes": ["DE"]})"));
  EXPECT_FALSE(enabledBy(R"({"SampleRate": 0.49, "CountryCodes": []})"));
  auto& vendor = Platform::LocalVendorAnalyticsService::Instance();
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::OstrelAnalyticsLevelStart{});
  EXPECT_TRUE(vendor.events.empty());

  EXPECT_TRUE(enabledBy(R"({"SampleRate": 1})"));
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::OstrelAnalyticsLevelStart{});
  // One event, not two: what was raised while the vendor was off is dropped, not sent later.
  EXPECT_EQ(vendor.events.size(), 1u);
  // The vendor has been switched on again by now, yet the acquisition is told once.
  ASSERT_EQ(vendor.acquisitions.size(), 1u);
  EXPECT_EQ(vendor.acquisitions[0].campaignType, "Organic");
  EXPECT_EQ(vendor.acquisitions[0].channel, "Empty");
  EXPECT_FALSE(vendor.acquisitions[0].cost);
}

}  // namespace
}  // namespace Analytics
