/*
 * Checks what a game is started with: profiles laid over the shipped data, remote values kept
 * between launches, and options read from the command line and the system's environment. Profile
 * tests start a Stage or a WholeGame and ask the services what reached them. Command line tests
 * mostly stop at ToOptions() and look at the result, such as the folder for saved files. Temporary
 * folders keep the player's own files out of it. The environment belongs to the whole process, so
 * tests that change it put every case in a known state and unset the variables at the end.
 */
#include <gmock/gmock.h>

#include <array>
#include <cstdlib>
#include <filesystem>
#include <map>
#include <set>

#include "app/CommandLine.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "engine/net/Http.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesXml.h"
#include "engine/storage/Profile.h"
#include "engine/storage/Records.h"
#include "engine/values/Format.h"
#include "framework/AppDeclinationManager.h"
#include "framework/RemoteConfig.h"
#include "framework/TestDevice.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "platform/store/LocalStore.h"
#include "store/catalog/Packs.h"
#include "support/TemporaryFolder.h"
#include "support/WholeGame.h"

namespace {

using namespace Engine;
using Platform::LocalRemoteConfigService;
using Quillon::RemoteConfig;
using testing::HasSubstr;

TEST(Profiles, EveryShippedOneFits) {
  for (const std::string& file : Files::List(Assets::Path("profiles"))) {
    if (!file.ends_with(".json")) continue;
    SCOPED_TRACE(file);
    // A new stage for each profile, so that nothing of one is left when the next is laid over the
    // records.
    Stage stage(Profile({Assets::Path("profiles/" + file)}).Over({}));
    Records::LoadAll();
  }
}

TEST(Profiles, LieOverRecordsRemoteValuesTheDeviceAndStandIns) {
  // Declared before the game, which reads the profile in it, and so removed after the game has
  // ended.
  TemporaryFolder folder;
  folder.Write("mine.json", R"({"device": {"country": "FR"}, "standIns": {"RemoteConfig": {"seconds": 0.1}},
      "records": {"AppDeclinationAndroid": {"Ads": {"RemoveAdsProductId": "mine"}}},
      "remote": {"InventoryConfig": {"Extra": 1}, "new": "text"}})");
  // The file written above names neither a screen nor a test device, so those two come from the
  // shipped profiles.
  WholeGame game({.profiles = {"tester", "europe", "tablet", folder.Path() + "/mine.json"}});
  EXPECT_TRUE(Quillon::TestDevice::Instance().IsEnabled());
  EXPECT_EQ(Screen::Size(), Vector2(720, 960));
  EXPECT_EQ(Device::Current().country, "FR");
  EXPECT_EQ(LocalRemoteConfigService::Instance().seconds, 0.1);
  EXPECT_EQ(Quillon::AppDeclinationManager::AppDeclination()->Ads.RemoveAdsProductId, "mine");
  // The profile names one member of this record; the others keep their shipped values, because
  // records are merged and not replaced.
  EXPECT_EQ(Quillon::AppDeclinationManager::AppDeclination()->AppName, "Tray Away");
  // Half a second is enough for the fetch, which takes 0.1 seconds under this profile.
  game.Play(0.5);
  EXPECT_EQ(RemoteConfig::Instance().GetString("new"), "text");
  // The shipped "Hooks" and the new "Extra" stand side by side, so a remote value that is an
  // object is merged too.
  EXPECT_THAT(RemoteConfig::Instance().GetString("InventoryConfig"),
              testing::AllOf(HasSubstr("\"Hooks\""), HasSubstr("\"Extra\":1")));

  // The setup is read again on a restart, so the profiles have to be cleared before it.
  game.setup.profiles.clear();
  game.Restart();
  EXPECT_FALSE(Quillon::TestDevice::Instance().IsEnabled());
  EXPECT_EQ(RemoteConfig::Instance().GetString("new"), "") << "nothing of a profile is kept";
}

