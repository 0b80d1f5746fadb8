/*
 * Runs the cloud service against local versions of the stores, from launch through commit, merge
 * and upload to clearing. A test usually puts records into Preferences, the saved game's file or
 * the keychain, launches, commits through AdapterOfTest and lets the stage play so that the
 * asynchronous steps can finish. What it then checks is the live dictionary, the stored bytes, the
 * number of requests and the log. Stored records and the platform must be in place before the
 * launch that is to find them; failures and delays are switched on and off in between.
 */
#include <gmock/gmock.h>

#include "CloudRecords.h"
#include "cloudsave/game/LwkAdBasedCloudDataController.h"
#include "cloudsave/game/LwkHighestLevelConflictResolution.h"
#include "cloudsave/stores/DesktopProviders.h"
#include "cloudsave/stores/IosRemoteDataProvider.h"
#include "cloudsave/stores/Keychain.h"
#include "engine/base/Device.h"
#include "engine/data/Encoding.h"
#include "metagame/config/GameConfiguration.h"
#include "support/SmallFlow.h"

namespace {

using namespace CloudTest;
using Engine::Preferences;
using Service = Brisoka::CloudData::CloudData;

// Pushes bare records without a game behind them, and counts what the service reports back.
struct AdapterOfTest final : CloudDataController {
  int updates = 0, exceptions = 0;

  void Commit(int level) { PushToCloud(std::make_shared<const CloudDataAdsV2>(Player(level))); }
  void OnExceptionRaised(std::exception_ptr, const std::string&) override { ++exceptions; }
  void BroadcastUpdate() override { ++updates; }
};

void LaunchOn(Stage& stage) {
  Service::Instance().Initialize(CloudSyncStrategy::SyncOnce,
                                 std::make_unique<LwkHighestLevelConflictResolution>(),
                                 std::make_unique<LwkVersionableConverter>());
  // The launch goes on over several frames; with a service that answers at once, 0.2 seconds are
  // enough for it.
  stage.Play(0.2);
}

class CloudService : public testing::Test {
 protected:
  void Launch() { LaunchOn(stage); }
  void Commit(int level) {
    adapter.Commit(level);
    stage.Play(0.2);
  }
  int LiveLevel() const { return LevelIn(cloud.LocalCloudDataDictionary()); }
  // The answers are appended, so a callback that comes twice, or both of them, would show, and an
  // empty text means that neither came. The 25 seconds leave room for retries.
  std::string Clear() {
    std::string answer;
    cloud.Clear(
        true, true, [&] { answer += "cleared"; }, [&] { answer += "failed"; });
    stage.Play(25);
    return answer;
  }

