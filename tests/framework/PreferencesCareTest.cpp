/*
 * Checks the upkeep of the stored preferences: keys named by the remote configuration are removed,
 * and a store beyond its limits is reported. The fixture writes a small and a large entry, then
 * feeds remote values to the care object and plays time until its check has run. Results are read
 * from the crash reports, the log and the care object itself. The last test looks at the report
 * text alone, which has a limit in bytes.
 */
#include <gmock/gmock.h>

#include "core/bus/MediatorLocator.h"
#include "engine/base/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/RemoteConfig.h"
#include "framework/storage/PlayerPrefUtilities.h"
#include "framework/storage/PlayerPrefsFile.h"
#include "platform/crashes/LocalCrashReports.h"
#include "support/FakeFirebase.h"
#include "support/RemoteValues.h"
#include "support/Stage.h"

namespace {

using namespace Quillon;
using Engine::Preferences;
using Platform::LocalCrashReports;
using testing::Contains;
using testing::HasSubstr;

class PreferencesCare : public testing::Test {
 protected:
  PreferencesCare() {
    QuillonCore::MediatorLocator::RegisterCoreMediator();
    FakeFirebase::Instance().InitializeAsync(static_cast<IFirebaseCore&>(FakeFirebase::Instance()));
    // This must come before DeleteAll. An identifier stored later would be a third key and upset
    // the counts below, which expect exactly two.
    Engine::Device::Current();  // keeps the player's identifier there
    Preferences::DeleteAll();
    Preferences::SetInt("small", 1);
    // Its 500 characters make this the largest entry, and the repeated x makes it easy to see
    // whether a value leaks into a report.
    Preferences::SetString("large", std::string(500, 'x'));
    // The check measures the file, so the entries have to be written out first.
    Preferences::Flush();
  }
  // Supplies an empty removal list, so both entries remain to be counted, along with the given
  // settings. The check does not finish within Initialize, which is why time is played before a
  // test looks at the results.
  void Check(std::string diagnostics) {
    FetchRemoteValues({{"prefs_remover", R"({"KeysToRemove": []})"},
                       {PlayerPrefUtilities::DIAGNOSTICS_KEY, std::move(diagnostics)}});
    care.Initialize(RemoteConfig::Instance());
    stage.Play(15.1);
  }

  Stage stage;
  LocalCrashReports& reports = LocalCrashReports::Instance();
  PlayerPrefUtilities& care = PlayerPrefUtilities::Instance();
};

TEST_F(PreferencesCare, RemovesWhatTheMakersNameAfterEveryFetch) {
  FetchRemoteValues({{"prefs_remover", R"({"KeysToRemove": ["absent", "small"]})"}});
  care.Initialize(RemoteConfig::Instance());
  EXPECT_FALSE(Preferences::Has("small"));
  EXPECT_THAT(reports.Lines(), Contains("[PlayerPrefs] Removed PlayerPrefs key: small"));
  // Only keys that were really there are reported as removed.
  EXPECT_THAT(reports.Lines(), testing::Not(Contains(HasSubstr("key: absent"))));
  // There is no second Initialize: the first one keeps listening, so this fetch alone removes the
  // key.
  FetchRemoteValues({{"prefs_remover", R"({"KeysToRemove": ["large"]})"}});
  EXPECT_FALSE(Preferences::Has("large"));
}

TEST_F(PreferencesCare, MeasuresOnlyWhenAsked) {
  // Two keys exceed a limit of 0, but without IsEnabled nothing is measured and the custom key
  // stays empty.
  Check(R"({"MaxKeyCount": 0})");
  EXPECT_EQ(reports.CustomKey("player_prefs_key_num"), "");
}

TEST_F(PreferencesCare, ReportsOnlyWhatIsBeyondTheLimits) {
  const std::string size = std::to_string(PlayerPrefsFile::Size());
  // Both limits equal the measured values, two keys and the exact file size. That is still within
  // bounds, so the numbers are recorded but no exception is.
  Check(R"({"IsEnabled": true, "MaxKeyCount": 2, "MaxTotalSizeInBytes": )" + size + "}");
  EXPECT_EQ(reports.CustomKey("player_prefs_key_num"), "2");
  EXPECT_EQ(reports.CustomKey("player_prefs_file_size"), size);
  EXPECT_TRUE(reports.Exceptions().empty());

  // Two keys now exceed the limit of one. Only the largest entry is listed, by name and size, so
  // neither the smaller key nor any stored value may appear.
  Check(R"({"IsEnabled": true, "MaxKeyCount": 1, "MaxLoggedKeys": 1})");
  EXPECT_THAT(reports.Exceptions(),
              testing::ElementsAre(HasSubstr("Oversized PlayerPrefs – Keys:2 Size:" + size)));
  EXPECT_THAT(reports.Lines(),
              Contains(testing::AllOf(HasSubstr("Total keys: 2\n"), HasSubstr("Top 1 entries:\n- large: 5"),
                                      testing::Not(HasSubstr("small")), testing::Not(HasSubstr("xxx")))));
  EXPECT_TRUE(stage.Logged("Oversized PlayerPrefs"));
}

TEST_F(PreferencesCare, ReportsAFileThatIsMissingOrDamaged) {
  // These nine bytes exceed the limit of 3 and are no complete XML, so the size is reported while
  // the number of keys stays "undefined".
  Engine::Files::WriteAtomically(PlayerPrefsFile::Path(), "<map><int");
  Check(R"({"IsEnabled": true, "MaxTotalSizeInBytes": 3})");
  EXPECT_EQ(care.PrefsCheckerResults().KeyNumberString, "undefined");
  EXPECT_TRUE(stage.Logged("Failed during json serialization with contents size 9 and keys undefined"));
  EXPECT_TRUE(stage.Logged("The preferences file is no XML"));

  // A missing file is different from a damaged one: its key count is "0", and the log names the
  // path.
  Engine::Files::Delete(PlayerPrefsFile::Path());
  Check(R"({"IsEnabled": true})");
  EXPECT_TRUE(stage.Logged("Could not locate playerprefs file at path: " + PlayerPrefsFile::Path() + "."));
  EXPECT_EQ(care.PrefsCheckerResults().KeyNumberString, "0");
}

TEST(PreferencesReport, IsCutBetweenCharacters) {
  std::string entries;
  for (int i = 0; i < 40; ++i) {
    // The names begin with no, one or two letters a, which shifts the two-byte ü between even and
    // odd positions. The forty names hold over 80,000 bytes, so the report has to be cut.
    entries += "<int name=\"" + std::string(i % 3, 'a');
    for (int j = 0; j < 1000; ++j)
      entries += "ü";
    entries += "\"/>";
  }
  const std::string report = PlayerPrefsFile::OversizeReport("<map>" + entries + "</map>", "40", "1", 40);
  EXPECT_LE(report.size(), 65'536u);
  // The cut may give up only a few bytes: the report stays within 65,536 but above 65,530, and
  // ends in a whole ü.
  EXPECT_GT(report.size(), 65'530u);
  EXPECT_TRUE(report.ends_with("ü"));
}

}  // namespace