TEST(Profiles, NamesThatLeadNowhereAreReported) {
  // In a profile laid directly over a stage such names end up in the log and the stage still
  // starts; the command line further down refuses them with an error.
  Stage stage(Profile({R"({"device": {"colour": 1}, "records": {"Nowhere": {}}})"}).Over({}));
  EXPECT_TRUE(stage.Logged("no field is called \"colour\""));
  EXPECT_TRUE(stage.Logged("the record \"Nowhere\""));
}

TEST(Profiles, MakeNoFileOfThePlayersTheStoresAccount) {
  const TemporaryFolder home;
  // Four files are there beforehand: one that is no JSON, a list without products, an empty one,
  // and a list with a productId as the store keeps it. "profile" and "new.json" do not exist.
  home.Write("aliases", "alias ll='ls -l'");
  home.Write("keys.json", R"([{"key": "F5"}])");
  home.Write("empty", "");
  home.Write("paid", R"([{"id": "1", "productId": "coins"}])");
  for (const std::string_view name : {"aliases", "keys.json", "profile", "empty", "paid", "new.json"}) {
    const std::string path = home.Path() + "/" + std::string(name);
    const Stage stage(Profile({R"({"standIns": {"Store": {"accountPath": ")" + path + "\"}}}"}).Over({}));
    // An empty file, an account and a new .json file are used as named. For the others the account
    // goes to store-account.json in the same folder, and the named file stays as it was.
    const bool isTaken = name == "empty" || name == "paid" || name == "new.json";
    EXPECT_EQ(Platform::LocalStore::Instance().accountPath,
              isTaken ? path : home.Path() + "/store-account.json");
  }
}

// What all records hand out or sell under a profile.
struct ShippedPrizes {
  // The stage lives just as long as the constructor. What is collected are plain texts, so two of
  // these can be built one after the other and compared later.
  explicit ShippedPrizes(const std::string& profile) {
    Stage stage(Profile({profile}).Over({}));
    Records::LoadAll();
    const std::string folder = Assets::Path("records");
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder)) {
      const std::string path = file.path().lexically_relative(folder);
      // The folder supplies the names, but the values come from Records, where the profile's
      // changes have been laid over them.
      if (path.ends_with(".json")) Visit(*Records::Get<JsonValue>(path), path);
    }
  }

  // Gives the items of a line, of a reward, or of a list of either.
  std::multiset<std::string> Visit(const JsonValue& value, const std::string& place) {
    // A multiset, because an item that comes twice must still be there twice when the list around
    // it is checked.
    std::multiset<std::string> held;
    if (value.Is<JsonValue::List>()) {
      for (int index = 0; const JsonValue& entry : value.AsList())
        held.merge(Visit(entry, place + "/" + std::to_string(index++)));
      // Equal items are neighbours in a sorted set, so coins, coins, lives is found at the first
      // pair and the list's place is noted.
      if (std::ranges::adjacent_find(held) != held.end()) listsThatRepeat.insert(place);
    } else if (value.Find("RewardAmount") || (value.Find("ItemId") && value.Find("Count"))) {
      // Lines come in two shapes: with a Count the item is called ItemId, otherwise
      // ItemIdToReward.
      held.insert(value.Find(value.Find("Count") ? "ItemId" : "ItemIdToReward")->AsText());
      items.insert(*held.begin());
    } else if (value.Is<JsonValue::Object>()) {
      for (const auto& [name, member] : value.AsObject()) {
        auto inner = Visit(member, place + "/" + name);
        // Every member is searched, so its items are noted, but only the contents of a reward are
        // handed up. Two rewards in a list that both hold coins therefore make that list repeat,
        // while items deeper in other members do not.
        if (name == "RewardContents") held = std::move(inner);
      }
    }
    return held;
  }

  std::set<std::string> items;
  std::set<std::string> listsThatRepeat;  // ladders and draws may
};

