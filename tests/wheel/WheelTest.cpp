/*
 * Plays the wheel inside a running game, from the tap on its button to what the player owns
 * afterwards. Most tests fix the draw, note what is owned, tap Spin, let the wheel come to rest
 * and compare. Around that they vary the day, the video, VIP, the language and the remote
 * settings. The functions at the top read the wheel as it is drawn and wait for it. The last tests
 * hand the same steps to ExpectPaidOnce as a claim, to show that a spin pays once even if the game
 * is killed on the way.
 */
#include <gmock/gmock.h>

#include <cmath>

#include "ads/RewardedVideoManager.h"
#include "engine/base/Random.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "liveops/wheel/FortuneWheelViewMain.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/firebase/LocalAnalyticsService.h"
#include "presentation/localization/LocalizationController.h"
#include "store/vip/Vip.h"
#include "support/EventGame.h"
#include "support/FakeAds.h"
#include "support/Photograph.h"

namespace {

using namespace LiveOps;
using Store::Vip;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

// Where the draw falls for these slots, in every spin of a day.
constexpr double OnTheChest = 0, OnFewCoins = 0.27;

// Looked up anew at each call, so a test that restarts the game keeps no reference from before.
FortuneWheelController& Event() {
  return *FortuneWheelController::Get();
}

// Goes through the view without a check, so call it only once the wheel has a view.
FortuneWheel& Wheel() {
  return *Event().View().generator;
}

// On early levels, and opening by itself on every day.
EventGame::Options WheelGame(const std::string& date = "2026-03-07T12:00") {
  // The level is exactly the one that activates the wheel. The 168 hours from Sunday are 7 times
  // 24, so one activation reaches to the next and no day is left out. Profiles that a test adds
  // come after this one.
  return {.events = {"Wheel"}, .date = date, .level = 12, .profiles = {R"({
    "remote": {"LWK_fortune_wheel": {"ActivationLevel": 12}},
    "records": {"FortuneWheelProperties": {
      "minimumLevel": 12, "dateSettings": [{"activationDay": "Sunday", "durationHours": 168}]}}})"}};
}

// Holds for everything that draws from the engine, not just for the wheel, and lasts until it is
// replaced again. A null function brings real chance back.
void FixChance(double place) {
  Engine::Random::Replace([place] { return place; });
}

bool AsksForAttention() {
  return Event().GetChallengeHomeButton()->attentionIcon->ActiveSelf();
}

// A toggle that is on is a spin still left: 5 on a fresh day, 4 after the free one. The VIP spin
// has no toggle here.
int SpinsShown() {
  return static_cast<int>(std::ranges::count_if(Wheel().wofTriesParent->GetAllInChildren<Engine::Toggle>(),
                                                &Engine::Toggle::IsOn));
}

// By where the prizes are drawn, not by the wheel's own angle.
std::string TextUnderThePointer() {
  // The prize drawn highest is the one at the pointer, and its x must agree with the pointer's to
  // half a unit. A wheel that stops between two slots therefore fails here, whatever the label
  // says. The chest is known by having no label. There must be at least one prize, as the maximum
  // of nothing is undefined.
  const auto& prizes = Wheel().rewardsParent->Object().Children();
  const auto* top = std::ranges::max(prizes, {}, [](const auto* prize) { return prize->Position().y; });
  EXPECT_NEAR(top->Position().x, Wheel().pointer->Object().Position().x, 0.5);
  const auto* label = top->GetInChildren<Engine::Label>();
  return label ? std::string(label->text) : "chest";
}

float PrizesAlpha() {
  return Wheel().rewardsParent->Need<Engine::Group>().alpha;
}

// ASSERT_TRUE leaves only this function, not the test that called it, so after a timeout the test
// goes on and may fail again further down. The extra frame lets the screen follow the end of the
// spin before anything is read from it.
void SitThroughSpin(EventGame& game) {
  ASSERT_TRUE(game.PlayUntil([] { return !Wheel().IsBusy(); }, 15));
  game.Frame();
}

// The limit of 20 has to stay above the 15 seconds that the late store below takes to come up.
void WaitForVip(EventGame& game) {
  ASSERT_TRUE(game.PlayUntil([] { return Vip::Instance()->Status() == Quillon::ModuleStatus::Ready; }, 20));
  game.Frames(3);
}

// Opens the offer directly instead of through a button, then buys as a player would. The wait
// comes first because the offer needs a store that is ready.
void BuyVip(EventGame& game) {
  WaitForVip(game);
  Vip::Instance()->TryShowFullVipPopup("store", true);
  for (const char* button : {"VipPlan1", "Buy", "VipContinue"})
    game.Tap(button);
  game.Play(0.5);
}

// The chest must already be waiting for its tap. Afterwards its prizes are still on show, and it
// takes one more tap to put them away and let the spin end.
void OpenTheChest(EventGame& game, const std::string& name) {
  Photograph(game, "wheel-" + name);
  game.Tap("TapAnywhere");
  game.Play(4);
  Photograph(game, "wheel-" + name + "-open");
}

TEST(Wheel, ADaysFreeAndVideoSpinsClimbTheLadderAndTheNextDayStartsOver) {
  EventGame game(WheelGame());
  FixChance(OnFewCoins);
  auto before = EventGame::Owned();
  EXPECT_TRUE(AsksForAttention());
  game.Tap("Spin");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 20))) << "It pays before it turns.";
  EXPECT_FALSE(AsksForAttention());
  Engine::Random::Replace(nullptr);  // for the confetti
  game.Play(2);
  Photograph(game, "wheel-turning");
  EXPECT_LT(PrizesAlpha(), 0.2f) << "They would flash.";
  // Back must not leave a wheel that is turning, and the button must not start a second spin over
  // the first.
  game.Back();
  EXPECT_FALSE(game.finger.CanTap("Spin"));
  game.Play(5.5);
  EXPECT_EQ(TextUnderThePointer(), "20");
  EXPECT_EQ(PrizesAlpha(), 1);
  Photograph(game, "wheel-prize");
  // Having shown what was won, the wheel changes its prizes to those of the next spin: the same
  // place reads 20 first and 30 afterwards.
  game.Play(1.2);
  Photograph(game, "wheel-step");
  SitThroughSpin(game);
  EXPECT_EQ(TextUnderThePointer(), "30");
  Photograph(game, "wheel-video");

  FixChance(OnFewCoins);
  // Four video spins follow the free one, so the toggles go from 4 down to 1 before each tap. The
  // tap alone pays nothing here, unlike in the free spin: the coins are there only after the
  // video.
  for (int left = 4; const int coins : {30, 50, 50, 50}) {
    EXPECT_EQ(SpinsShown(), left--);
    before = EventGame::Owned();
    game.Tap("Spin");
    EXPECT_THAT(EventGame::GainedSince(before), IsEmpty());
    game.WatchAd();
    SitThroughSpin(game);
    EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", coins)));
  }
  EXPECT_FALSE(game.finger.CanTap("Spin"));
  EXPECT_TRUE(game.Sees("Next free spin"));
  Photograph(game, "wheel-none");
  game.Tap("Close");

  // Still the same day, so coming back neither opens the wheel nor gives a spin.
  game.ReturnAt("2026-03-07T18:00");
  EXPECT_FALSE(game.TapIfOffered("Close", 1)) << "It pops up once a day.";
  game.Tap("FortuneWheelButton");
  EXPECT_FALSE(game.TapIfOffered("Spin", 1));

  game.ReturnAt("2026-03-08T09:00");  // a new week, too
  FixChance(OnFewCoins);
  before = EventGame::Owned();
  game.Tap("Spin");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 20)));
}

