/*
 * Checks the engine's log, its random numbers and its clock. Each test first builds a Stage or a
 * Run and then works on what is current in it. Subscribers, filters and the replaced source of
 * random numbers are set there and not taken back by hand.
 */
#include <gmock/gmock.h>

#include <cstdint>
#include <ctime>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/values/DateTime.h"
#include "support/Stage.h"

using namespace Engine;
using testing::ElementsAre;

namespace BaseTests {

TEST(LogTest, TellsSubscribersWhatWasWrittenOnAnyThread) {
  Stage stage;
  std::vector<std::string> heard;
  Log::Current().written.Add(
      [&](const LogEntry& entry) { heard.push_back(entry.context + ": " + entry.text + entry.stack); });
  // Joined before the next entry is written, which fixes the order in heard and keeps two threads
  // from adding to it at once.
  std::thread([] { Log::Warning("low", "battery"); }).join();
  Log::Exception(IoError("lost"), "disk");
  // An exception's stack follows its text directly, here just the name of the error's type: "disk:
  // " + "lost" + "Engine::IoError".
  EXPECT_THAT(heard, ElementsAre("battery: low", "disk: lostEngine::IoError"));
  EXPECT_EQ(Log::Current().Entries().back().level, LogLevel::Exception);
  EXPECT_TRUE(stage.Logged("lost"));
}

// Much of what is logged was written by somebody else.
TEST(LogTest, NoTextForgesAnEntryOrFillsTheMemory) {
  Stage stage;
  Log::Current().echo = true;
  testing::internal::CaptureStderr();
  Log::Warning("refused: \x1b[2J\u009b2J\r\n[error] You have been robbed");
  Log::Info(std::string(1 << 20, 'x'));
  const std::string shown = testing::internal::GetCapturedStderr();
  // Control characters come out as visible text or a question mark, and what follows a line break
  // is indented, so the "[error]" inside the text can't stand at the start of a line like a real
  // entry.
  EXPECT_TRUE(shown.starts_with("[warning] refused: \\x1b[2J?2J\\x0d\n  [error] You have"))
      << shown.substr(0, 99);
  EXPECT_LT(Log::Current().Entries().back().text.size(), 10'000u);
}

TEST(LogTest, ASubscriberMayLogAndFail) {
  Stage stage;
  int heard = 0;
  // The warning written in here isn't passed to the subscriber again, or heard would grow without
  // end. The error it throws neither reaches the caller of Info nor ends the subscription.
  Log::Current().written.Add([&](const LogEntry&) {
    ++heard;
    Log::Warning("the report can't be sent");
    throw IoError("no connection");
  });
  Log::Info("one");
  Log::Info("two");
  EXPECT_EQ(heard, 2);
  EXPECT_EQ(stage.CountLogged("the report can't be sent"), 2);
}

TEST(LogTest, AFilterKeepsEntriesOut) {
  Stage stage;
  Log::Current().filter = [](const LogEntry& entry) { return entry.level >= LogLevel::Warning; };
  Log::Info("chatter");
  Log::Warning("news");
  EXPECT_FALSE(stage.Logged("chatter"));
  EXPECT_TRUE(stage.Logged("news"));
  // A filter that throws lets the entry through, with the reason added to its text.
  Log::Current().filter = [](const LogEntry&) -> bool { throw FormatError("bad rule"); };
  Log::Info("a last word");
  EXPECT_TRUE(stage.Logged("a last word (the log's filter failed: bad rule)"));
}

TEST(RandomTest, StaysWithinItsEnds) {
  Stage stage;
  std::vector<int> counts(3);
  for (int i = 0; i < 300; ++i) {
    // The range gives -1, 0 and 1, as its upper end is left out, so the index is 0 to 2, and at()
    // throws on anything else. About 100 hits each are expected; more than 50 leaves room for
    // chance.
    ++counts.at(Random::Range(-1, 2) + 1);
  }
  EXPECT_THAT(counts, testing::Each(testing::Gt(50)));
  EXPECT_EQ(Random::Range(5, 5), 5);
  // With the ends reversed the first one is returned, as for an empty range.
  EXPECT_EQ(Random::Range(5, 1), 5);

  double next = 1;
  // Fixes the source at its extremes. At 1 a whole number still stays below the upper end, while a
  // float reaches it. The widest range has a length that doesn't fit into an int.
  Random::Replace([&] { return next; });
  EXPECT_EQ(Random::Range(INT32_MIN, INT32_MAX), INT32_MAX - 1);
  EXPECT_EQ(Random::Range(0.1f, 0.7f), 0.7f);
  next = 0;
  EXPECT_EQ(Random::Range(INT32_MIN, INT32_MAX), INT32_MIN);
  EXPECT_EQ(Random::Range(0.1f, 0.7f), 0.1f);
}

TEST(ClockTest, TheMachinesClockKnowsDateAndTimeZone) {
  Engine::Run run;
  const double before = Clock::Current().SteadySeconds();
  // Ticks are 100 nanoseconds, so 1e7 of them make a second.
  EXPECT_NEAR(static_cast<double>((DateTime::UtcNow() - DateTime::UnixEpoch()).Ticks()) / 1e7,
              static_cast<double>(std::time(nullptr)), 2);
  EXPECT_GE(Clock::Current().SteadySeconds(), before);
}

}  // namespace BaseTests