TEST(Profiles, WithAdsEveryPrizeAndPackHoldsOnlyWhatCanBeUsedAndNothingTwice) {
  // The first matcher takes in lives_unlimited as well. The boosters are matched by their whole
  // names, so booster1_unlimited remains a fair prize.
  const auto useless =
      testing::AnyOf(testing::StartsWith("lives"), "booster1", "booster2", "extra_time_booster");
  const ShippedPrizes usual("{}"), withAds("ads");
  // Guards the next check: if the usual prizes held none of these, their absence under the profile
  // would prove nothing.
  EXPECT_THAT(usual.items, testing::IsSupersetOf({"lives_unlimited", "booster2"}));
  EXPECT_THAT(withAds.items, testing::Each(testing::Not(useless)));
  // Swapping useless items for others must not create new duplicates; lists that repeat without
  // the profile may go on doing so.
  EXPECT_THAT(withAds.listsThatRepeat, testing::IsSubsetOf(usual.listsThatRepeat));

  WholeGame game({.profiles = {"ads"}, .level = 4});
  // The extra time comes as a single reward of 60 + 240 = 300, not as two rewards of the same
  // item.
  EXPECT_THAT(Store::Packs::RewardsOf("com.trayaway.game.bundle.extra"),
              testing::IsSupersetOf({Metagame::BaseReward::Of("booster1_unlimited", 60),
                                     Metagame::BaseReward::Of("extra_time_booster_unlimited", 60 + 240)}));
}

TEST(Profiles, OfflineNothingReachesTheNetwork) {
  Stage stage(Profile({"offline"}).Over({}));
  HttpTwin net;
  auto response = Http::Send({.url = "https://example.com"});
  auto fetch = LocalRemoteConfigService::Instance().Fetch({});
  stage.Frames(2);
  // The two report the failure differently: the response carries an error value, while the result
  // of the fetch throws.
  EXPECT_EQ(response.Result().error, HttpError::NoConnection);
  EXPECT_TRUE(net.requests.empty());
  EXPECT_THROW(fetch.Result(), IoError);
}

TEST(RemoteValues, OutlastARestartAndAreFetchedAgainWhenTheyAreOld) {
  std::string served = "first";
  // Runs at each start and holds served by reference, so changing the text later changes what the
  // next launch can fetch.
  WholeGame game({.prepare = [&] { LocalRemoteConfigService::Instance().Serve({{"word", served}}); }});
  const auto wordAfter = [&](double hours) {
    game.Kill();
    game.PassTime(hours * 3600);
    game.Start();
    game.Play(0.2);
    return RemoteConfig::Instance().GetString("word");
  };
  game.Play(0.2);
  served = "second";
  // Seven hours are not old enough. Two more make nine since the first fetch, and the new word
  // arrives; the launch in between must not have made the old values count as fresh.
  EXPECT_EQ(wordAfter(7), "first");
  EXPECT_EQ(wordAfter(2), "second");
}

