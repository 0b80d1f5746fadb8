/*
 * Plays whole games that share one folder as their cloud account, to show what a player sees when
 * progress moves between devices. A test usually puts a record into the folder, starts a game with
 * the profile from Account, and delays or fails the service through LocalSavedGames. When the
 * record arrives decides the outcome: during the start it is applied quietly, later it is
 * announced, and in a paused level it waits. The rest covers purchases, kills, damaged bytes and
 * records from newer releases.
 */
#include <gmock/gmock.h>

#include "CloudRecords.h"
#include "cloudsave/service/CloudData.h"
#include "engine/base/Device.h"
#include "engine/base/Time.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/progress/WisdomController.h"
#include "metagame/segmentation/PlayerProfileData.h"
#include "platform/store/LocalStore.h"
#include "screens/LoomwickView.h"
#include "services/deletion/DeleteAccountManager.h"
#include "store/catalog/StoreUtility.h"
#include "support/TemporaryFolder.h"
#include "support/Tester.h"
#include "support/WholeGame.h"

namespace {

using namespace CloudTest;
using Metagame::DataManager;
using testing::HasSubstr;

// Each whole game has files of its own; all are signed in to one account.
class TwoDevices : public testing::Test {
 protected:
  std::string Account() const {
    // The path goes into the JSON as it is, so it must not contain quotes or backslashes.
    return R"({"standIns": {"SavedGames": {"folder": ")" + account.Path() + "\"}}}";
  }
  void GivenInCloud(int level, int coins) const {
    // Names the path itself, because the tests call this before a game has pointed the saved games
    // at the folder.
    PutInCloud(Holding(Player(level, coins)), account.Path() + "/saved_games_data");
  }
  static int Level() { return DataManager::Get()->GlobalLevelIndex(); }
  static int Coins() { return DataManager::Get()->GetInventoryAmountOf("coins"); }
  static void PayForCoins(WholeGame& game) {
    game.PlayUntil(Store::StoreUtility::IsStoreReady);
    DataManager::Get()->PurchaseProduct("com.trayaway.game.coins.mega", "Menu", "full", nullptr, nullptr);
    game.Tap("Buy");
  }
  static int BuyCoins(WholeGame& game) {
    const int before = Coins();
    PayForCoins(game);
    // The delivery comes some frames after the tap, so the gain can only be measured once the
    // coins have risen.
    game.PlayUntil([&] { return Coins() > before; });
    return Coins() - before;
  }

  TemporaryFolder account;
};

TEST_F(TwoDevices, ANewDeviceTakesTheProgressOfTheFirst) {
  int coins = 0, wisdom = 0;
  // More coins than the phone has but a lower level, so the phone's record must win.
  GivenInCloud(3, 9000);
  {
    // The block ends the first game before the second starts: both use the same singletons, such
    // as DataManager.
    WholeGame phone({.profiles = {"ads", Account()}, .level = 4, .items = {{"coins", 777}}});
    EXPECT_EQ(Level(), 4) << "the better record is this one";
    Screens::LoomwickView::Get()->UpdateSettingsFromCloudData(false, true, true);
    phone.WinLevel();
    phone.PlayUntil([] { return LevelInCloud() == 5; });
    BuyCoins(phone);
    phone.Play(0.5);
    coins = Coins(), wisdom = Metagame::WisdomController::Instance().WisdomPoints();
  }
  WholeGame tablet({.profiles = {"ads", "tester", Account()}});
  tablet.Play(1);
  // The record came in during the start, so the game opens at level 5 without announcing it.
  EXPECT_THAT(tablet.Texts(),
              testing::AllOf(HasSubstr("Level 5"), testing::Not(HasSubstr("Progress loaded"))));

  // After a kill, only what has been stored is left. The purchase, the wisdom points and the music
  // switched off on the phone must all have come with the record and been kept.
  tablet.Kill();
  tablet.Start();
  EXPECT_EQ(Level(), 5);
  EXPECT_EQ(Coins(), coins);
  EXPECT_TRUE(DataManager::Get()->PlayerProfileData().purchasedAtLeastOneIAP);
  EXPECT_EQ(Metagame::WisdomController::Instance().WisdomPoints(), wisdom);
  EXPECT_FALSE(Screens::LoomwickView::Get()->GetSettingsForCloudData().music);

  Tester::Open(tablet, "Cloud Data");
  Tester::Press(tablet, "Log relevant cloud data");
  EXPECT_THAT(Tester::Page(), testing::AllOf(HasSubstr("Ready"), HasSubstr("AndroidRemoteDataProvider"),
                                             HasSubstr("\"globalLevelIndex\": 5")));
}