TEST(Wheel, AVideoThatIsLeftCostsNoSpinAndHoldsNothing) {
  auto options = WheelGame();
  options.prepare = FakeAds::Install;
  EventGame game(options);
  FixChance(OnFewCoins);
  game.Tap("Spin");
  SitThroughSpin(game);
  // The ad is filled before the tap, so that the tap has a video to show. Closing it without the
  // reward must end the wait, give the button back and leave all 4 spins.
  FakeAds::Latest("local-rewarded").Fill();
  game.Tap("Spin");
  ASSERT_TRUE(game.PlayUntil([] { return FakeAds::Latest("local-rewarded").onScreen; }));
  FakeAds::Latest("local-rewarded").Close();
  SitThroughSpin(game);
  EXPECT_TRUE(game.finger.CanTap("Spin"));
  EXPECT_EQ(SpinsShown(), 4);
}

TEST(Wheel, WithoutAVideoItSaysSoAndTheButtonComesBack) {
  auto options = WheelGame();
  // Set before the game is built, so that no ad is there from the start.
  options.prepare = [] {
    Platform::LocalAdNetwork::Instance().Set(Platform::AdFormat::Rewarded, Platform::AdBehaviour::NoFill);
  };
  EventGame game(options);
  FixChance(OnFewCoins);
  game.Tap("Spin");
  SitThroughSpin(game);
  game.Tap("Spin");
  game.Play(8);
  Photograph(game, "wheel-no-video");
  EXPECT_TRUE(game.Sees("There is no video right now"));
  game.Back();  // closes the message, not the wheel
  SitThroughSpin(game);
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("Spin"); }, 2)) << game.Texts();
  EXPECT_EQ(SpinsShown(), 4);
}