TEST(CommandLine, ANamedFolderIsSharedWithNobodyButAGameThatIsSavedThere) {
  const TemporaryFolder disk;
  const std::string saved = PreferencesXml::Write({{"level", 30}});
  // Each folder below is one situation, and the table further down says which folder is used for
  // it: the named one if it looks like the game's own, otherwise tray-away inside it.
  disk.Write("documents/thesis.odt", "precious");
  disk.Write("other-program/preferences.xml", "<settings/>");
  disk.Write("just-started/lock", "");
  disk.Write("saved/preferences.xml", saved);
  // Readable saved preferences settle it, whatever else lies beside them.
  disk.Write("saved/thesis.odt", "precious");
  // Empty preferences prove little, so the rest of the folder decides: a lock and a cached picture
  // fit the game, a thesis in the cache does not.
  disk.Write("emptied/preferences.xml", "");
  disk.Write("emptied-later/preferences.xml", "");
  disk.Write("emptied-later/lock", "");
  disk.Write("emptied-later/cache/picture", "");
  disk.Write("another-empty/preferences.xml", "");
  disk.Write("another-empty/cache/thesis.odt", "precious");
  // As long as the real file but nothing except zero bytes; this still counts as the game's, even
  // with a foreign file beside it.
  disk.Write("zeros/preferences.xml", std::string(saved.size(), '\0'));
  disk.Write("zeros/lock", "");
  disk.Write("zeros/thesis.odt", "precious");
  disk.Write("put-away/preferences.xml.old", saved);
  disk.Write("put-away/lock", "");
  disk.Write("put-away/Tervask.data", "[]");
  // The name of the file does not matter here, since its content is that of saved preferences.
  disk.Write("put-away-by-hand/my old game.xml", saved);
  disk.Write("put-away-by-hand/lock", "");
  disk.Write("put-away-by-hand/cacheoverride.txt", "");
  // One character in front makes the file unreadable as XML, yet the folder remains the game's.
  disk.Write("garbled/preferences.xml", "%" + saved);
  disk.Write("garbled/lock", "");
  disk.Write("first-start/preferences.xml.a1B2c3.half-written", "");
  disk.Write("first-start/lock", "");
  for (const std::string& program : {"with-settings", "with-empty-settings"}) {
    disk.Write(program + "/preferences.xml", program == "with-settings" ? "<settings/>" : "");
    // The backup holds another program's settings, so even empty preferences and a lock do not
    // make the folder the game's.
    disk.Write(program + "/preferences.xml.bak", "<settings/>");
    disk.Write(program + "/lock", "");
  }
  disk.Write("browser/cache/page", "");
  disk.Write("browser/lock", "");
  // A lock and a cache are common to many programs; the bookmarks show that this folder belongs to
  // another one.
  disk.Write("browser/bookmarks", "precious");
  disk.Write("cut/preferences.xml", saved.substr(0, 9));
  disk.Write("was-away/preferences.xml", saved);
  // Both folders hold a saved game; the inner one wins, so a player who was moved there before
  // keeps that progress.
  disk.Write("was-away/tray-away/preferences.xml", saved);
  disk.Write("fails-once/preferences.xml", saved);
  // The link is relative to its own folder and so points to itself; looking it up ends in an
  // error, and the named folder with its saved game is used.
  std::filesystem::create_symlink("tray-away", disk.Path() + "/fails-once/tray-away");  // can't be looked at
  const std::pair<std::string, std::string> cases[] = {
      {"new", "new"},
      {"documents", "documents/tray-away"},
      {"other-program", "other-program/tray-away"},
      {"saved", "saved"},
      {"just-started", "just-started"},
      {"was-away", "was-away/tray-away"},
      {"fails-once", "fails-once"},
      {"cut", "cut"},
      {"emptied", "emptied"},
      {"emptied-later", "emptied-later"},
      {"another-empty", "another-empty/tray-away"},
      {"zeros", "zeros"},
      {"put-away", "put-away"},
      {"put-away-by-hand", "put-away-by-hand"},
      {"garbled", "garbled"},
      {"first-start", "first-start"},
      {"with-settings", "with-settings/tray-away"},
      {"with-empty-settings", "with-empty-settings/tray-away"},
      {"browser", "browser/tray-away"},
  };
  for (const auto& [named, used] : cases)
    EXPECT_EQ(App::CommandLine::Read({"--data", disk.Path() + "/" + named}).ToOptions().dataFolder,
              disk.Path() + "/" + used);
  EXPECT_EQ(App::CommandLine::Read({"--data", ""}).ToOptions().dataFolder, "");
}

