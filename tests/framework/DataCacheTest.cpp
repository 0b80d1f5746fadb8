/*
 * Pins down how the cache keeps values: texts and records as Base64 in the preferences, ints as
 * ints, longs as decimal text. DataCache also keeps a list of the ids that asked to be listed, and
 * snapshots are made from it; DataCacheLite uses the same Base64 form for records but leaves that
 * list alone. The tests compare raw preferences as well as loaded values, because a changed form
 * would make data saved earlier unreadable.
 */
#include <gmock/gmock.h>

#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/DataCacheIntMigrator.h"
#include "framework/storage/DataCacheLite.h"
#include "framework/storage/DataCacheStorageDict.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace Quillon;
using Engine::Preferences;
using testing::ElementsAre;

struct Visit {
  std::string City;
  std::int64_t Days = 0;
};
// Names the members that go into the JSON and their order; the exact Base64 texts below depend on
// both.
BOOST_DESCRIBE_STRUCT(Visit, (), (City, Days))

class Cache : public testing::Test {
 protected:
  Stage stage;
};

TEST_F(Cache, StoredFormsAreExact) {
  DataCache::SaveString("greeting", "Grüße", false);
  // The last argument puts the key on the list, which is why "visit" alone appears there.
  DataCache::SaveData("visit", Visit{"Rome", 3}, true);
  DataCache::SaveInt("count", -7);
  // Too large for 32 bits, so it is kept as text, and without Base64.
  DataCache::SaveLong("long", -5'000'000'000);
  DataCacheLite::SaveData("lite", Visit{"Oslo", 1});

  // ü and ß take two bytes each in UTF-8, so 7 bytes are encoded and the last group is padded with
  // two signs.
  EXPECT_EQ(Preferences::GetString("greeting"), "R3LDvMOfZQ==");
  EXPECT_EQ(Preferences::GetString("visit"), "eyJDaXR5IjoiUm9tZSIsIkRheXMiOjN9");  // {"City":"Rome","Days":3}
  EXPECT_EQ(Preferences::GetInt("count"), -7);
  EXPECT_EQ(Preferences::GetString("long"), "-5000000000");
  EXPECT_EQ(Preferences::GetString("lite"), "eyJDaXR5IjoiT3NsbyIsIkRheXMiOjF9");
  EXPECT_EQ(Preferences::GetString("data_cache_keylist"), "eyJJZHMiOlsidmlzaXQiXX0=");  // {"Ids":["visit"]}

  EXPECT_EQ(DataCache::LoadString("greeting"), "Grüße");
  EXPECT_EQ(DataCache::LoadData<Visit>("visit")->Days, 3);
  EXPECT_EQ(DataCache::GetLong("long"), -5'000'000'000);
  EXPECT_EQ(DataCacheLite::LoadData<Visit>("lite")->City, "Oslo");
}

TEST_F(Cache, WhatIsAbsentOrEmptyIsNone) {
  // Once saved, an empty text can't be told from a missing one.
  DataCache::SaveString("empty", "", false);
  Preferences::SetString("letters", "twelve");
  EXPECT_EQ(DataCache::LoadString("empty"), std::nullopt);
  EXPECT_EQ(DataCache::LoadString("never"), std::nullopt);
  EXPECT_FALSE(DataCache::LoadData<Visit>("never"));
  EXPECT_FALSE(DataCacheLite::LoadData<Visit>("never"));
  // A text that is no number reads as 0 and doesn't throw.
  EXPECT_EQ(DataCache::GetLong("letters"), 0);
}

TEST_F(Cache, TheKeyListFollowsWritesAndRemovals) {
  EXPECT_TRUE(DataCache::GetSnapshot(false).Entries.empty());
  DataCache::SaveString("version", "1.2", true);
  DataCache::SaveData("visit", Visit{"Rome", 3}, true);
  // Saving a listed key again replaces the value; its place in the list stays and no second entry
  // appears.
  DataCache::SaveString("version", "1.3", true);
  DataCache::SaveString("unlisted", "x", false);
  EXPECT_THAT(DataCache::GetIdsList()->Ids, ElementsAre("version", "visit"));

  // A text that is no JSON doesn't spoil the pretty form.
  const auto entries = DataCache::GetSnapshot(true).Entries;
  ASSERT_EQ(entries.size(), 2u);
  EXPECT_EQ(entries[0].Data, "1.3");
  EXPECT_THAT(entries[1].Data, testing::HasSubstr("\n"));

  DataCache::RemoveData("version");
  // Removing also works for a key that isn't on the list.
  DataCache::RemoveData("unlisted");
  EXPECT_THAT(DataCache::GetIdsList()->Ids, ElementsAre("visit"));
  EXPECT_FALSE(DataCache::HasData("unlisted"));
}

TEST_F(Cache, AnUnreadableRecordIsAbsentReportedAndKept) {
  // Sound Base64 around JSON that breaks off, so this round fails at parsing and the other one at
  // decoding.
  const std::string noRecord = DataCache::EncodeBase64("{\"City\": \"secret");
  for (const std::string& damaged : {std::string("#not base64#"), noRecord}) {
    Preferences::SetString("visit", damaged);
    EXPECT_FALSE(DataCache::LoadData<Visit>("visit"));
    EXPECT_FALSE(DataCache::HasData("visit"));
    // The damaged text is kept unchanged under a key of its own, while the record itself counts as
    // absent.
    EXPECT_EQ(Preferences::GetString("visit_unreadable"), damaged);

    Preferences::SetString("lite", damaged);
    EXPECT_FALSE(DataCacheLite::LoadData<Visit>("lite"));
    EXPECT_EQ(Preferences::GetString("lite_unreadable"), damaged);
  }
  EXPECT_TRUE(stage.Logged("\"visit\" can't be read"));
  EXPECT_TRUE(stage.Logged("\"lite\" can't be read"));
  // The log may name the key but must not repeat the content.
  EXPECT_FALSE(stage.Logged("secret"));
}

TEST_F(Cache, TryDeserializeNeverThrows) {
  std::exception_ptr error;
  EXPECT_TRUE(DataCache::TryDeserialize<Visit>("{\"Days\":2}", error));
  EXPECT_FALSE(error);
  // Nothing at all, an unfinished object, a list and a member of the wrong type: each gives no
  // value and fills the error.
  for (const char* text : {"", "{", "[]", "{\"Days\":\"two\"}"}) {
    EXPECT_FALSE(DataCache::TryDeserialize<Visit>(text, error)) << text;
    EXPECT_TRUE(error) << text;
  }
  EXPECT_TRUE(stage.Logged("Error deserializing json"));
}

TEST_F(Cache, NumbersKeptAsTextsAreMigratedOnce) {
  Preferences::SetString("consent3_terms", "1");
  // Not a number, so the migration leaves it as it is.
  Preferences::SetString("targeted_ads", "maybe");
  DataCacheIntMigrator::MigrateData();
  EXPECT_EQ(Preferences::GetInt("consent3_terms"), 1);
  EXPECT_EQ(Preferences::GetString("targeted_ads"), "maybe");
  EXPECT_FALSE(Preferences::Has("notifications_endround_events"));

  // Now it could be converted, but the migration has already run and doesn't look again.
  Preferences::SetString("targeted_ads", "0");
  DataCacheIntMigrator::MigrateData();
  EXPECT_EQ(Preferences::GetString("targeted_ads"), "0");
}

TEST_F(Cache, WorksWithoutPreferences) {
  // From here on the cache uses the dictionary, so "seven" must not turn up in the preferences.
  DataCache::SetStorage(std::make_shared<DataCacheStorageDict>());
  DataCache::SaveInt("seven", 7);
  DataCache::SaveData("visit", Visit{"Rome", 3}, true);
  EXPECT_EQ(DataCache::GetLong("seven"), 7);
  EXPECT_EQ(DataCache::LoadData<Visit>("visit")->City, "Rome");
  EXPECT_FALSE(Preferences::Has("seven"));
}

TEST(CacheOnDisk, WhatWasSavedInAFrameArrivesTogether) {
  const TemporaryFolder folder;
  Stage stage({.dataFolder = folder.Path()});
  const auto onDisk = [] { return Engine::Files::ReadAll(Preferences::FilePath()); };
  DataCache::SaveData("visit", Visit{"Rome", 3}, true);
  DataCache::SaveInt("count", 4);
  DataCacheLite::SaveString("lite", "x");
  // The file is written some time after the saves. As soon as it exists, it has to hold all four
  // keys.
  stage.WaitFor([] { return Engine::Files::Exists(Preferences::FilePath()); });
  for (const char* key : {"visit", "count", "lite", "data_cache_keylist"}) {
    EXPECT_THAT(onDisk(), testing::HasSubstr(key));
  }
  DataCache::RemoveData("visit");
  // The list holds its ids in Base64, so the plain word "visit" vanishes from the file with the
  // entry itself.
  stage.WaitFor([&] { return onDisk().find("visit") == std::string::npos; });
}

}  // namespace