TEST(Wheel, MidnightWaitsForTheSpin) {
  EventGame game(WheelGame("2026-03-07T23:58"));
  FixChance(OnFewCoins);
  game.Tap("Spin");
  // The day changes while the wheel turns. The spin has to finish with the prizes of its own day,
  // and only then do the 5 spins of the new day appear. The next tap pays 20 again and not 30,
  // which shows that the ladder has started over as well.
  game.StayUntil("2026-03-08T00:00:01");
  game.Play(7.2);
  EXPECT_FALSE(game.finger.CanTap("Spin"));
  EXPECT_EQ(TextUnderThePointer(), "20");
  SitThroughSpin(game);
  EXPECT_EQ(SpinsShown(), 5);
  const auto before = EventGame::Owned();
  game.Tap("Spin");
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 20)));
}

TEST(Wheel, TheChestOffersVipAndThenBecomesCoins) {
  EventGame game(WheelGame());
  WaitForVip(game);
  FixChance(OnTheChest);
  auto before = EventGame::Owned();
  game.Tap("Spin");
  // Long enough for the wheel to stop and for the offer to open by itself. Back closes just the
  // offer, and the chest beneath then waits for its tap.
  game.Play(10);
  Photograph(game, "wheel-promo");
  EXPECT_TRUE(game.finger.CanTap("Restore")) << "The offer lies above the chest.";
  EXPECT_THAT(Platform::LocalAnalyticsService::Instance().LastEvent("qz_vipstore_open").ToString(),
              testing::HasSubstr("spin_wheel"));
  game.Back();
  game.Play(1);
  OpenTheChest(game, "chest");
  game.Tap("Try 3 days");
  game.Play(1);
  EXPECT_TRUE(game.finger.CanTap("Restore")) << "Its ticket leads there, too.";
  game.Back();
  game.Play(1);
  game.Tap("TapAnywhere");
  SitThroughSpin(game);
  // Measured from before the spin, so looking at the offer twice without buying has added nothing
  // and taken nothing.
  EXPECT_THAT(EventGame::GainedSince(before),
              ElementsAre(Pair("coins", 100), Pair("freeze", 1), Pair("powerup3", 1)));
  // With the chest gone, its slot holds coins, and the second spin is drawn onto it to show that
  // the 200 on the label is what gets paid.
  EXPECT_EQ(TextUnderThePointer(), "200");

  before = EventGame::Owned();
  FixChance(0.05);  // the chest's slot by the weights after a chest, not by those of the second spin
  game.Tap("Spin");
  game.WatchAd();
  SitThroughSpin(game);
  EXPECT_THAT(EventGame::GainedSince(before), ElementsAre(Pair("coins", 200)));
  game.Tap("Close");
  game.Play(0.7);
  Photograph(game, "wheel-flight");
  EXPECT_TRUE(game.PlayUntil([&] { return game.finger.CanTap("PlayButton"); }));
}

TEST(Wheel, TheTicketHoldsNoVipBack) {
  EventGame game(WheelGame());
  WaitForVip(game);
  FixChance(OnTheChest);
  game.Tap("Spin");
  game.Play(10);
  // Bought from the offer that lies above the chest, so VIP begins in the middle of a spin.
  for (const char* button : {"VipTrial", "Buy", "VipContinue"})
    game.Tap(button);
  game.Play(0.5);
  OpenTheChest(game, "active-chest");
  // This taps the ticket itself. With VIP already running it must not hold up the chest, so the
  // spin coming to its end is the actual check.
  game.finger.Tap(Finger::PointOf(game.Find("VipPromoRewardView")));
  SitThroughSpin(game);
}

TEST(Wheel, VipBringsASpinOfItsOwnAndARicherChestAtOnce) {
  EventGame game(WheelGame());
  BuyVip(game);
  EXPECT_TRUE(Wheel().spinButton->vipImage->IsActive());
  Photograph(game, "wheel-vip");
  FixChance(OnTheChest);
  const auto before = EventGame::Owned();
  game.Tap("Spin");
  // VIP is active already, so no offer has to be closed before the chest can be opened, and it
  // holds 250 coins instead of 100.
  game.Play(10);
  OpenTheChest(game, "vip-chest");
  game.Tap("TapAnywhere");
  SitThroughSpin(game);
  EXPECT_THAT(EventGame::GainedSince(before), testing::Contains(Pair("coins", 250)));

  // After a restart the spent VIP spin can only be known from the saved record. It must not come
  // back before midnight, nor may it have used up one of the 5 ordinary spins.
  game.Restart();
  WaitForVip(game);
  game.Tap("FortuneWheelButton");
  game.Play(0.5);
  EXPECT_FALSE(Wheel().spinButton->vipImage->IsActive());
  EXPECT_EQ(SpinsShown(), 5);
  EXPECT_TRUE(AsksForAttention()) << "The free spin is still there.";

  game.StayUntil("2026-03-08T00:00:01");
  EXPECT_TRUE(Wheel().spinButton->vipImage->IsActive());
}

