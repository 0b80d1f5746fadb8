// Outside services that say nothing, say it late or say it twice: the player gets on all the same.
#include <gmock/gmock.h>

#include "ads/AdUnitAvailabilityController.h"
#include "ads/RewardedVideoManager.h"
#include "ads/ui/BlockerActivator.h"
#include "engine/base/Time.h"
#include "engine/draw/Screen.h"
#include "engine/sound/Audio.h"
#include "framework/RemoteConfig.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/level/LevelRuntimeData.h"
#include "platform/StandIn.h"
#include "platform/ads/LocalAdNetwork.h"
#include "platform/ads/TestAdPanel.h"
#include "platform/helpdesk/LocalHelpDesk.h"
#include "platform/mail/LocalMail.h"
#include "platform/popups/AlertPanel.h"
#include "platform/store/LocalStore.h"
#include "presentation/audio/GameSoundsConfiguration.h"
#include "services/support/views/ZendeskSupportUIVariant.h"
#include "store/catalog/StoreUtility.h"
#include "store/shop/Shelf.h"
#include "support/InSettings.h"
#include "support/Observed.h"

namespace {

using Metagame::DataManager;
using Metagame::GameFlowState;
using Platform::AlertPanel;
using Platform::StandIn;
using Platform::TestAdPanel;

constexpr double Patience = 60;  // of a player, in seconds

// The service, and how its silent requests begin.
struct Silence {
  // The beginning is compared with the names of requests, so when `about` is left out the whole
  // service is silent.
  std::string service, about;

  // Consent with "LoadAndShow" becomes {"standIns": {"Consent": {"repeats": true, "silent":
  // "LoadAndShow"}}}. Both texts go in unescaped, so they must not contain quotes. With "repeats"
  // the answers that do come are given twice.
  std::string AsProfile() const {
    return R"({"standIns": {")" + service + R"(": {"repeats": true, "silent": ")" + about + R"("}}})";
  }
};

void PrintTo(const Silence& silence, std::ostream* out) {
  *out << silence.service << " " << silence.about;
}

// In long frames, since minutes pass. The system's own dialogs and late advertisements are closed as they
// come.
void PlayOn(WholeGame& game, double seconds) {
  // Measured on the game's steady clock, so two seconds are about 40 frames of 0.05. At most one
  // dialog and one advertisement are closed before each frame, and an advertisement only once it
  // is over.
  for (const double end = game.clock.steady + seconds; game.clock.steady < end; game.Frame(0.05)) {
    if (AlertPanel* dialog = AlertPanel::Newest()) dialog->Press(AlertPanel::Button::Positive);
    if (TestAdPanel* ad = TestAdPanel::OnScreen(); ad && ad->IsOver()) ad->Close();
  }
}

// Checks what a lost advertisement could leave behind: changed sound, altered time and a blocker
// over the screen. The volume is compared with the configured one, which need not be 1.
void ExpectTheGameIsFree() {
  EXPECT_EQ(Engine::Audio::Volume(),
            Metagame::GameConfiguration::Get().SoundsConfiguration->globalAudioListenerVolume);
  EXPECT_FLOAT_EQ(Engine::Time::Scale(), 1);
  EXPECT_FALSE(Engine::Scenes::Find<Ads::BlockerActivator>());
}

// An impatient player, who taps the middle of the screen now and then.
bool GetsOn(WholeGame& game, const std::function<bool()>& isFree) {
  // Asks before the first tap, so a game that is already free is left alone. Otherwise it taps
  // about every two seconds and gives up after 60.
  for (const double end = game.clock.steady + Patience; game.clock.steady < end; PlayOn(game, 2)) {
    if (isFree()) return true;
    game.finger.Tap(Engine::Screen::Size() / 2);
  }
  return false;
}

// The button must be within reach of the finger, so a home screen that is covered by something
// does not count.
bool IsAtHome(const WholeGame& game) {
  return game.finger.CanTap("PlayButton");
}

// --- at launch ---

std::vector<Silence> AtLaunch() {
  std::vector<Silence> all;
  // Runs only so that StandIn::All has services to list. It is gone when this function returns,
  // before the test starts games of its own.
  const WholeGame game({.level = 5});
  for (const StandIn* service : StandIn::All())
    all.push_back({service->ServiceName()});
  // Quiet only after they have begun.
  for (const Silence& later : {Silence{"Consent", "LoadAndShow"},
                               {"Consent", "onLoadAndShow"},
                               {"RemoteConfig", "Fetch"},
                               {"RemoteConfig", "Activate"}})
    all.push_back(later);
  return all;
}

TEST(SilentServices, TheGameStartsWithoutAnyOfThemAndTakesALateAnswer) {
  for (const Silence& silence : AtLaunch()) {
    SCOPED_TRACE(testing::PrintToString(silence));
    WholeGame game(
        {.profiles = {"europe", silence.AsProfile()}, .level = 5});  // within a minute, or it throws
    PlayOn(game, 1);
    ExpectTheGameIsFree();
    EXPECT_TRUE(IsAtHome(game)) << game.Texts();
    // Taken before the late answer, which must neither add coins nor cost any.
    const int coins = AmountOwned("coins");
    const bool sells = silence.service != "Store";
    // Silence of any one of these three is enough to leave the player without a rewarded video;
    // the other services must not matter to it.
    const bool advertises = !std::set<std::string>{"AdNetwork", "Admob", "Max"}.contains(silence.service);
    PlayOn(game, Patience / 2);
    EXPECT_EQ(Store::StoreUtility::IsStoreReady(), sells);
    EXPECT_EQ(Ads::RewardedVideoManager::IsRewardedAvailable(), advertises);
    // Must hold even while RemoteConfig itself is the silent one, or whatever waits for its values
    // would wait for good.
    EXPECT_TRUE(Quillon::RemoteConfig::Instance().IsSettled()) << "events can begin";

    // Lets the answers held back so far arrive. From here on nothing may be missing any more,
    // whichever service was silent.
    StandIn::Named(silence.service).Speak();
    PlayOn(game, 10);
    ExpectTheGameIsFree();
    EXPECT_TRUE(IsAtHome(game)) << game.Texts();
    EXPECT_TRUE(Store::StoreUtility::IsStoreReady());
    EXPECT_TRUE(Ads::RewardedVideoManager::IsRewardedAvailable());
    EXPECT_EQ(AmountOwned("coins"), coins);
  }
}

// --- at the moments when a player waits ---

void OpenVideosForCoins(WholeGame& game) {
  // A video has to be available before the button for it is looked for. A failed ASSERT leaves
  // only this helper, and the calling test goes on.
  ASSERT_TRUE(game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable, 30));
  game.Tap("CoinsButton");
  game.Play(0.7);
  game.Back();
  game.Play(0.7);
}