TEST_F(TwoDevices, APurchaseThatComesAtTheNextStartReachesTheCloud) {
  WholeGame game({.profiles = {"ads", Account()}, .level = 4});
  // The purchase is paid for but its delivery never arrives, so the coins come only after the
  // restart.
  Platform::LocalStore::Instance().FallSilent("Deliver");
  PayForCoins(game);
  game.Play(1);
  game.Restart();
  game.Play(1);
  EXPECT_GT(Coins(), 10000);
  // Exactly one upload follows, though the start and the delivery both touch the record.
  EXPECT_EQ(LocalSavedGames::Instance().CountRequests("Commit"), 1);
}

TEST_F(TwoDevices, KilledBetweenAdoptingAndApplyingItIsStillTaken) {
  GivenInCloud(8, 500);
  WholeGame game({.profiles = {"ads", Account()}, .level = 4, .prepare = [] {
                    LocalSavedGames::Instance().seconds = 4;
                  }});
  game.OpenLevel();
  game.Tap("PauseButton");
  // ShouldSync turns false once the record is adopted. The level is paused, so it is not applied
  // yet and the game still shows 4 when it is killed.
  game.PlayUntil([] { return !Brisoka::CloudData::CloudData::Instance().ShouldSync(); }, 20);
  game.Frames(2);
  ASSERT_EQ(Level(), 4);

  game.Kill();
  game.setup.prepare = [] { LocalSavedGames::Instance().fails = true; };  // no second chance from there
  game.Start();
  // With the service failing, the record can only have come from the copy on the device.
  EXPECT_EQ(Level(), 8);
  EXPECT_EQ(Coins(), 500);
}

TEST_F(TwoDevices, ProgressThatArrivesLaterIsAnnounced) {
  GivenInCloud(8, 500);
  WholeGame game({.profiles = {"ads", Account()}, .level = 4, .prepare = [] {
                    // Each answer takes four seconds, so signing in and fetching together outlast
                    // the start.
                    LocalSavedGames::Instance().seconds = 4;
                  }});
  EXPECT_EQ(Level(), 4) << "the start waits for five seconds only";
  game.PlayUntil([&] { return game.Sees("Progress loaded"); }, 20);
  game.Play(0.5);
  // The game stands still behind the message until the player taps OK.
  EXPECT_EQ(Engine::Time::Scale(), 0);

  game.Tap("OK");
  game.Play(0.5);
  EXPECT_EQ(Engine::Time::Scale(), 1);
  EXPECT_THAT(game.Texts(), testing::AllOf(HasSubstr("Level 8"), HasSubstr("500")));
}

TEST_F(TwoDevices, WhatWasBoughtAndWonMeanwhileIsAddedToTheProgress) {
  GivenInCloud(41, 500);
  // Without saved games on the device, the phone plays on as a new player while 41 waits in the
  // cloud.
  WholeGame phone(
      {.profiles = {"ads", Account()}, .prepare = [] { LocalSavedGames::Instance().present = false; }});
  phone.Allow("This device has no saved games");
  phone.WinLevel();
  const int before = Coins(), bought = BuyCoins(phone);
  // Spends what was there before the purchase, so the balance is exactly the coins bought. The sum
  // expected below is 500 + bought, with nothing taken off for the coins spent.
  DataManager::Get()->GetInventoryManager().ChangeInventoryItemAmount("coins", -before, true);
  DataManager::Get()->GetInventoryManager().ChangeInventoryItemAmount("powerup1", 2, true);
  EXPECT_TRUE(DataManager::Get()->PlayerProfileData().purchasedAtLeastOneIAP);

  // From the next start on the saved games are there, and the first merge can happen.
  phone.setup.prepare = nullptr;
  phone.Quit();
  phone.PassDays(1);
  phone.Start();
  EXPECT_EQ(Level(), 41);
  EXPECT_EQ(Coins(), 500 + bought) << "all of it, though a new player's coins are spent";
  EXPECT_EQ(DataManager::Get()->GetInventoryAmountOf("powerup1"), 2);
  EXPECT_TRUE(DataManager::Get()->PlayerProfileData().purchasedAtLeastOneIAP);

  phone.Restart();
  // What was added is added once: another start must not bring a second helping.
  EXPECT_EQ(Coins(), 500 + bought);
}

TEST_F(TwoDevices, NothingIsAddedToWhatMayBeAnEarlierStateOfTheSameGame) {
  GivenInCloud(4, 900);
  WholeGame game({.profiles = {"ads", Account()}, .level = 4, .items = {{"coins", 777}}});
  // At the same level the larger purse wins, so 900 replaces 777. Adding them to 1677 could count
  // the same coins twice.
  EXPECT_EQ(Coins(), 900);
}

TEST_F(TwoDevices, ALevelThatIsWonAfterTheProgressHasComeCountsAsItself) {
  GivenInCloud(41, 500);
  WholeGame game(
      {.profiles = {"ads", Account()}, .prepare = [] { LocalSavedGames::Instance().seconds = 4; }});
  ASSERT_EQ(Level(), 1);
  game.PlayUntil([&] { return Level() == 41; }, 30);
  game.Tap("OK");
  // The level on the screen was begun before the progress came. Winning it must not count as
  // winning 41, which would lead to 42.
  game.WinLevel();
  EXPECT_EQ(Level(), 41);
}

