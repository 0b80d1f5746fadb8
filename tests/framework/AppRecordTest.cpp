/*
 * Reads the app's record and build number from an assets folder that the test fills itself, with
 * files that are present, missing or partly wrong. A file is written before the stage that should
 * find it is built, and each variant gets a new stage.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "framework/AppDeclinationManager.h"
#include "framework/BuildNumber.h"
#include "support/Stage.h"
#include "support/TemporaryFolder.h"

namespace {

using namespace Quillon;

// The game's assets, replaced by a folder of the test's own.
class AppRecord : public testing::Test {
 protected:
  // The folder member already exists when this body runs, and the destructor unsets the variable
  // before the folder goes.
  AppRecord() { setenv("TRAY_ASSETS_DIR", _folder.Path().c_str(), 1); }
  ~AppRecord() override { unsetenv("TRAY_ASSETS_DIR"); }
  void Write(const std::string& name, const std::string& text) { _folder.Write(name, text); }

 private:
  const TemporaryFolder _folder;
};

TEST_F(AppRecord, IsReadOverItsDefaults) {
  Write(
      "records/AppDeclinations/Android.json",
      R"({"AppName": "Test", "IAPEnabled": true, "Ads": {"DefaultMediation": "Max", "Max": {"MediationKey": "m"}}})");
  Stage stage;
  const auto* record = AppDeclinationManager::AppDeclination();
  ASSERT_TRUE(record);
  EXPECT_EQ(record->AppName, "Test");
  EXPECT_TRUE(record->IAPEnabled);
  // Not in the written text: this 7 and the true below are defaults.
  EXPECT_EQ(record->RoundsPlayedBeforePermissionRequest, 7);
  EXPECT_TRUE(record->OptimizeAdLoading);
  EXPECT_EQ(record->Ads.For(record->Ads.DefaultMediation)->MediationKey, "m");
  EXPECT_EQ(record->Ads.For(AdsMediationType::None), nullptr);
  EXPECT_EQ(AppDeclinationManager::Android(), record);
}

TEST_F(AppRecord, IsAbsentOnlyWhenMissing) {
  {
    Stage stage;
    EXPECT_EQ(AppDeclinationManager::AppDeclination(), nullptr);
    EXPECT_TRUE(stage.Logged("Android.json"));
  }
  // A value of the wrong type costs only its own field: it is logged, and AppName still arrives.
  Write("records/AppDeclinations/Android.json", R"({"IAPEnabled": "perhaps", "AppName": "Test"})");
  Stage stage;
  ASSERT_TRUE(AppDeclinationManager::AppDeclination());
  EXPECT_EQ(AppDeclinationManager::AppDeclination()->AppName, "Test");
  EXPECT_TRUE(stage.Logged("IAPEnabled"));
}

TEST_F(AppRecord, BuildNumber) {
  {
    Stage stage;
    EXPECT_EQ(BuildNumber::GetBuildNumber(), 0);
    EXPECT_TRUE(stage.Logged("build_number"));
  }
  // A line break after the digits is accepted; a letter in front or an empty file gives 0 and a
  // log line.
  for (const auto& [text, number] : {std::pair("412\n", 412), {"r412", 0}, {"", 0}}) {
    Write("build_number.txt", text);
    Stage stage;
    EXPECT_EQ(BuildNumber::GetBuildNumber(), number) << text;
    EXPECT_EQ(stage.Logged("build_number"), number == 0) << text;
  }
}

}  // namespace