// How the network falls silent before or during a video. It has paid once in the end, whatever it said.
TEST(SilentServices, AVideoThatIsLostLetsThePlayerGoAndPaysOnce) {
  // The last text is the beginning of no request, so there nothing is held back and only the
  // repetition is tested. "Show" must be silenced before the tap, the others once the
  // advertisement is on screen.
  for (const char* about : {"Show", "Rewarded", "Closed", "", "nothing, but twice"}) {
    SCOPED_TRACE(about);
    const bool showsIt = about != std::string("Show");
    WholeGame game({.profiles = {"ads"}, .level = 4, .items = {{"coins", 0}}});
    auto& network = Platform::LocalAdNetwork::Instance();
    // With answers given twice, a reward that is counted twice would show as 50 coins at the end
    // instead of 25.
    network.repeats = true;
    OpenVideosForCoins(game);
    if (!showsIt) network.FallSilent(about);
    game.Tap("WatchForCoins");
    if (showsIt) {
      ASSERT_TRUE(game.PlayUntil(TestAdPanel::OnScreen));
      network.FallSilent(about);
    }
    const auto canAsk = [&] { return game.finger.CanTap("WatchForCoins"); };
    EXPECT_TRUE(GetsOn(game, canAsk));
    ExpectTheGameIsFree();

    network.Speak();
    PlayOn(game, 10);
    // The coins are either there by now or still owed. If owed, the next tap must pay them at
    // once, without another video.
    if (AmountOwned("coins") == 0) {
      EXPECT_TRUE(GetsOn(game, canAsk));
      game.Tap("WatchForCoins");
      EXPECT_FALSE(TestAdPanel::OnScreen()) << "one has been watched";
      game.Play(2);
    }
    EXPECT_EQ(AmountOwned("coins"), 25);
    ExpectTheGameIsFree();
  }
}