  // Declared first, so it is there before the service and the account are asked for and goes only
  // after the adapter.
  Stage stage;
  Service& cloud = Service::Instance();
  LocalSavedGames& account = LocalSavedGames::Instance();
  AdapterOfTest adapter;
};

// The level decides first and coins only break a tie: 118 with 900 coins loses to 120 with none.
// If both are equal, the local record stays and nothing counts as changed. A missing purse loses
// to a single coin, and a marker loses to any record.
TEST_F(CloudService, TheHigherLevelWinsThenTheLargerPurse) {
  CloudDataAdsV2 purseless = Player(5);
  purseless.economyDtoV2.Economy.clear();
  const CloudDataDictionary marker{{CloudDataAdsV2::Key, ObsoleteVersionable()}};
  const struct {
    CloudDataDictionary local, remote;
    bool remoteWins;
  } cases[] = {
      {Holding(Player(118, 900)), Holding(Player(120)), true},
      {Holding(Player(120)), Holding(Player(118, 900)), false},
      {Holding(Player(5, 500)), Holding(Player(5, 500)), false},
      {Holding(Player(5, 500)), Holding(Player(5, 501)), true},
      {Holding(purseless), Holding(Player(5, 1)), true},
      {marker, Holding(Player(2)), true},
      {Holding(Player(2)), marker, false},
  };
  for (const auto& one : cases) {
    const auto [result, changed] = LwkHighestLevelConflictResolution().Resolve(one.local, one.remote);
    EXPECT_EQ(changed, one.remoteWins) << &one - cases;
    // Records of equal level look the same here, so in those cases it is the check of the flag
    // above that tells them apart.
    EXPECT_EQ(LevelIn(result), LevelIn(one.remoteWins ? one.remote : one.local));
  }
}

TEST_F(CloudService, InAGameWithoutCoinsADrawGoesToThisDevice) {
  // With coins in play, 1 against 0 would have made the remote record win.
  Metagame::GameConfiguration::Get().HasCoins = false;
  EXPECT_FALSE(
      LwkHighestLevelConflictResolution().Resolve(Holding(Player(5)), Holding(Player(5, 1))).dataHasChanged);
}

TEST_F(CloudService, AdoptsOnceAndNeverOverwritesABetterRecord) {
  PutInCloud(Holding(Player(30)));
  Launch();
  EXPECT_EQ(cloud.Status(), Status::Ready);
  EXPECT_EQ(LiveLevel(), 0) << "the first commit decides";

  // The cloud's 30 beats the committed 2 and becomes the live record. That uses up the one merge,
  // so the next commit, 31, is simply uploaded.
  Commit(2);
  EXPECT_EQ(LiveLevel(), 30);
  Commit(31);
  EXPECT_EQ(LevelInCloud(), 31);

  // Stands for another device's progress. After the one merge it is no longer adopted, so the live
  // level stays at 32, but the upload still compares and leaves the better 50 alone.
  PutInCloud(Holding(Player(50)));
  Commit(32);
  EXPECT_EQ(LiveLevel(), 32);
  EXPECT_EQ(LevelInCloud(), 50);
  EXPECT_EQ(adapter.updates, 1);
}

// With the merge already done, a launch uploads the local 5 with 500 coins only over a worse
// record: 4 with 900 or 5 with 499, but not an equal or better one. An empty cloud is left empty
// after a merge, because it may have been cleared on purpose; without a merge it is filled.
TEST(CloudServiceAtAStart, UploadsWhatWasWonWithoutANetworkUnlessTheCloudWasEmptied) {
  const struct {
    CloudDataDictionary cloud;
    int uploads;
    bool hasMerged = true;
  } cases[] = {
      {Holding(Player(4, 900)), 1},
      {Holding(Player(5, 499)), 1},
      {Holding(Player(5, 500)), 0},
      {Holding(Player(6)), 0},
      {{}, 0},
      {{}, 1, false},
  };
  for (const auto& one : cases) {
    // Each case gets a stage of its own, so that requests and preferences of the one before don't
    // count. That is why this test does without the fixture.
    Stage stage;
    if (one.hasMerged) Preferences::SetInt(CloudDataSyncOnceStrategy::OneTimeSyncKey, 1);
    Preferences::SetString("data_byte_cloud", Binary::SerializeToBase64(Holding(Player(5, 500))));
    PutInCloud(one.cloud);
    LaunchOn(stage);
    EXPECT_EQ(LocalSavedGames::Instance().CountRequests("Commit"), one.uploads) << &one - cases;
    EXPECT_EQ(LevelInCloud(), one.uploads ? 5 : LevelIn(one.cloud));
  }
}

TEST_F(CloudService, OldFormsAreBroughtUpToDateHereAndInTheCloud) {
  // The local record is JSON under an older key, with older class names in it, and the one in the
  // cloud is binary. Both hold the first version of the record.
  Preferences::SetString("data_cloud", R"({"last_modified": 5,
    "Older": {"$type": "Quillon.Modules.DataCloud2.Versioning.ObsoleteVersionable, TrayAway"},
    "CloudDataAdsV1": {"$type": "Loomwick.CloudSave.Scripts.AdsStrategy.CloudDataAdsV1, TrayAway",
      "levelDto": {"globalLevelIndex": 9}, "economyDtoV1": {}, "tutorialDtoV1": {}, "playerProfileDtoV1": {},
      "skillCategorizationDtoV1": {}, "settingsDtoV1": {}}})");
  CloudDataAdsV1 old;
  old.levelDto.globalLevelIndex = 12;
  old.economyDtoV1 = {.coins = 300, .powerUp4 = 2};
  PutInCloud(Holding(old, "CloudDataAdsV1"));
  Launch();

  EXPECT_FALSE(Preferences::Has("data_cloud"));
  EXPECT_EQ(adapter.updates, 1) << "a committed record is merged at launch";
  // The older record has fixed fields, the newer one named amounts: powerUp4 arrives as "freeze",
  // and amounts that were not set arrive as 0.
  EXPECT_EQ(cloud.Get<CloudDataAdsV2>("CloudDataAdsV2")->economyDtoV2.Economy,
            (Amounts{{"coins", 300}, {"powerup1", 0}, {"powerup2", 0}, {"powerup3", 0}, {"freeze", 2}}));
  // LevelInCloud looks under the new key only, so 12 shows that the file itself was rewritten in
  // the new form.
  EXPECT_EQ(LevelInCloud(), 12);
  EXPECT_EQ(VersionableConverter::LastConversion().convertedFrom, "CloudDataAdsV1");
}

