/*
 * Fetches remote values and checks which levels and which hash RcProgression keeps from them. Such
 * a value is a JSON string that holds a hash, a comma and a JSON list of packed levels, each with
 * its place. The hash is also stored in the preferences, so both copies are compared.
 */
#include <gtest/gtest.h>

#include "engine/data/Encoding.h"
#include "engine/storage/Preferences.h"
#include "platform/crashes/CrashReports.h"
#include "puzzle/remote/RcLevelCompressionDecompression.h"
#include "puzzle/remote/RcProgression.h"
#include "support/Levels.h"
#include "support/RemoteValues.h"
#include "support/Stage.h"

using namespace Puzzle;

namespace {

struct RemoteProgression : testing::Test {
  static void Fetch(std::string value) {
    FetchRemoteValues({{RcProgression::RemoteConfigKey, std::move(value)}});
  }
  static std::string Entry(int place, const LevelDataScriptable& level) {
    const RcLevel packed = RcLevelCompressionDecompression::CompressLevel(place, level);
    // The list sits inside a JSON string, so its quotes need backslashes, which the raw literals
    // keep.
    return R"({\"i\":)" + std::to_string(place) + R"(,\"c\":\")" + Engine::ToBase64(packed.c) + R"(\"})";
  }
  static std::string StoredHash() {
    return Engine::Preferences::GetString(RcProgression::LastHashUsedDataCacheKey, "none");
  }

  Stage stage;
  LevelDataScriptable level = Levels::Rich();
};

}  // namespace

TEST_F(RemoteProgression, GivesTheFirstLevelOfAPlace) {
  LevelDataScriptable second = level;
  // Differs by one piece, so the test can tell which of the two entries for place 3 was taken.
  second.pieces.pop_back();
  RcProgression progression(true);
  Fetch("\"abc,[" + Entry(3, level) + "," + Entry(3, second) + "]\"");
  EXPECT_EQ(progression.GetHash(), "abc");
  EXPECT_EQ(StoredHash(), "abc");
  ASSERT_TRUE(progression.GetLevel(3));
  EXPECT_EQ(*progression.GetLevel(3), level);
  EXPECT_FALSE(progression.GetLevel(2));

  // A null list changes the hash but leaves the levels in place.
  Fetch("\"def,null\"");
  EXPECT_EQ(progression.GetHash(), "def");
  EXPECT_TRUE(progression.GetLevel(3));
}

TEST_F(RemoteProgression, ForgetsEverythingWhenAValueCantBeRead) {
  RcProgression progression(true);
  auto& reports = Platform::CrashReports::Current();
  struct Case {
    std::string value;
    std::size_t reports;
    const char* logged;
  };
  const Case cases[] = {
      {"", 0, nullptr},
      {"\"\"", 0, nullptr},
      {"\"abc\"", 1, "Handled Exception: "},
      {"\"abc,[{]\"", 0, ""},
      {"\"abc,[{\\\"i\\\":1,\\\"c\\\":\\\"?\\\"}]\"", 0, ""},
      {"\"abc,", 0, ""},
  };
  for (const Case& one : cases) {
    // Each round begins with a value that can be read, or there would be nothing to forget; it
    // also shows that the round before did no lasting damage.
    Fetch("\"abc,[" + Entry(3, level) + "]\"");
    ASSERT_TRUE(progression.GetLevel(3));
    // Reports add up over the rounds, so only the difference counts.
    const std::size_t before = reports.Exceptions().size();
    Fetch(one.value);
    EXPECT_FALSE(progression.GetLevel(3)) << one.value;
    EXPECT_EQ(progression.GetHash(), "") << one.value;
    EXPECT_EQ(StoredHash(), "") << one.value;
    EXPECT_EQ(reports.Exceptions().size() - before, one.reports) << one.value;
    if (one.logged) EXPECT_TRUE(stage.Logged(one.logged)) << one.value;
  }
}
