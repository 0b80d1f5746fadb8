#include <gmock/gmock.h>

#include <map>

#include "engine/values/DateTime.h"
#include "framework/migration/ABaseIosMigrator.h"
#include "framework/migration/IosMigrationUtility.h"
#include "framework/storage/DataCache.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;

// What an earlier app left behind.
class EarlierPreferences final : public IiOSNativeSystemPreferences {
 public:
  std::map<std::string, std::int32_t> integers{{"QZApStNOK", 12}};
  std::map<std::string, std::string> strings{{"QZApStLDOk", "20190918"}};
  std::map<std::string, double> doubles{{"QZApStIDk", 1568735559.0}};

  bool HasKey(const std::string& key) const override {
    return integers.contains(key) || strings.contains(key) || doubles.contains(key);
  }
  void RemoveKey(const std::string& key) override {
    integers.erase(key);
    strings.erase(key);
    doubles.erase(key);
  }
  std::optional<double> GetPreferenceDouble(const std::string& key) const override {
    return In(doubles, key);
  }
  std::optional<std::int32_t> GetPreferenceInt(const std::string& key) const override {
    return In(integers, key);
  }
  std::optional<bool> GetPreferenceBool(const std::string&) const override { return std::nullopt; }
  std::optional<std::string> GetPreferenceString(const std::string& key) const override {
    return In(strings, key);
  }
  std::optional<std::vector<std::string>> GetDispatchedCustomEvents() const override { return std::nullopt; }

 private:
  template <class T>
  static std::optional<T> In(const std::map<std::string, T>& values, const std::string& key) {
    auto found = values.find(key);
    return found == values.end() ? std::nullopt : std::optional<T>(found->second);
  }
};

class OpensMigrator final : public ABaseIosMigrator {
 public:
  std::string MigrationKey() const override { return "opens_migrated"; }
  bool HasData() const override { return HasKey("QZApStNOK"); }
  void Migrate(bool deleteKey, bool force) override {
    if (!force && (!HasData() || HasMigrated())) return;
    MigrateIntKey("QZApStNOK", deleteKey);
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
  EXPECT_FALSE(migrator.HasMigrated());
  EXPECT_EQ(migrator.GetStateString(),
            "Opens-> HasData False, Value: null\nInstalled -> HasData False, Value: \n"
            "Last -> HasData False, Value: ");
}

TEST(EarlierApp, ItsValuesAreTakenOverOnce) {
  Stage stage;
  OpensMigrator migrator;
  ABaseIosMigrator::SetPreferencesSystem(std::make_shared<EarlierPreferences>());
  EXPECT_THAT(migrator.GetStateString(), testing::HasSubstr("2019"));
  migrator.Migrate(false, false);
  migrator.Migrate(false, false);
  EXPECT_EQ(migrator.opens, 12);
  migrator.ClearMigrationKey();
  migrator.Migrate(true, false);
  EXPECT_EQ(migrator.opens, 24);
  EXPECT_FALSE(migrator.HasData());
}

TEST(EarlierApp, FormsOfItsTimes) {
  EXPECT_EQ(IosMigrationUtility::ParseFromYyyyMmDd("20190918"), Engine::DateTime(2019, 9, 18));
  EXPECT_EQ(IosMigrationUtility::ParseFrom1970(1568735559), Engine::DateTime(2019, 9, 17, 15, 52, 39));
  for (const char* wrong : {"2019918", "20191318", "2019-09-18", " 20190918", ""})
    EXPECT_THROW(IosMigrationUtility::ParseFromYyyyMmDd(wrong), Engine::FormatError) << wrong;
}

}  // namespace
