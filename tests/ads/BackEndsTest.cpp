/*
 * Runs the Max and Admob clients against the local platform and checks which requests go out and
 * which events come back, to which client and on which thread.
 */
#include <gmock/gmock.h>

#include <thread>

#include "ads/admob/Clients.h"
#include "ads/max/Clients.h"
#include "engine/flow/Workers.h"
#include "platform/ads/LocalBidding.h"
#include "platform/ads/LocalMaxSdk.h"
#include "support/WholeGame.h"

using namespace Platform;
using testing::ElementsAre;

TEST(MaxClients, BidOnceHearOnlyTheirUnitAndPayOnTheMainThread) {
  WholeGame game({.scene = "Hello"});
  LocalMaxSdk& sdk = LocalMaxSdk::Instance();
  const auto bidding = Ads::Max::RewardedClient::Create("a", "slot"),
             other = Ads::Max::RewardedClient::Create("b", "");
  bidding->LoadAd();
  game.Play(1.2);
  bidding->LoadAd();
  // The second load sends no bid of its own.
  EXPECT_THAT(LocalBidding::Instance().Requests(), ElementsAre("Bid slot 320x480"));
  EXPECT_THAT(sdk.Requests(), ElementsAre("amazon_ad_error a", "Load a", "Load a"));
  EXPECT_GT(bidding->AdRevenue(), 0);
  EXPECT_EQ(other->AdRevenue(), 0);

  std::vector<std::int64_t> paid;
  // An event off the main thread leaves -1, so one comparison checks amount and thread.
  bidding->OnPaidEvent.Add(
      [&](std::int64_t micros, auto&&...) { paid.push_back(Engine::Workers::OnMainThread() ? micros : -1); });
  // Raised on another thread; the frames after it deliver it. 0.0012345 is 1234.5 millionths and
  // arrives as 1234.
  std::thread([&] {
    sdk.Callbacks(AdFormat::Rewarded)({.event = AdEvent::Paid, .adUnitId = "a", .revenue = 0.0012345});
  }).join();
  game.Frames(3);
  EXPECT_THAT(paid, ElementsAre(1234));
}

TEST(AdmobClients, CloseWithoutAnIdAndFallSilentOnceDestroyed) {
  WholeGame game({.scene = "Hello"});
  std::string heard;
  const auto nameless = Ads::Admob::InterstitialClient::CreateFast(""),
             dropped = Ads::Admob::InterstitialClient::CreateFast("a");
  nameless->OnAdClosed.Add([&] { heard += "closed"; });
  dropped->OnAdLoaded.Add([&](auto&&...) { heard += "loaded"; });
  nameless->Show();
  dropped->LoadAd();
  // Destroyed while its load is under way; the 1.2 seconds leave room for an answer nobody may
  // hear.
  dropped->Destroy();
  game.Play(1.2);
  EXPECT_EQ(heard, "closed");
}