TEST_F(CloudService, ADamagedLocalRecordCountsAsNone) {
  // Four Base64 characters give three bytes, fewer than the header of a stream takes.
  Preferences::SetString("data_byte_cloud", "AAAA");
  Launch();
  EXPECT_TRUE(stage.Logged("ends too early"));
  EXPECT_EQ(cloud.Status(), Status::Ready);
  // The service starts over with the dictionary of a new player, which has this marker in place of
  // a record.
  EXPECT_EQ(TextOf(cloud.LocalCloudDataDictionary().at("CloudDataAdsV1")), "ObsoleteVersionable");
}

TEST_F(CloudService, WithoutSigningInSavesStayOnTheDevice) {
  Engine::Device::Current().network = Engine::Device::Network::None;
  Launch();
  stage.Play(3.2);
  EXPECT_EQ(cloud.Status(), Status::Warning);
  // Signing in is tried three times, spread over about three seconds, before the status turns to
  // Warning.
  EXPECT_EQ(account.CountRequests("Authenticate"), 3);

  Commit(4);
  EXPECT_EQ(LevelIn(Binary::DeserializeBase64(Preferences::GetString("data_byte_cloud"))), 4);
  EXPECT_EQ(LevelInCloud(), 0);
  // Saving locally does not use up the one merge, so the cloud's record can still be taken later.
  EXPECT_TRUE(cloud.ShouldSync());

  // Now there is a network but the account refuses. The first commit asks three more times, which
  // makes six, and the one after that no longer asks.
  Engine::Device::Current().network = Engine::Device::Network::Local;
  account.fails = true;
  Commit(5);
  stage.Play(3.2);
  Commit(6);
  EXPECT_EQ(account.CountRequests("Authenticate"), 6) << "once it has refused, no save asks again";
}

TEST_F(CloudService, ANetworkThatComesWhileSigningInHasRefusedNobody) {
  Engine::Device::Current().network = Engine::Device::Network::None;
  Launch();
  // The network returns about 2.5 seconds after the launch, before signing in has given up. The
  // status ends as Warning all the same, but as the account itself has not refused, the next
  // commit signs in again and uploads.
  stage.Play(2.3);
  Engine::Device::Current().network = Engine::Device::Network::Local;
  stage.Play(1);
  ASSERT_EQ(cloud.Status(), Status::Warning);
  Commit(4);
  EXPECT_EQ(LevelInCloud(), 4);
}

TEST_F(CloudService, AFetchIsTriedThreeTimesAndAConflictGoesToTheUnmergedVersion) {
  Launch();
  // Written after the launch, so only the fetch that the first commit starts will see them. The
  // saved game then has two versions, 30 and 40.
  PutInCloud(Holding(Player(30)));
  PutInCloud(Holding(Player(40)), account.PathOfUnmerged(AndroidRemoteDataProvider::FILE_NAME));
  account.fails = true;
  adapter.Commit(2);
  // Five seconds of failures must neither end the fetch nor let the commit go ahead without it:
  // the live record is still the committed 2 and the merge is still to come.
  stage.Play(5);
  account.fails = false;
  EXPECT_EQ(LiveLevel(), 2);
  stage.Play(2);
  EXPECT_EQ(LiveLevel(), 40);
  // The conflict is settled in the cloud too, where the winner now stands in the saved game's
  // file.
  EXPECT_EQ(LevelInCloud(), 40);
}

TEST_F(CloudService, AFetchThatThrowsIsNotTakenForAnEmptyCloud) {
  // Signs in without trouble and throws only when a saved game is opened, so the error comes up in
  // the middle of the fetch.
  struct BrokenClient final : Platform::SavedGames {
    void Activate() override {}
    Engine::Task<bool> Authenticate() override { co_return true; }
    bool IsAuthenticated() const override { return true; }
    Request OpenWithManualConflictResolution(std::string, ConflictResolver) override {
      throw Engine::IoError("The service has died.");
    }
    Request OpenWithLastKnownGood(std::string) override { return {}; }
    Request ReadBinaryData(Metadata) override { return {}; }
    Request CommitUpdate(Metadata, std::string, Engine::Bytes) override { return {}; }
    void Delete(const Metadata&) override {}
  } client;
  AndroidRemoteDataProvider store(client);
  // The callback must not run. An empty dictionary would look like a cloud without a record, and
  // that is one the service may fill.
  store.GetData([](CloudDataDictionary) { ADD_FAILURE(); });
  EXPECT_TRUE(stage.Logged("Get data error: The service has died."));
}

