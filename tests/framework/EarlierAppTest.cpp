/*
 * Tries out the base class that takes over values of an earlier iOS app, using a small migrator
 * that adds up opens. Migrate has the old key read, receives its value in OnMigrateIntKey and
 * leaves a mark in the cache, which stops further runs until it is cleared.
 */
#include <gmock/gmock.h>

#include "engine/values/DateTime.h"
#include "framework/migration/ABaseIosMigrator.h"
#include "framework/migration/IosMigrationUtility.h"
#include "framework/storage/DataCache.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;

class OpensMigrator final : public ABaseIosMigrator {
 public:
  std::string MigrationKey() const override { return "opens_migrated"; }
  bool HasData() const override { return HasKey("QZApStNOK"); }
  void Migrate(bool deleteKey, bool force) override {
    // With force both checks are skipped, so the callback may get no value and then adds 0.
    if (!force && (!HasData() || HasMigrated())) return;
    MigrateIntKey("QZApStNOK", deleteKey);
    // Marked last: if taking over the value throws, the migration can be tried again.
    DataCache::SaveInt(MigrationKey(), 1);
  }
  void ClearMigrationKey() override { DataCache::RemoveData(MigrationKey()); }
  std::string GetStateString() const override {
    return DumpIntKey("Opens", "QZApStNOK") + "\n" + DumpDoubleTimeDateKey("Installed", "QZApStIDk") + "\n" +
           DumpStringTimeDateKey("Last", "QZApStLDOk");
  }
  int opens = 0;

 private:
  void OnMigrateIntKey(const std::string&, std::optional<std::int32_t> value) override {
    opens += value.value_or(0);
  }
};

TEST(EarlierApp, WithoutOneNothingIsMigrated) {
  Stage stage;
  OpensMigrator migrator;
  migrator.Migrate(true, false);
  // Without old data no mark is left, so values that turn up later can still be migrated.
  EXPECT_FALSE(migrator.HasMigrated());
  EXPECT_EQ(migrator.GetStateString(),
            "Opens-> HasData False, Value: null\nInstalled -> HasData False, Value: \n"
            "Last -> HasData False, Value: ");
}

TEST(EarlierApp, ItsValuesAreTakenOverOnce) {
  Stage stage;
  OpensMigrator migrator;
  ABaseIosMigrator::SetPreferencesSystem(std::make_shared<MockiOSPrefsSystem>());
  EXPECT_THAT(migrator.GetStateString(), testing::HasSubstr("2019"));
  migrator.Migrate(false, false);
  migrator.Migrate(false, false);
  EXPECT_EQ(migrator.opens, 1);
  migrator.ClearMigrationKey();
  // The first run kept the key, so with the mark cleared the value 1 is added again; this time the
  // key is deleted.
  migrator.Migrate(true, false);
  EXPECT_EQ(migrator.opens, 2);
  EXPECT_FALSE(migrator.HasData());
}

TEST(EarlierApp, FormsOfItsTimes) {
  EXPECT_EQ(IosMigrationUtility::ParseFromYyyyMmDd("20190918"), Engine::DateTime(2019, 9, 18));
  // 18156 whole days lead to 17 September, and the remaining 57159 seconds are 15:52:39.
  EXPECT_EQ(IosMigrationUtility::ParseFrom1970(1568735559), Engine::DateTime(2019, 9, 17, 15, 52, 39));
  // Seven digits, a thirteenth month, separators, a leading blank and an empty text are all
  // refused.
  for (const char* wrong : {"2019918", "20191318", "2019-09-18", " 20190918", ""})
    EXPECT_THROW(IosMigrationUtility::ParseFromYyyyMmDd(wrong), Engine::FormatError) << wrong;
}

}  // namespace