TEST(Wheel, AStoreThatComesUpLateStillBringsTheVipChest) {
  EventGame game(WheelGame());
  BuyVip(game);
  // Added to the running game's setup, so the slow store counts from the restart on. VIP was
  // bought before that, while the store still came up at its usual pace.
  game.setup.profiles.push_back(R"({"standIns": {"Store": {"seconds": 15}}})");
  game.Restart();
  WaitForVip(game);
  FixChance(OnTheChest);
  const auto before = EventGame::Owned();
  game.Tap("FortuneWheelButton");
  game.Tap("Spin");
  // Read straight after the tap, without waiting for the wheel or the chest. Contains is enough,
  // as the chest holds other prizes besides the coins.
  EXPECT_THAT(EventGame::GainedSince(before), Contains(Pair("coins", 250)));
}

TEST(Wheel, SlotsFallAsTheirWeightsSay) {
  EventGame game(WheelGame());
  const FortuneWheelConfiguration& wheel = Event().GetCastProperties().configuration;
  // The chest is the one slot without an entry among the rewards.
  ASSERT_EQ(wheel.forWheelSlots.size(), Event().GetCastProperties().slotRewards.size() + 1);
  constexpr int Draws = 20000;
  Engine::Random::Seed(7);
  for (int spin = 0; spin <= wheel.maxSpinsPerDay; ++spin) {
    // The round after the last ordinary spin tests the VIP weights instead, so every list of
    // weights gets its 20000 draws.
    const bool vip = spin == wheel.maxSpinsPerDay;
    std::map<int, int> fallen;
    for (int i = 0; i < Draws; ++i)
      ++fallen[wheel.DrawSlot(spin, vip)];
    for (int index = 0; const FortuneWheelSlot& slot : wheel.forWheelSlots) {
      // A slot needs a weight for each spin of the day, even if it is 0, or at() throws.
      const auto percent = vip ? slot.vipOrChestGrantedProbability : slot.spinsProbability.at(spin);
      const double share = percent.slotProbability / 100.0;
      // The weights are read as percent, so they have to add up to 100. For 25 percent, 5000 draws
      // are expected, give or take 4 times the root of 5000, about 283. A weight of 0 allows no
      // deviation: that slot must never fall. The seed keeps the result the same in each run.
      EXPECT_NEAR(fallen[index], Draws * share, 4 * std::sqrt(Draws * share)) << index << " in spin " << spin;
      ++index;
    }
  }
}

TEST(Wheel, TheRemoteRecordDecidesWhoHasIt) {
  // The player is on level 12, so 13 is one too high. In the last record the level is no number
  // and the whole record is dropped with it, even the readable Enabled: the wheel stays on offer.
  const std::pair<std::string, bool> cases[] = {{R"({"Enabled": false})", false},
                                                {R"({"ActivationLevel": 13})", false},
                                                {R"({"Enabled": false, "ActivationLevel": "soon"})", true}};
  for (const auto& [remote, offered] : cases) {
    auto options = WheelGame();
    options.profiles.push_back(R"({"remote": {"LWK_fortune_wheel": )" + remote + "}}");
    EventGame game(options);
    game.Allow("Error while parsing FortuneWheelRcData: ");
    EXPECT_EQ(game.TapIfOffered("Close", 1), offered) << remote;
    EXPECT_EQ(game.TapIfOffered("FortuneWheelButton", 1), offered) << remote;
  }
}

TEST(Wheel, OnADayWithoutItsPopupItsButtonAsksForTheSpin) {
  // Does without the settings of WheelGame, so the wheel opens neither at the start nor after the
  // win. The icon on the button is then what points to the free spin.
  EventGame game({.events = {"Wheel"}, .date = "2026-03-07T12:00", .level = 19});
  EXPECT_FALSE(game.TapIfOffered("FortuneWheelButton", 1));
  game.WinLevel();  // which unlocks it
  game.LeaveResults();
  EXPECT_FALSE(game.TapIfOffered("Close"));
  EXPECT_TRUE(AsksForAttention());
  game.Tap("FortuneWheelButton");
  game.Tap("Spin");
  EXPECT_EQ(Event().Data().currentSpin, 1);
}

