/*
 * Plays a series of launches against InstallationInfo and checks the launch type, the version
 * history and the strings left in DataCache. The fixture's Launch sets the application version
 * before it calls Initialize, since the answers read afterwards belong to that launch. DataCache
 * carries what one launch saved into the next, so within a test the order of launches decides the
 * result. The stage's clock supplies the dates. Two groups without the fixture check how versions
 * are parsed, compared and turned into JSON.
 */
#include <gmock/gmock.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "engine/storage/JsonValue.h"
#include "framework/storage/CustomVersionConverter.h"
#include "framework/storage/DataCache.h"
#include "framework/storage/InfoProvider.h"
#include "framework/storage/InstallationInfo.h"
#include "support/FakeFirebase.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Engine::DateTime;
using testing::ElementsAre;

constexpr std::int64_t Noon = 1772366400;  // the stage's clock: 1 March 2026, 12:00 UTC

class Installation : public testing::Test {
 protected:
  // The core mediator has to be registered before a test subscribes to it or launches. The stage
  // member is already built when this body runs.
  Installation() { QuillonCore::MediatorLocator::RegisterCoreMediator(); }

  LaunchTypes Launch(const std::string& version) {
    Engine::Application::Current().version = version;
    InstallationInfo::Initialize();
    return InstallationInfo::LaunchType();
  }
  std::vector<std::string> Versions() {
    std::vector<std::string> texts;
    for (const auto& version : InstallationInfo::VersionHistory())
      texts.push_back(version.ToString());
    return texts;
  }
  // An absent key reads as "nothing", which keeps it apart from a key that holds an empty string.
  std::string Saved(const char* key) { return DataCache::LoadString(key).value_or("nothing"); }

  Stage stage;
};

TEST_F(Installation, EachNewVersionIsWrittenDownOnce) {
  EXPECT_EQ(Launch("1.24"), LaunchTypes::FirstLaunch);
  EXPECT_EQ(Launch("1.24"), LaunchTypes::Normal);
  // With one version on record there is nothing before it, and that reads as 0.0.
  EXPECT_EQ(InstallationInfo::PreviousVersion(), AppVersion(0, 0));
  stage.PassTime(3600);
  // The suffix "-rc1" is dropped, which leaves 1.24.0. That is a version of its own, higher than
  // 1.24, so the launch is an update.
  EXPECT_EQ(Launch("1.24.0-rc1"), LaunchTypes::Updated);
  EXPECT_EQ(Launch("1.23"), LaunchTypes::Downgraded);
  EXPECT_THAT(Versions(), ElementsAre("1.24", "1.24.0", "1.23"));
  // The previous version is the last but one in order of launching, here 1.24.0, and not the next
  // lower number.
  EXPECT_EQ(InstallationInfo::PreviousVersion(), AppVersion(1, 24, 0));
  EXPECT_EQ(InstallationInfo::FirstInstallationDateTime(), DateTime::UnixEpoch().AddSeconds(Noon));

  EXPECT_EQ(Saved("inst_info_installed_version"), "1.23");
  EXPECT_EQ(Saved("inst_info_version_history"), R"(["1.24","1.24.0","1.23"])");
  // One time per entry of the version list: Noon for 1.24, then Noon + 3600 = 1772370000 for both
  // later versions, which start at the same moment. The repeated launch of 1.24 adds no entry.
  EXPECT_EQ(Saved("inst_info_first_run_history"), "[1772366400,1772370000,1772370000]");
  EXPECT_EQ(FakeFirebase::Instance().userProperties["first_install_version"], "1.24");
}

TEST_F(Installation, ItsDateIsTheSameInEveryLaunch) {
  // Local time is nine hours ahead of UTC. The first pass creates the date and the second reads it
  // back from the save, so a shift in either direction would show.
  stage.clock.localOffsetTicks = 9 * Engine::TimeSpan::TicksPerHour;
  for (int launch = 0; launch < 2; ++launch) {
    Launch("1.1");
    EXPECT_EQ(InstallationInfo::FirstInstallationDateTime(), DateTime::UnixEpoch().AddSeconds(Noon));
  }
}

TEST_F(Installation, TheLaunchIsReported) {
  std::string launch;
  // The message goes out during Launch, so the subscription has to come first.
  QuillonCore::MediatorLocator::CoreMediator()->Subscribe<QuillonCore::CustomKey>(
      [&](const QuillonCore::CustomKey& key) { launch = key.Key + "=" + key.Value; });
  Launch("2.0");
  EXPECT_EQ(launch, "qn-launch=FirstLaunch");
  EXPECT_THAT(InstallationInfo::InfoString(),
              testing::StartsWith("Launch Type: FirstLaunch\n\n#1. v2.0 at "));
}