TEST_F(TwoDevices, ProgressThatArrivesAtTheResultsIsOnTheirButton) {
  GivenInCloud(32, 500);
  WholeGame game({.profiles = {"ads", Account()}, .level = 14, .prepare = [] {
                    // Slow enough for the record to arrive only when the level has been won and
                    // the results are open.
                    LocalSavedGames::Instance().seconds = 6;
                  }});
  game.WinLevel();
  game.Tap("OK", 20);
  game.Play(1);
  // The button has to change as a whole: it names the adopted level and shows no "Extra hard".
  EXPECT_THAT(game.Texts(), testing::AllOf(HasSubstr("Level complete!"), HasSubstr("Level 32"),
                                           testing::Not(HasSubstr("Extra hard"))));
}

TEST_F(TwoDevices, ProgressThatArrivesLaterUnlocksTheEvents) {
  GivenInCloud(70, 500);
  WholeGame game({.profiles = {"ads", Account()},
                  .level = 4,
                  .prepare = [] { LocalSavedGames::Instance().seconds = 4; },
                  .events = {"*"}});
  ASSERT_TRUE(game.Sees("Unlocks at level"));
  game.PlayUntil([] { return Level() == 70; }, 20);
  // The events must unlock in the running game, without a restart.
  game.Play(2);
  EXPECT_THAT(game.Texts(), testing::Not(HasSubstr("Unlocks at level")));
}

TEST_F(TwoDevices, AfterAStartWithoutANetworkTheFirstWinWithOneIsSaved) {
  WholeGame game({.profiles = {"ads", "offline", Account()}, .level = 4});
  game.Allow("without a network");
  // Lets signing in give up for want of a network first; that must not count as a refusal by the
  // account.
  game.Play(4);
  Engine::Device::Current().network = Engine::Device::Network::Local;
  game.WinLevel();
  EXPECT_TRUE(game.PlayUntil([] { return LevelInCloud() == 5; }, 5));
}

TEST_F(TwoDevices, DamagedCloudBytesLoseNothing) {
  account.Write("saved_games_data",
                Engine::ToText(Binary::SerializeToByteArray(Holding(Player(90)))).substr(0, 900));
  WholeGame game({.profiles = {"ads", Account()}, .level = 4, .items = {{"coins", 777}}});
  game.Play(0.5);
  EXPECT_TRUE(game.Logged("ends too early"));
  EXPECT_EQ(Level(), 4);
  EXPECT_EQ(Coins(), 777);
  // Bytes that can't be read hold nothing to keep, so the local record replaces them. A record
  // from a newer release is treated differently, as the next test shows.
  EXPECT_EQ(LevelInCloud(), 4);
}

TEST_F(TwoDevices, WhatANewerReleaseHasSavedIsNotWrittenOverButCanBeDeleted) {
  const std::string newer = SavedByANewerRelease();
  account.Write("saved_games_data", newer);
  WholeGame game({.profiles = {"ads", Account()}, .level = 4});
  game.WinLevel();
  game.Play(2);
  EXPECT_TRUE(game.Logged("CloudDataAdsV3"));
  EXPECT_EQ(Level(), 5);
  // Compares all the bytes: the win at level 5 is kept on the device, and the newer record stays
  // untouched.
  EXPECT_EQ(Engine::Files::ReadAll(SavedGamePath()), newer);

  Quillon::Modules::DeleteAccount::DeleteAccountManager::Instance().ShowPopup();
  game.Frame();
  game.Tap("ConfirmDeletion");
  // Deleting the account needs no understanding of the record, so it removes even this one.
  EXPECT_TRUE(game.PlayUntil([] { return !Engine::Files::Exists(SavedGamePath()); }, 5));
}

TEST_F(TwoDevices, NobodyWaitsForASyncThatIsNotUnderWay) {
  // Measures one start on the game's own clock. The games run one after another on the same
  // account folder, so their order matters.
  const auto secondsToStart = [&](const char* profile) {
    WholeGame game({.profiles = {profile, Account()}, .level = 4});
    game.Allow("A newer release of the game has saved this");
    return game.clock.steady;
  };
  // Cloud saving is switched off here, which gives the time that a start takes without any sync.
  const double without = secondsToStart(R"({"records": {"GameConfiguration": {"CloudSaveEnabled": false}}})");
  // A tolerance of one second is well below the five that a start may wait for a sync.
  EXPECT_NEAR(secondsToStart("{}"), without, 1);
  // Has to come before the start with "ads" below, which may upload.
  EXPECT_TRUE(Engine::Files::List(account.Path()).empty())
      << "a game that lives on purchases uploads nothing";
  EXPECT_NEAR(secondsToStart("ads"), without, 1) << "its own record has won";
  account.Write("saved_games_data", SavedByANewerRelease());
  EXPECT_NEAR(secondsToStart("ads"), without, 1) << "this one can't be taken";
}

}  // namespace