TEST(CommandLine, TheSystemNamesTheFolderOfSavedFilesByAWholePathAlone) {
  unsetenv("XDG_DATA_HOME");
  // Taken while the variable is unset, as the folder to expect whenever its value is not accepted.
  const std::string usual = App::CommandLine::Read({}).ToOptions().dataFolder;
  const TemporaryFolder disk;
  disk.Write("tray-away/preferences.xml", PreferencesXml::Write({{"level", 30}}));
  // A relative path is normally ignored, but this one leads to a folder where a game is already
  // saved, and that game must still be found.
  const std::string begunBefore = std::filesystem::relative(disk.Path());
  const std::pair<std::string, std::string> cases[] = {{"/shared", "/shared/tray-away"},
                                                       {"~/.local/share", usual},
                                                       {begunBefore, begunBefore + "/tray-away"},
                                                       {"", usual}};
  for (const auto& [named, used] : cases) {
    // The 1 overwrites the value of the case before. The tilde in the second case is not expanded
    // by anyone, so it is no whole path.
    setenv("XDG_DATA_HOME", named.c_str(), 1);
    EXPECT_EQ(App::CommandLine::Read({}).ToOptions().dataFolder, used) << named;
  }
  unsetenv("XDG_DATA_HOME");
}

TEST(CommandLine, TheSystemSaysWhereThePlayerLivesAndWhatTheyRead) {
  using Settings = std::map<std::string, std::string>;
  constexpr std::array names{"LC_ALL", "LC_ADDRESS", "LC_MONETARY", "LC_MESSAGES", "LANG", "LANGUAGE", "TZ"};
  // Expected is language and country. A time zone overrides the country of en_US or C, so
  // Europe/Berlin gives DE, but ja_JP keeps JP. LC_ALL beats the other locale variables, and
  // LANGUAGE is ignored while LANG is C. An empty number means that the format is not checked.
  const struct {
    Settings settings;
    std::string expected, number = {};
  } cases[] = {
      {{}, "en US"},
      {{{"LANG", "en_US.UTF-8"}, {"TZ", "Europe/Berlin"}}, "en DE", "1,200"},
      {{{"LANG", "C.UTF-8"}, {"TZ", ":Europe/London"}}, "en GB"},
      {{{"TZ", "America/Sao_Paulo"}}, "en BR", "1,200"},
      {{{"TZ", "Atlantic/Jan_Mayen"}}, "en DE"},
      {{{"LANG", "en_US.UTF-8"}, {"TZ", "America/New_York"}}, "en US"},
      {{{"LANG", "en_US.UTF-8"}, {"TZ", "Etc/GMT+3"}}, "en US"},
      {{{"LANG", "C.UTF-8"}, {"TZ", "Nowhere/Land"}}, "en US"},
      {{{"LANG", "ja_JP.UTF-8"}, {"TZ", "Europe/Berlin"}}, "ja JP"},
      {{{"LANG", "de_DE.UTF-8"}}, "de DE"},
      {{{"LANG", "en_US.UTF-8"}, {"LC_ADDRESS", "de_DE.UTF-8"}, {"LC_MONETARY", "fr_FR"}}, "en DE", "1.200"},
      {{{"LANG", "en_US.UTF-8"}, {"LC_MONETARY", "fr_FR.UTF-8"}, {"LC_MESSAGES", "es_ES"}}, "es FR"},
      {{{"LANG", "en_US.UTF-8"}, {"LC_ADDRESS", "de_DE"}, {"LC_ALL", "pt_BR"}}, "pt BR"},
      {{{"LANG", "de_AT@euro"}, {"LANGUAGE", "en_GB:de"}}, "en AT"},
      {{{"LANG", "C.UTF-8"}, {"LANGUAGE", "de"}, {"LC_ADDRESS", "fr_FR"}}, "en FR"},
      {{{"LANG", "tr_TR.UTF-8"}, {"LANGUAGE", "tr:de_AT:en"}}, "de TR"},
      {{{"LANG", "de_DE.UTF-8"}, {"LANGUAGE", "tr:fr"}}, "tr DE"},
      {{{"LANG", "ast_ES.UTF-8"}}, "ast ES"},
      {{{"LANG", "POSIX"}}, "en US"},
  };
  for (const auto& [settings, expected, number] : cases) {
    for (const char* name : names)
      settings.contains(name) ? setenv(name, settings.at(name).c_str(), 1) : unsetenv(name);
    // Set and not just removed, because without TZ the system's own time zone would be used.
    if (!settings.contains("TZ")) setenv("TZ", "UTC", 1);  // wherever the test runs
    RunOptions options = App::CommandLine::Read({"--data", ""}).ToOptions();
    // Relies on the steps for language and country being the first two; a step added before them
    // means changing this number.
    options.startUp.resize(2);  // what the profile brings
    Stage stage({.startUp = std::move(options.startUp)});
    EXPECT_EQ(Device::Current().language + " " + Device::Current().country, expected);
    // A country known from the time zone alone leaves the grouping of LANG, "1,200"; one from
    // LC_ADDRESS=de_DE brings "1.200".
    if (!number.empty()) EXPECT_EQ(Engine::Text::Of(1200, "N0"), number) << expected;
  }
  std::ranges::for_each(names, unsetenv);
}