TEST_F(Installation, AnInstallationWithoutHistoryBeginsWhenItsEventsDid) {
  // Only the event library's record exists here, with neither a version nor a history. Its date
  // becomes the start of the installation, and 0.0.1 stands in for the unknown earlier version,
  // which makes 1.5 an update.
  DataCache::SaveString("custom_event_lib_data", R"({"Events":[],"InstalationDate":"2025-12-24T18:00:00Z"})",
                        true);
  EXPECT_EQ(Launch("1.5"), LaunchTypes::Updated);
  EXPECT_THAT(Versions(), ElementsAre("0.0.1", "1.5"));
  EXPECT_EQ(InstallationInfo::FirstInstallationDateTime(), DateTime(2025, 12, 24, 18, 0, 0));
}

TEST_F(Installation, DamagedHistoriesDoNotEndTheStart) {
  Launch("1.1");
  Launch("1.2");
  DataCache::SaveString("inst_info_installed_version", "one point two", true);
  EXPECT_EQ(Launch("1.2"), LaunchTypes::Normal);  // the history still knows
  EXPECT_EQ(Saved("inst_info_installed_version_unreadable"), "one point two");

  // The first text is cut off and isn't valid JSON; the second is valid but holds a boolean where
  // a time belongs. Neither may stop the launch. It still counts as an update, while the list
  // begins again with 1.3 alone.
  DataCache::SaveString("inst_info_version_history", "[\"1.1\",", true);
  DataCache::SaveString("inst_info_first_run_history", "[true]", true);
  EXPECT_EQ(Launch("1.3"), LaunchTypes::Updated);
  EXPECT_THAT(Versions(), ElementsAre("1.3"));
  EXPECT_EQ(Saved("inst_info_version_history_unreadable"), "[\"1.1\",");
  EXPECT_TRUE(stage.Logged("can't be read"));
}

TEST_F(Installation, ADamagedHistoryIsReportedOnceAndBeginsAnew) {
  Launch("1.1");
  DataCache::SaveString("inst_info_first_run_history", "[17", true);
  stage.PassTime(60);
  EXPECT_EQ(Launch("1.1"), LaunchTypes::Normal);
  EXPECT_TRUE(stage.Logged("can't be read"));
  // The number is taken after the first report. If the damaged text stayed in place, the next
  // launch would report it again and the count would grow.
  const int reports = stage.CountLogged("can't be read");

  stage.PassTime(60);
  EXPECT_EQ(Launch("1.1"), LaunchTypes::Normal);
  EXPECT_EQ(stage.CountLogged("can't be read"), reports);
  EXPECT_THAT(Versions(), ElementsAre("1.1"));
  // The new history begins with the launch that met the damage, at Noon + 60. The original date is
  // lost, and the later launch at Noon + 120 doesn't move it.
  EXPECT_EQ(InstallationInfo::FirstInstallationDateTime(), DateTime::UnixEpoch().AddSeconds(Noon + 60));
}

TEST(Versions, AreReadAndCompared) {
  // Refused are too few parts, an empty part, a letter, a fifth part and a negative number.
  for (const char* text : {"", "1", "1.", "1.x", "1.2.3.4.5", "1.-2"}) {
    EXPECT_FALSE(AppVersion::TryParse(text)) << text;
  }
  EXPECT_EQ(AppVersion::Parse("1.2.3.4").ToString(), "1.2.3.4");
  // Parts are compared as numbers, so 9 comes before 10, although as text "1.9" would come after
  // "1.10".
  EXPECT_LT(AppVersion::Parse("1.9"), AppVersion::Parse("1.10"));
  // A missing third part ranks below a zero, which is why going from 1.24 to 1.24.0 is an update.
  EXPECT_LT(AppVersion::Parse("1.2"), AppVersion::Parse("1.2.0"));
}

TEST(Versions, InRecords) {
  using Converter = CustomVersionConverter;
  EXPECT_EQ(Converter::Write(AppVersion(1, 2, 3)), Engine::JsonValue("1.2.3"));
  EXPECT_EQ(Converter::Read(Converter::Write(AppVersion(1, 2))), AppVersion(1, 2));
  // Records are more lenient than TryParse, which refuses a lone "1": here a single number becomes
  // the major version with minor 0.
  EXPECT_EQ(Converter::Read("7"), AppVersion(7, 0));
  EXPECT_EQ(Converter::Read("1.2"), AppVersion(1, 2));
  // Four parts give no version but also no error, like null. A part that isn't a plain number
  // throws, and so does a JSON value that is a number instead of a string.
  EXPECT_EQ(Converter::Read("1.2.3.4"), std::nullopt);
  EXPECT_EQ(Converter::Read(nullptr), std::nullopt);
  EXPECT_THROW(Converter::Read("1.b"), Engine::JsonError);
  EXPECT_THROW(Converter::Read("1.2.-1"), Engine::JsonError);
  EXPECT_THROW(Converter::Read(12), Engine::JsonError);
}

}  // namespace