TEST_F(CloudService, UploadsTakeTurnsAndSendTheLatest) {
  AndroidRemoteDataProvider store(account);
  store.Initialize({});
  stage.Play(0.1);
  // From here on answers take time, so the second and third save arrive while the first is still
  // under way.
  account.seconds = 1;
  for (int level : {2, 3, 4})
    store.SaveData(Holding(Player(level)));
  stage.Play(2.5);
  // One commit carries level 4, the last record handed over, although the upload began for level
  // 2. The record is thus chosen when it is sent and not when the save is asked for.
  EXPECT_EQ(account.CountRequests("Commit"), 1);
  EXPECT_EQ(LevelInCloud(), 4);
}

TEST_F(CloudService, WhatWasClearedStaysClearedThoughAnUploadWasStillTrying) {
  Launch();
  Commit(4);
  // Goes through the adapter and not the fixture's Commit, which would play the stage: the save of
  // level 5 has to be unfinished when the service begins to fail.
  adapter.Commit(5);
  stage.PlayUntil([&] { return account.CountRequests("Read") == 3; });
  account.fails = true;
  stage.Play(1);
  account.fails = false;

  // Clear plays on for 25 seconds, long enough for a leftover retry to write the record back if it
  // had not been called off.
  EXPECT_EQ(Clear(), "cleared");
  EXPECT_TRUE(Engine::Files::List(account.folder).empty());
  EXPECT_FALSE(Preferences::Has("data_byte_cloud"));
}

TEST_F(CloudService, AClearingThatFailsSaysSo) {
  EXPECT_EQ(Clear(), "failed") << "not in use";
  Launch();
  Commit(4);
  account.fails = true;
  EXPECT_EQ(Clear(), "failed");

  account.fails = false;
  account.seconds = 1;
  stage.afterFrame = [&] { account.fails = true; };  // it opens, and then the deletion throws
  EXPECT_EQ(Clear(), "failed");
  EXPECT_TRUE(stage.Logged("Clear data error"));
  // The failed deletion leaves the saved game as it was.
  EXPECT_EQ(LevelInCloud(), 4);
}

TEST_F(CloudService, ARecordWaitsWhileTheLevelIsPaused) {
  SmallFlow flow(stage, 10);
  LwkAdBasedCloudDataController controller(*flow.data, {});
  PutInCloud(Holding(Player(30, 700)));
  Launch();
  flow.Open();
  // Starts the merge, whose result arrives while the pause panel is open. The second commit, still
  // at level 10, must neither apply the waiting record nor push it aside.
  controller.CommitGameDataAndPushToCloud(false);
  flow.data->ShowPauseGamePanel();
  stage.Play(0.2);
  controller.CommitGameDataAndPushToCloud(false);
  EXPECT_EQ(flow.data->GlobalLevelIndex(), 10);

  // Answering the panel ends the wait, and the level and coins of the cloud's record are applied
  // together.
  flow.screens->yes();
  EXPECT_EQ(flow.data->GlobalLevelIndex(), 30);
  EXPECT_EQ(flow.Owned("coins"), 700);
}

TEST_F(CloudService, APurchaseThatIsSavedDuringTheLaunchDoesNotEndIt) {
  SmallFlow flow(stage, 10);
  LwkAdBasedCloudDataController controller(*flow.data, {});
  std::vector<bool> fromLaunch;
  flow.hub->OnDataUpdatedFromCloudEvent.Add([&](bool isLaunch) { fromLaunch.push_back(isLaunch); });
  PutInCloud(Holding(Player(30)));
  Launch();
  // Both commits come before the merge has an answer. Exactly one update may follow, and it still
  // has to count as part of the launch.
  controller.CommitGameDataAndPushToCloud(true);
  controller.CommitGameDataAndPushToCloud(false);
  stage.Play(0.2);
  EXPECT_THAT(fromLaunch, testing::ElementsAre(true));
}