TEST(CommandLine, OnlyAPictureWithoutAWindowEndsTheGameByItself) {
  // The exact time is left open; it only has to be above 0, which stands for a game that does not
  // end by itself.
  EXPECT_GT(App::CommandLine::Read({"--off-screen", "--picture", "home.png"}).End(), 0);
  EXPECT_EQ(App::CommandLine::Read({"--picture", "home.png"}).End(), 0);
  EXPECT_EQ(App::CommandLine::Read({"--off-screen", "--picture", "home.png", "--seconds", "9"}).End(), 9);
}

TEST(CommandLine, NamesWhatItDoesNotUnderstand) {
  // Each case pairs arguments with a part of the message. For an unknown scene or profile that
  // part is a name that does exist, so the message has to offer the valid ones.
  const std::pair<std::vector<std::string>, const char*> cases[] = {
      {{"--size", "99999x99999"}, "--size"},
      {{"--size", "540x960junk"}, "--size"},
      {{"--size", "540"}, "--size"},
      {{"--seconds", "-1"}, "--seconds"},
      {{"--seconds"}, "missing"},
      {{"--colour", "red"}, "--colour"},
      {{"--scene", "Nowhere"}, "Hello"},
      {{"--profile", "nobody"}, "tester"},
      {{"--profile", R"({"record": {}})"}, "no section is called \"record\""},
      {{"--profile", R"({"screen": {"width": 0}})"}, "width"},
      {{"--profile", R"({"screen": {"widht": 720}})"}, "widht"},
      {{"--profile", "\n{"}, "The profile {...}: "},
      {{"--profile", R"({"device": {"pixelsPerDp": "two"}})"}, "pixelsPerDp: expected a number"},
      {{"--profile", R"({"replace": {"ItemIdToReward": {"amounts": "RewardAmount"}}})"}, "\"amounts\""},
      {{"--profile", R"({"replace": {"ItemIdToReward": {"amount": "RewardAmount",
                                                        "items": {"coins": {"with": "coinz"}}}}})"},
       "There is no record coinz"},
      {{"--profile", R"({"records": {"DeleteAccountSettings": {"GmailSmtpHots": "example.com"}}})"},
       "DeleteAccountSettings.json: no field is called \"GmailSmtpHots\""},
  };
  for (const auto& one : cases) {
    // Reading and turning into options both happen inside the lambda, so the error may come from
    // either step.
    EXPECT_THAT([&] { App::CommandLine::Read(one.first).ToOptions(); },
                testing::ThrowsMessage<Error>(HasSubstr(one.second)));
  }
  // The size given on the command line beats the one in the profile, even though the profile is
  // named after it.
  EXPECT_EQ(App::CommandLine::Read({"--size", "300x400", "--profile", "tablet"}).ToOptions().width, 300);
}

}  // namespace