TEST(Wheel, ItsPrizesAreInTheLanguageOfNow) {
  using namespace Brisoka::Localization::Core;
  EventGame game(WheelGame());
  // The wheel has been open once in the first language, so labels kept from then would show up
  // here.
  game.Tap("Close");
  LocalizationController::ChangeLanguage(DeviceLanguage::German);
  game.Tap("FortuneWheelButton");
  std::vector<std::string> prizes;
  for (const auto* label : Wheel().rewardsParent->Object().GetAllInChildren<Engine::Label>())
    prizes.emplace_back(label->text);
  EXPECT_THAT(prizes, Contains("15 Min."));
}

TEST(Wheel, ComesWithTheWinThatUnlocksIt) {
  auto options = WheelGame();
  // One level short, so the wheel can only come with the win. No button is tapped for it: it has
  // to open by itself.
  options.level = 11;
  EventGame game(options);
  game.WinLevel();
  game.Tap("Spin", 30);
  EXPECT_EQ(Event().Data().currentSpin, 1);
}

TEST(Wheel, TestersSpinFastAndReset) {
  auto options = WheelGame();
  options.profiles.push_back("tester");
  EventGame game(options);
  FixChance(OnFewCoins);
  for (const char* button : {"DevOpen", "Fast spin", "Spin without video"})
    game.Tap(button);
  // An ordinary spin is still busy after 7.2 seconds, so a wheel at rest this early shows that the
  // fast spin works.
  game.Play(3.3);
  EXPECT_EQ(TextUnderThePointer(), "30");
  EXPECT_TRUE(Event().HasAvailableFreeSpins()) << "The day's own is still there.";
  // Reset follows without waiting for the spin to the chest to end, and must still bring the count
  // to 0.
  for (const char* button : {"DevOpen", "Spin to chest", "DevOpen", "Reset"})
    game.Tap(button);
  EXPECT_EQ(Event().Data().currentSpin, 0);
}

// Spins until the record has counted that many, and no further.
Claim SpinsUpTo(int spins, int vipSpins, double chance) {
  const auto play = [=](EventGame& game) {
    WaitForVip(game);
    const FortuneWheelDataManager& data = Event().Data();
    // The play may start again after the game was killed. If the spin has been counted by then,
    // another one would be paid as well and look like a double payment. With 0 for one of the two
    // counts, the other alone decides.
    if (data.currentSpin >= spins && data.vipSpinsUsed >= vipSpins) return;
    // The wheel may have opened by itself, in which case its button is not needed.
    game.TapIfOffered("FortuneWheelButton", 0.5);
    game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable);
    game.Tap("Spin");
    // A video that was watched up to its reward before the game was killed pays for this spin.
    game.PlayUntil([&] { return Platform::TestAdPanel::OnScreen() || data.currentSpin >= spins; });
    // Free and VIP spins show no panel, so there is nothing to watch and the play just goes on.
    if (Platform::TestAdPanel::OnScreen()) game.WatchAd();
    game.Play(10);
  };
  return {.game = WheelGame(), .play = play, .patience = 0.5, .chance = chance};
}

TEST(Wheel, TheFreeSpinPaysItsChestOnce) {
  // Three kinds of prize, as in the chest without VIP above: coins, a freeze and a power-up.
  EXPECT_EQ(ExpectPaidOnce(SpinsUpTo(1, 0, OnTheChest)).size(), 3u);
}

TEST(Wheel, AVideoSpinPaysOnce) {
  Claim claim = SpinsUpTo(2, 0, OnFewCoins);
  // The free spin has to be out of the way before a video spin is possible. Its 20 coins are not
  // in the expected result, which is the 30 of the second spin alone.
  claim.reach = [](EventGame& game) {
    FixChance(OnFewCoins);
    game.Tap("Spin");
    SitThroughSpin(game);
  };
  EXPECT_THAT(ExpectPaidOnce(claim), ElementsAre(Pair("coins", 30)));
}

TEST(Wheel, TheVipSpinPaysOnce) {
  Claim claim = SpinsUpTo(0, 1, OnFewCoins);
  claim.reach = BuyVip;
  // The VIP spin pays from the first step of the ladder, 20 coins, like the free one.
  EXPECT_THAT(ExpectPaidOnce(claim), ElementsAre(Pair("coins", 20)));
}

}  // namespace
