/*
 * Puts placements that a test drives in the place of the ad networks, under the real ads module.
 * The module gets its clients from the makers that FakeMediation appends to the factory, and each
 * client made is listed in fakeNetwork, where Latest and Count find it by its unit id. The test
 * then calls Fill, Fail, Reward or Close on it, and these raise the events that a network would.
 * Install has to come before the module is initialized; Start keeps that order.
 */
#include "support/FakeAds.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "ads/Ads.h"
#include "ads/consent/ConsentManager.h"
#include "ads/mediation/AMediation.h"
#include "ads/mediation/AdsFactory.h"
#include "ads/mediation/Mediations.h"
#include "app/Features.h"
#include "core/bus/MediatorLocator.h"
#include "core/threading/ThreadManager.h"
#include "framework/PreloadedAssets.h"
#include "framework/QuillonInitializer.h"
#include "support/RemoteValues.h"

namespace {

struct FakeNetwork {
  // Oldest first. The list shares ownership, so a client can still be asked about after the module
  // has let go of it.
  std::vector<std::shared_ptr<FakeAd>> ads;
  bool muted = false;
};
Engine::RunLocal<FakeNetwork> fakeNetwork;

// One object is both the client that the module knows and the FakeAd that the test holds. That is
// why FakeAd can reach the client's events by a dynamic_cast.
template <class Contract>
class FakeClient : public Contract, public FakeAd {
 public:
  std::string AdUnitId() const override { return id; }
  std::string AmazonAdUnitId() const override { return {}; }
  std::string MediationAdapterClassName() const override { return "fake.FakeAdapter"; }
  // Only counts. The answer comes when the test calls Fill or Fail.
  void LoadAd() override { ++loads; }
  void Destroy() override { destroyed = true; }
};

class FakeBanner final : public FakeClient<Ads::IMrecAdClient> {
 public:
  void Show() override { onScreen = true; }
  void Show(int x, int y) override { SetPosition(x, y), Show(); }
  void Hide() override { onScreen = false; }
  void SetPosition(int x, int y) override { position = Engine::Vector2(x, y); }
  void PutOnTop() override {}
  void PutOnBottom() override {}
  float GetWidthInPixels() const override { return 451; }
  float GetHeightInPixels() const override { return 375; }
};

class FakeFullscreen final : public FakeClient<Ads::IRewardedAdClient> {
 public:
  bool IsLoaded() const override { return loaded; }
  std::int64_t AdRevenue() const override { return revenue; }
  void Show() override {
    EXPECT_TRUE(loaded) << id << ": a network refuses to show what it has not loaded";
    // One fill is good for one showing; the next needs another Fill.
    loaded = false;
    onScreen = true;
    // Comes before whenShown, which may watch the ad to its end at once: the module then still
    // hears of opening, reward and closing in this order.
    OnAdOpening();
    whenShown(*this);
  }
};

// Further arguments are accepted and ignored, so the same maker fits slots that are called with
// more than the id.
template <class Client>
const auto makeFake = [](const std::string& id, const auto&...) {
  auto client = std::make_shared<Client>();
  client->id = id;
  fakeNetwork->ads.push_back(client);
  return client;
};

class FakeMediation final : public Ads::AMediation {
 public:
  bool IsInitialized() const override { return true; }
  std::string VersionString() const override { return "fake"; }
  std::string ExtraVersionString() const override { return {}; }
  Ads::TimerData DefaultTimers() const override { return {30, 10, 60, 10, 10, 10, 10}; }
  Engine::Task<void> InitializeAsync() override {
    const auto fullscreen = makeFake<FakeFullscreen>;
    // The slots go by position. The rewarded fake fills all four after the banners.
    Factory().AppendClientData(
        {makeFake<FakeBanner>, makeFake<FakeBanner>, fullscreen, fullscreen, fullscreen, fullscreen});
    co_return;
  }
  void UpdateTestDeviceStatus() override {}
  void OpenAdDebugger() override {}
  void UpdateConsent() override {}
  void SetMuted(bool isMuted) override { fakeNetwork->muted = isMuted; }
  std::string TestModePrefsKey() const override { return "fake_test_mode"; }
};

}  // namespace

void FakeAd::Fill(std::int64_t milliseconds) {
  // Set before the event, so that a listener may show the ad from within it.
  loaded = true;
  Client().OnAdLoaded(milliseconds, "creative");
}

void FakeAd::Fail(bool noFill, std::int64_t milliseconds) {
  Client().OnAdFailedToLoad("nothing", milliseconds, noFill);
}

void FakeAd::Reward() {
  // On a banner the cast throws std::bad_cast, as it does in Close.
  dynamic_cast<Ads::IRewardedAdClient&>(*this).OnUserEarnedReward();
}

void FakeAd::Close() {
  onScreen = false;
  dynamic_cast<Ads::IFullscreenAdClient&>(*this).OnAdClosed();
}

void FakeAd::Watch() {
  Reward();
  Close();
}

void FakeAds::Install() {
  App::RegisterFeatures();  // or the real ones would come later, and hold
  // Both types get the fake, so it doesn't matter which of them the configuration picks.
  for (const auto type : {Quillon::AdsMediationType::Admob, Quillon::AdsMediationType::Max}) {
    Ads::Mediations::Register(type, [] { return std::make_shared<FakeMediation>(); });
  }
}

void FakeAds::Start(Stage& stage, const std::string& adsConfig) {
  Install();
  Quillon::PreloadedAssets::Load();
  QuillonCore::ThreadManager::InitializeAfterAssembliesLoaded();
  // What the stage already has is kept, here and for the initializer below.
  if (!QuillonCore::MediatorLocator::CoreMediator()) QuillonCore::MediatorLocator::RegisterCoreMediator();
  Ads::ConsentManager::BeforeSceneLoad();
  if (!Quillon::QuillonInitializer::Instance()) stage.Add<Quillon::QuillonInitializer>("Quillon");
  // Has to be there before the module is initialized.
  FetchRemoteValues({{"AdsConfig", adsConfig}});
  const auto ads = Ads::Ads::Instance();
  ads->Initialize(Ads::AdsServices::OfThisGame());
  // Waits for the end of initializing, not for its success.
  stage.PlayUntil([&] { return ads->Status() != Quillon::ModuleStatus::Initializing; });
}

void FakeAds::OfferVideo(Stage& stage) {
  // Latest would throw if no such client had been made yet.
  if (!Count("local-rewarded")) Start(stage);
  FakeAd& video = Latest("local-rewarded");
  // Set before the fill, in case the video is shown as soon as it is loaded. Watching inside Show
  // means that the reward and the closing come before Show returns.
  video.whenShown = [](FakeAd& ad) { ad.Watch(); };
  video.Fill();
}

FakeAd& FakeAds::Latest(const std::string& unitId) {
  const auto& ads = fakeNetwork->ads;
  // Searched from the back, since the module may make several clients for one unit and the newest
  // is wanted.
  const auto found = std::find_if(ads.rbegin(), ads.rend(), [&](const auto& ad) { return ad->id == unitId; });
  if (found == ads.rend()) throw Engine::KeyNotFoundError(unitId);
  return **found;
}

int FakeAds::Count(const std::string& unitId) {
  return static_cast<int>(
      std::ranges::count(fakeNetwork->ads, unitId, [](const auto& ad) { return ad->id; }));
}

bool FakeAds::IsMuted() {
  return fakeNetwork->muted;
}