TEST_F(CloudService, AMissedRecordNeverSetsThePlayerBack) {
  Preferences::SetString("data_byte_cloud", Binary::SerializeToBase64(Holding(Player(30))));
  // Marks the local record as adopted but not yet applied, the state that a game killed in between
  // leaves behind.
  Preferences::SetInt(Service::PendingKey, 1);
  SmallFlow flow(stage, 45);
  Launch();
  LwkAdBasedCloudDataController(*flow.data, {}).ApplyMissedUpdate();
  // The game at 45 is ahead of the missed 30, so nothing is applied, and the mark goes so that it
  // is not tried again at each start.
  EXPECT_EQ(flow.data->GlobalLevelIndex(), 45);
  EXPECT_FALSE(Preferences::Has(Service::PendingKey));
}

TEST_F(CloudService, TheDevelopersStoresGiveBackWhatTheyGot) {
  // These stores answer before the call returns, so the stage is never played here. After
  // clearing, GetData still calls back, with a dictionary that has no record, which LevelIn turns
  // into 0.
  const auto json = std::make_shared<CloudDataJsonSerializer>();
  PlayerPrefsRemoteProvider preferences(json);
  DesktopFileRemoteProvider binary(json, true), text(json, false);
  for (IRemoteDataProvider* store :
       std::initializer_list<IRemoteDataProvider*>{&preferences, &binary, &text}) {
    std::vector<int> levels;
    const auto note = [&](const CloudDataDictionary& record) { levels.push_back(LevelIn(record)); };
    store->SaveData(Holding(Player(7)));
    store->GetData(note);
    store->ClearData({}, {});
    store->GetData(note);
    EXPECT_THAT(levels, testing::ElementsAre(7, 0));
  }
}

TEST_F(CloudService, OnIosTheRecordIsInTheKeychain) {
  using Store = IosRemoteDataProvider;
  Engine::Device::Current().platform = Engine::Device::Platform::Ios;
  // An older form: JSON under a key of its own. The merge reads it, stores the record as Base64 of
  // the binary form under the new key, and removes the old entry.
  Keychain::SaveStringToICloud(Store::LegacyDataKey,
                               CloudDataJsonSerializer().Serialize(Holding(Player(30))));
  Launch();
  ASSERT_TRUE(stage.WaitFor([&] { return cloud.Status() == Status::Ready; }));
  adapter.Commit(2);
  ASSERT_TRUE(stage.WaitFor([&] { return LiveLevel() == 30; }));
  EXPECT_FALSE(Keychain::HasInICloud(Store::LegacyDataKey));
  EXPECT_EQ(LevelIn(Binary::DeserializeBase64(Keychain::GetStringFromICloud(Store::DataKey).value())), 30);

  Keychain::SaveStringToICloud(Store::DataKey, "AAAA");
  // Unreadable bytes end the save with an exception instead of passing for an empty keychain.
  adapter.Commit(31);
  ASSERT_TRUE(stage.WaitFor([&] { return adapter.exceptions == 1; }));
  EXPECT_TRUE(stage.Logged("ends too early"));

  bool cleared = false;
  cloud.Clear(true, true, [&] { cleared = true; });  // while the save is still on its way
  ASSERT_TRUE(stage.WaitFor([&] { return cleared; }));
  EXPECT_FALSE(Keychain::HasInICloud(Store::DataKey));

  Keychain::SaveStringToICloud(Store::DataKey, Engine::ToBase64(SavedByANewerRelease()));
  // The count goes on from the one exception above. That the second commit fails in the same way
  // shows that the first did not write over the newer record.
  for (const int unreadable : {2, 3}) {  // the second time it is still there
    adapter.Commit(32);
    ASSERT_TRUE(stage.WaitFor([&] { return adapter.exceptions == unreadable; }));
  }
  EXPECT_TRUE(stage.Logged("A newer release of the game has saved this"));
}

TEST_F(CloudService, TheKeychainParsesWhatItHoldsOrComplains) {
  Keychain::SaveDoubleToICloud("share", 0.25);
  EXPECT_EQ(Keychain::GetDoubleFromICloud("share"), 0.25);
  // Values are kept as text and parsed when read: 0.25 is a double but no int, so the result is
  // empty and the log names value and key.
  EXPECT_FALSE(Keychain::GetIntFromICloud("share"));
  EXPECT_TRUE(stage.Logged("Can't parse int from value:0.25 and key:share from keychain"));
  EXPECT_FALSE(Keychain::SaveBoolToLocalStorage("", true));
  EXPECT_TRUE(stage.Logged("Can't save bool True with null key to keychain"));
}

}  // namespace