TEST(SilentServices, AVideoStillPaysLateWhenNoOtherCouldBeLoadedMeanwhile) {
  WholeGame game({.profiles = {"ads"}, .level = 4, .items = {{"coins", 0}}});
  auto& network = Platform::LocalAdNetwork::Instance();
  OpenVideosForCoins(game);
  game.Tap("WatchForCoins");
  ASSERT_TRUE(game.PlayUntil(TestAdPanel::OnScreen));
  // Only the word about the reward is held back, so the advertisement still ends and PlayOn closes
  // it. With NoFill no other video can take its place, and the button must work for the owed
  // reward alone.
  network.FallSilent("Rewarded");
  network.Set(Platform::AdFormat::Rewarded, Platform::AdBehaviour::NoFill);
  PlayOn(game, Patience);  // long enough for it to end and for others to fail
  EXPECT_EQ(AmountOwned("coins"), 0);

  network.Speak();
  PlayOn(game, 1);
  game.Tap("WatchForCoins");
  game.Play(2);
  EXPECT_EQ(AmountOwned("coins"), 25);
}

TEST(SilentServices, ALevelGoesOnWhenItsVideoIsLost) {
  // Each text is both the name of the button and the kind of wait: a freeze during the running
  // level, or a revival after it is lost. Starting with no freeze and no coins leaves the video as
  // the way to get either.
  for (const char* wait : {"freeze", "ReviveForVideo"}) {
    SCOPED_TRACE(wait);
    WholeGame game({.profiles = {"ads"}, .level = 30, .items = {{"freeze", 0}, {"coins", 0}}});
    game.OpenLevel();
    ASSERT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
    ASSERT_TRUE(game.PlayUntil(Ads::RewardedVideoManager::IsRewardedAvailable, 30));
    Platform::LocalAdNetwork::Instance().FallSilent("Show");
    const bool isLost = wait == std::string("ReviveForVideo");
    // Takes so much off the timer that the level is lost, which brings up the offer to revive.
    if (isLost) DataManager::Get()->DecreaseTimer(10'000);
    game.Tap(wait);
    EXPECT_TRUE(GetsOn(game, [&] { return game.finger.CanTap(wait); }));
    ExpectTheGameIsFree();
    Platform::LocalAdNetwork::Instance().Speak();
    PlayOn(game, 10);
    if (!isLost) game.Tap("Resume");  // the late video has paused the level
    // The same button once more: the video that came late must now count and bring the level back
    // to its running timer.
    game.Tap(wait);
    PlayOn(game, 1);
    EXPECT_TRUE(ComesTo(game, GameFlowState::LevelTimerRunning));
  }
}

TEST(SilentServices, APurchaseLetsThePlayerGoAndArrivesOnce) {
  // The stages of a purchase, each silenced in a game of its own. Whichever one hangs, the player
  // must be able to leave the shop, and the coins must arrive after all.
  for (const char* about : {"Purchase", "Pay", "Deliver", "Confirm"}) {
    SCOPED_TRACE(about);
    WholeGame game({.level = 5, .items = {{"coins", 0}}});
    auto& store = Platform::LocalStore::Instance();
    store.repeats = true;
    game.Play(1);
    game.Tap("StoreTab");
    store.FallSilent(about);
    TapPrice(game, "mini");
    PlayOn(game, Patience + 1);
    // Depending on the stage that hangs, the purchase may or may not have been reported by now, so
    // this button is optional.
    if (game.finger.CanTap("PurchaseOk")) game.Tap("PurchaseOk");
    game.Tap("HomeTab");
    store.Speak();
    PlayOn(game, 10);
    // One pack. Since the store repeats its answers, counting a delivery twice would give 2500.
    EXPECT_EQ(AmountOwned("coins"), 1250);
    // A new start gives the store another chance to deliver the same purchase, which must not pay
    // again.
    game.Restart();
    PlayOn(game, 10);
    EXPECT_EQ(AmountOwned("coins"), 1250);
  }
}

TEST(SilentServices, ARestoreLetsThePlayerGoAndArrivesOnce) {
  for (const char* about : {"Restore", "Deliver"}) {
    SCOPED_TRACE(about);
    // Before the game starts, the account gets a purchase that is paid and confirmed. Restoring
    // then has something to find that is no longer an open purchase.
    WholeGame game({.level = 5, .items = {{"coins", 0}}, .saved = [] {
                      Platform::LocalStoreAccount account;
                      account.Open(Platform::LocalStore::Instance().accountPath);
                      account.Pay("com.trayaway.game.noadscoins", 0, 0);
                      account.Confirm(account.Transactions().back().id);
                    }});
    auto& store = Platform::LocalStore::Instance();
    store.repeats = true;
    game.Play(1);
    TapInSettings(game, "RemoveAds");
    store.FallSilent(about);
    game.Tap("Restore");
    EXPECT_TRUE(game.PlayUntil([&] { return game.Sees("couldn’t be restored"); }, Patience));
    game.Tap("OK");
    store.Speak();
    PlayOn(game, 10);
    EXPECT_TRUE(Ads::AdUnitAvailabilityController::IsNoAdsItemPurchased());
    // Restoring brings back the removal of advertisements but not the coins sold with it.
    EXPECT_EQ(AmountOwned("coins"), 0);
  }
}

TEST(SilentServices, TheHelpCentreCanBeTriedAgain) {
  WholeGame game({.profiles = {R"({"records": {"AppDeclinationAndroid": {"faqIDs": [200]}}})"}, .level = 5});
  auto& desk = Platform::HelpDesk::LocalHelpDesk::Instance();
  desk.FallSilent("GetHelpCenter");
  TapInSettings(game, "ContactUs");
  // Has 30 seconds to appear, and is tapped while the desk is still silent. Only the Speak that
  // follows lets the articles come.
  game.Tap("Retry", Patience / 2);
  desk.Speak();
  game.Tap("Article_211");
}

TEST(SilentServices, ThePrivacyChoicesTheDeletionAndATicketCanBeLeftAndTriedAgain) {
  WholeGame game(
      {.profiles = {"europe", R"({"records": {"AppDeclinationAndroid": {"faqIDs": []}}})"}, .level = 5});
  // Makes a condition for one button, to be handed to a waiting loop or called on the spot with a
  // second pair of brackets.
  const auto isFree = [&game](const char* button) {
    return [&game, button] { return game.finger.CanTap(button); };
  };
  PlayOn(game, 1);
  TapInSettings(game, "Legal");
  StandIn::Named("Consent").FallSilent();
  game.Tap("ConsentForm");
  EXPECT_TRUE(GetsOn(game, isFree("ConsentForm")));
  StandIn::Named("Consent").Speak();
  PlayOn(game, 2);

  Platform::LocalMail::Instance().FallSilent();
  // Has to be announced before the deletion is tried, since an error that no test has asked for
  // counts as a failure.
  game.Allow("doesn't answer");
  game.Tap("DeleteAccount");
  game.Tap("ConfirmDeletion");
  EXPECT_TRUE(game.PlayUntil(isFree("TryLater"), Patience));
  game.Tap("TryLater");
  Platform::LocalMail::Instance().Speak();
  PlayOn(game, 2);
  EXPECT_TRUE(isFree("DeleteAccount")()) << "The late answer deletes nothing.";
  game.Back();

  auto& desk = Platform::HelpDesk::LocalHelpDesk::Instance();
  TapInSettings(game, "ContactUs");
  auto& form = game.Find<Quillon::Support::ZendeskSupportUIVariant>();
  form.name.field->SetText("Ada");
  form.email.field->SetText("ada@example.com");
  form.message.field->SetText("Hello");
  desk.FallSilent();
  game.Tap("SendTicket");
  // While the ticket is on its way the button is locked, and it must come free within 30 seconds
  // although no answer arrives. The second attempt then goes through.
  EXPECT_FALSE(isFree("SendTicket")());
  EXPECT_TRUE(game.PlayUntil(isFree("SendTicket"), Patience / 2));
  desk.Speak();
  game.Tap("SendTicket");
  game.Tap("TicketDone");
}

}  // namespace
