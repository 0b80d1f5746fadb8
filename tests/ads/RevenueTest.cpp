/*
 * Follows paid ad events from the event manager into the stored sums and on to the analytics
 * services. Each event is reported at once and also added to several sums, which are sent and
 * reset when their own threshold is reached. The sums are kept on disk, so the tests also kill the
 * game, refuse a delivery and damage the stored data. Revenue is given in micros, a million to one
 * unit of currency.
 */
#include <gmock/gmock.h>

#include "ads/revenue/Inter25Data.h"
#include "ads/stats/AdsStats.h"
#include "engine/base/Application.h"
#include "engine/storage/Files.h"
#include "framework/EventManager.h"
#include "framework/storage/DataCache.h"
#include "platform/facebook/LocalFacebookService.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "support/WholeGame.h"

using Ads::PaidEvents::Inter25Data;
using Engine::Files;
using Quillon::QZAdType;

TEST(AdRevenue, SumsOutliveALaunchAndAreSentAtTheirThresholds) {
  // Aggregator 2 is listed twice on purpose of the checks below: each event must still be sent a
  // single time.
  WholeGame game(
      {.profiles = {
           R"({"remote": {"ad_revenue_params": {"FirebaseThreshold": 0.1, "FbAggregatorThreshold": 0.12,
      "ShouldSendFbIapToOtherProviders": true, "Inter25TriggerCount": 2, "Inter25Threshold": 0.11, "InterLtvTriggerCount": 2,
      "EnabledAggregators": [1, 2, 2, 3]}}})"}});
  const auto earn = [&](QZAdType type, int micros) {
    Quillon::EventManager::Instance().EmitAdPaidEvent(type, micros, "EUR", "com.ads.Net", "unit");
    game.Frames(15);
  };
  // Gives the event's text only if it was sent exactly once, otherwise the count, so both a
  // missing and a doubled event show up in the failure.
  const auto sent = [](const char* name) {
    const auto& service = Platform::LocalAnalyticsService::Instance();
    return service.CountEvents(name) == 1 ? service.LastEvent(name).ToString()
                                          : std::to_string(service.CountEvents(name));
  };
  game.Play(1);
  earn(QZAdType::Interstitial, 60'000);
  EXPECT_THAT(sent("ad_revenue"), testing::HasSubstr("valuemicros=60000, currency=\"EUR\""));
  EXPECT_EQ(sent("ad_revenue_agg"), "0");

  // Kill comes without a quit notice, so the 60000 micros must already be stored. Adding 40000
  // makes exactly 0.1, which shows that reaching the threshold is enough.
  game.Kill();
  game.Start();
  game.Play(1);
  earn(QZAdType::Interstitial, 40'000);
  EXPECT_EQ(sent("ad_revenue_agg"), "ad_revenue_agg(valuemicros=100000, interstitial=100000, Net=100000)");
  EXPECT_EQ(sent("inter10_shown_ltv"), "inter10_shown_ltv(value=0.1, currency=\"USD\")");
  EXPECT_EQ(sent("qz_inter25_last24hr"), "0") << "enough interstitials, too little money";

  // A banner adds money but is no interstitial. The sum of 0.06 + 0.04 + 0.025 = 0.125 passes both
  // 0.11 and 0.12, and the two interstitials needed were already counted.
  earn(QZAdType::Banner, 25'000);
  EXPECT_EQ(sent("qz_inter25_last24hr"), "qz_inter25_last24hr(value=0.125, currency=\"USD\")");
  EXPECT_EQ(sent("qz_fb_ad_revenue_agg"), "qz_fb_ad_revenue_agg(value=0.125, currency=\"USD\")");
  EXPECT_EQ(Platform::LocalFacebookService::Instance().CountEvents("fb_mobile_level_achieved"), 0);
  // Sending has reset the counters: sixteen bytes of revenue and four of triggers, all zero.
  EXPECT_EQ(Files::ReadAll(Files::Join(Files::PersistentFolder(), "inter25.dat")), std::string(20, '\0'));

  // The aggregate restarted from zero after its 100000, so the banner's 25000 is below the
  // threshold and goes out only because the game quits.
  Engine::Application::Current().NotifyQuitting();
  EXPECT_EQ(Platform::LocalAnalyticsService::Instance().LastEvent("ad_revenue_agg").TextOf("banner"),
            "25000");
}

TEST(AdRevenue, ASumThatTheServiceRefusesIsKeptAndCostsTheOthersNothing) {
  WholeGame game({.profiles = {R"({"remote": {"ad_revenue_params": {"FbAggregatorThreshold": 0.1,
      "ShouldSendFbIapToOtherProviders": true, "Inter25TriggerCount": 1, "EnabledAggregators": [1, 2]}}})"}});
  game.Allow("LogEvent");
  game.Play(1);
  auto& service = Platform::LocalAnalyticsService::Instance();
  int heard = 0;
  // Counts the events that still reach a listener when the analytics service refuses one.
  Quillon::EventManager::Instance().OnAdPaidEvent.Add([&](auto&&...) { ++heard; });
  for (const bool fails : {true, false}) {
    service.fails = fails;
    Quillon::EventManager::Instance().EmitAdPaidEvent(QZAdType::Interstitial, 125'000, "USD", "Net", "unit");
    game.Frames(15);
  }
  EXPECT_EQ(heard, 2);
  // The refused 125000 stays in the sum and goes out with the second, 250000 in all. The Facebook
  // sum was delivered the first time, so it starts anew and carries just 125000.
  EXPECT_EQ(service.LastEvent("ad_revenue_agg").TextOf("valuemicros"), "250000");
  EXPECT_EQ(service.LastEvent("qz_inter25_last24hr").TextOf("value"), "0.25");
  EXPECT_EQ(service.LastEvent("qz_fb_ad_revenue_agg").TextOf("value"), "0.125") << "Facebook has the first";
}

TEST(AdRevenue, DamagedSumsDoNotTurnNegative) {
  WholeGame game({.saved = [] {
    // Both sums start at the largest 64-bit value, where adding 5 would overflow. They must stay
    // at that limit.
    Quillon::DataCache::SaveLong(Ads::AdsStats::CumulativeLtvKey, INT64_MAX);
    Quillon::DataCache::SaveData("ad_revenue_agg",
                                 std::map<std::string, std::int64_t>{{"TotalMicros", INT64_MAX}}, true);
  }});
  game.Play(1);
  Quillon::EventManager::Instance().EmitAdPaidEvent(QZAdType::Banner, 5, "USD", "com.ads.Net", "unit");
  game.Frames(15);
  EXPECT_EQ(Quillon::DataCache::GetLong(Ads::AdsStats::CumulativeLtvKey), INT64_MAX);
  EXPECT_EQ(Platform::LocalAnalyticsService::Instance().LastEvent("ad_revenue_agg").TextOf("valuemicros"),
            std::to_string(INT64_MAX));
}

TEST(AdRevenue, TheCountersFileIsReadAsFarAsItIsSound) {
  using namespace std::string_literals;
  // The s suffix keeps the zero bytes inside the strings; a plain literal would end at the first
  // of them.
  const std::string revenue = "\x39\x30\0\0\0\0\0\0\0\0\0\0\0\0\x06\0"s, triggers = "\x07\0\0\0"s;
  const std::string oldEvent = "\x10\x27\0\0\0\0\0\0\0\0\0\0\0\0\0\0"s;
  // Extra bytes at the end are ignored, and a cut-off trigger count still leaves the revenue
  // readable. When the older file exists it replaces the newer one's numbers, and if it is cut
  // short both results are zero, although the newer file is sound.
  const struct {
    std::string file, oldFile, revenue;
    int triggers;
    bool fails;
  } cases[] = {{revenue + triggers + "more", "", "0.012345", 7, false},
               {revenue + "\x07", "", "0.012345", 0, true},
               {revenue.substr(0, 14) + "\x1d\0"s + triggers, "", "0", 0, true},
               {revenue + triggers, "\x02\0\0\0"s + oldEvent + "\x01" + oldEvent + '\0', "0.02", 1, false},
               {revenue + triggers, "\x02\0\0\0"s + oldEvent + "\x01", "0", 0, true}};
  for (const auto& one : cases) {
    SCOPED_TRACE(&one - cases);
    Stage stage;
    const std::string folder = Files::PersistentFolder();
    Files::WriteAtomically(folder + "/inter25.dat", one.file);
    if (!one.oldFile.empty()) Files::WriteAtomically(folder + "/inter25", one.oldFile);
    // The first load converts or discards the old file, and the second must find the same result
    // in what the first left behind.
    Inter25Data::LoadData(folder);

    const Inter25Data data = Inter25Data::LoadData(folder);
    EXPECT_EQ(data.Revenue, Engine::Decimal::Parse(one.revenue));
    EXPECT_EQ(data.Triggers, one.triggers);
    EXPECT_EQ(stage.Logged("[LTV]"), one.fails);
    EXPECT_FALSE(Files::Exists(folder + "/inter25"));
    data.SaveData(folder);
    // Only the first case has 7 triggers; saving it drops the extra bytes and restores the exact
    // layout.
    if (one.triggers == 7) {
      EXPECT_EQ(Files::ReadAll(folder + "/inter25.dat"), revenue + triggers);
    }
  }
}
