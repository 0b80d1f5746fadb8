/*
 * Checks how counted play turns into custom events that are sent once, and how the counters
 * survive storage, damage and older formats. Play raises counters in the library, rules from the
 * remote configuration are checked against them, and the name of a rule that holds waits in the
 * stored data until the services can take it. The record tests work on a bare Stage and go through
 * LoadData() and SaveData(), the converter and the migrator. Library() needs an instance to have
 * been created first.
 */
#include "analytics/Services.h"
#include "analytics/customevents/Converter.h"
#include "analytics/customevents/CustomEventLib.h"
#include "analytics/customevents/CustomEventsIosMigrator.h"
#include "analytics/customevents/MockNativeCustomEvents.h"
#include "engine/storage/Files.h"
#include "engine/storage/Preferences.h"
#include "framework/EventManager.h"
#include "framework/migration/MockiOSPrefsSystem.h"
#include "framework/storage/DataCache.h"

namespace Quillon::CustomEvents {
namespace {

using enum CustomEventTrigger;
using testing::ElementsAre;

CustomEventLib& Library() {
  return *CustomEventLib::Instance();
}

std::string WithRules(const std::string& rules) {
  return R"({"remote": {"custom_events_config": {"ShouldSendLtvParam": true, "Conditions": )" + rules + "}}}";
}

TEST(CustomEventRules, HoldWithinTheirBounds) {
  Stage stage;
  CustomEventLib::CreateInstance().IncreaseEvent(EndGame, 5, false);
  // The outer list needs one group that holds, and a group needs all its conditions: [[]] holds,
  // [] does not. A null group is passed over, while a null condition fails its group. With a count
  // of 5, MinValue is inclusive and MaxValue exclusive, so 0 to 5 fails and 3 to 5.1 holds; a
  // MaxValue of 0 sets no upper bound. Metric 99 passes only while no bound is given.
  const std::pair<const char*, bool> cases[] = {
      {R"([[{"Metric": "EndGameScreen", "MinValue": 5, "MaxValue": 0}]])", true},
      {R"([[{"Metric": 3, "MinValue": 0, "MaxValue": 5}]])", false},
      {R"([[{"Metric": 3, "MinValue": 3, "MaxValue": 5.1}]])", true},
      {R"([[{"Metric": 3, "MinValue": 6, "MaxValue": 9}]])", false},
      {R"([[{"Metric": 99}]])", true},
      {R"([[{"Metric": 99, "MinValue": 0}]])", false},
      {R"([[{}, {"Metric": "Launches", "MinValue": 1}]])", false},
      {R"([null, [null], [{}]])", true},
      {"[[null]]", false},
      {"[[]]", true},
      {"[]", false},
  };
  for (const auto& [conditions, holds] : cases) {
    auto rule =
        Engine::Json::Read<ComposedRule>(std::string(R"({"Limit": {}, "Conditions": )") + conditions + "}");
    EXPECT_EQ(rule.Check(Library()), holds) << conditions;
    // Raising the limit's minimum turns every case false, so Check() needs the limit as well as
    // the conditions.
    rule.Limit->MinValue = 2;
    EXPECT_FALSE(rule.Check(Library())) << conditions;
  }
}

TEST(CustomEvents, GoToAllThreeServicesOnceAnInstallation) {
  const std::string rule = R"({"Name": ")" + std::string(45, 'a') +
                           R"(", "Limit": {}, "Conditions": [[{"Metric": "EndGameScreen", "MinValue": 2}]]})";
  const std::string name(39, 'a');
  // The null rule, the one without a name and the one without a limit must be passed over, and the
  // doubled rule must count once. Its 45 letters are cut to 39 before the name is stored.
  // Facebook, held back for 1000 seconds, keeps the event from the other two services as well.
  ServicesAlone game(
      {.profiles = {WithRules(
           R"([null, {"Limit": {}, "Conditions": [[]]}, {"Name": "no_limit", "Conditions": [[]]}, )" + rule +
           "," + rule + "]")},
       .prepare = [] { Social().seconds = 1000; }});
  const auto finishRound = [] { EventManager::Instance().EmitGameRoundFinished("default", 0); };
  const auto sent = [&] {
    return Hosted().CountEvents(name) + Social().CountEvents(name) + Attribution().CountEvents(name);
  };
  game.Agree();
  finishRound();
  EXPECT_TRUE(Library().Data().WaitingToBeSentEvents.empty());
  finishRound();
  EXPECT_THAT(Library().Data().WaitingToBeSentEvents, ElementsAre(name));
  EXPECT_EQ(sent(), 0) << "one service is not ready";

  game.setup.prepare = nullptr;
  game.Relaunch();
  EXPECT_EQ(sent(), 3);
  game.Relaunch();
  finishRound();
  EXPECT_EQ(sent(), 0);
}

TEST(CustomEvents, CountLaunchesDaysAndMinutes) {
  ServicesAlone game(
      {.profiles = {WithRules(
           R"([{"Name": "a_minute", "Limit": {}, "Conditions": [[{"Metric": "MinutesPlayed", "MinValue": 1}]]}])")}});
  game.Agree();
  game.Wait(58);
  EXPECT_EQ(Library().TotalMinutesPlayed(), 0);
  game.Wait(63);
  EXPECT_EQ(Hosted().LastEvent("a_minute").ToString(), R"(a_minute(value=0, currency="USD"))")
      << "found by the check that runs each minute";

  // Together 0.8 of a day: four launches with the first one, two of them counted as daily
  // sessions, but no full day since the installation.
  for (double days : {0.1, 0.5, 0.2})
    game.Relaunch(days);
  EXPECT_EQ(Library().NumSessionsPlayedSinceInstallation(), 4);
  EXPECT_EQ(Library().TotalDailySessions(), 2);
  EXPECT_EQ(Library().NumDaysSinceInstallation(), 0);

  game.clock.utcTicks -= Engine::TimeSpan::FromDays(400).Ticks();  // it was installed under a wrong clock
  game.Relaunch(0);
  EXPECT_EQ(Library().NumDaysSinceInstallation(), 2) << "days with a launch, less the first";
}

TEST(CustomEvents, TheShippedRulesReachAPlayerWhoComesBack) {
  ServicesAlone game;
  game.Agree();
  game.Relaunch(1);
  game.Relaunch(1);
  EXPECT_THAT(Social().EventNames(), ElementsAre("three_days_in_first_week"));
}

TEST(CustomEventsRecord, IsRescuedAsFarAsItCanBeRead) {
  Stage stage;
  DataCache::SaveString(
      CustomEventLib::DataId,
      R"({"TriggeredConditions": ["sent"], "Events": {"EndGame": 4}, "InstalationDate": "some day"})", true);
  const Data rescued = CustomEventLib::LoadData().value();
  EXPECT_TRUE(rescued.IsTriggered("sent"));
  EXPECT_EQ(rescued.CountOf(EndGame), 4);
  // Holds only because the stage's clock stands still between loading and this check.
  EXPECT_EQ(rescued.InstalationDate, Engine::DateTime::UtcNow());

  DataCache::SaveString(CustomEventLib::DataId, R"({"Events": 3})", true);
  EXPECT_FALSE(CustomEventLib::LoadData());
  EXPECT_TRUE(stage.Logged(CustomEventLib::DataId));
}

TEST(CustomEventsRecord, TakesOverTheFirstRuleEnginesCountersByTheirMeaning) {
  Stage stage;
  EXPECT_FALSE(Converter::HasToBeConverted());
  Engine::Preferences::SetString("PrefsTimeDayInstallationCustomEvents", "2025-02-03T10:00:00");
  // Keys and values are parallel lists: 0 becomes EndGame with 7, 4 becomes SecondsPlayed with
  // 600, and 9 is dropped.
  Engine::Files::WriteAtomically(Converter::PathSerializationEvents(),
                                 R"({"keys": [0, 4, 9], "values": [7, 600, 1]})");
  // Names that differ only in case are one rule, which counts as triggered if either entry was.
  Engine::Files::WriteAtomically(
      Converter::PathSerializationConditions(),
      R"({"keys": [{"name": "Done"}, {"name": "done"}, {"name": "open"}], "values": [false, true, false]})");
  const Data data = Converter::ConvertToTheLatestVersion().value();
  EXPECT_EQ(data.Events, (decltype(data.Events){{EndGame, 7}, {SecondsPlayed, 600}}));
  EXPECT_THAT(data.TriggeredConditions, ElementsAre("done"));
  EXPECT_EQ(data.InstalationDate.Year(), 2025);
  EXPECT_THAT(Converter::ConvertConditions(),
              ElementsAre(std::pair(ComposedRule{"DONE"}, true), std::pair(ComposedRule{"open"}, false)));

  // Lists of unequal length give no events at all, but the conversion still returns a record.
  Engine::Files::WriteAtomically(Converter::PathSerializationEvents(), R"({"keys": [0, 4], "values": [7]})");
  EXPECT_TRUE(Converter::ConvertToTheLatestVersion()->Events.empty());
  CustomEventLib::SaveData(data);
  EXPECT_FALSE(Converter::ConvertToTheLatestVersion());
}

TEST(CustomEventsRecord, TakesOverTheEarlierAppsCountersOnce) {
  Stage stage;
  CustomEventsIosMigrator migrator(CustomEventLib::CreateInstance());
  auto earlier = std::make_shared<MockiOSPrefsSystem>();
  earlier->InjectData(
      {.Integers = {{"QZApStNdpK", 4}, {"QZApStmpk", 3}}, .Strings = {{"QZApStLDOk", "20240506"}}});
  ABaseIosMigrator::SetPreferencesSystem(earlier);
  migrator.Migrate(false, false);
  // The second run must change nothing; adding again would give 8 daily sessions and 360 seconds.
  // The stored 3 becomes 180, as 3 times 60.
  migrator.Migrate(false, false);
  const Data saved = CustomEventLib::LoadData().value();
  EXPECT_EQ(saved.CountOf(DailySession), 4);
  EXPECT_EQ(saved.CountOf(SecondsPlayed), 180);
  EXPECT_EQ(saved.DailySessionTimeStamp, Engine::DateTime(2024, 5, 6));

  MockNativeCustomEvents trial;
  CustomEventsIosMigrator rehearsal(&trial);
  ABaseIosMigrator::SetPreferencesSystem(earlier);
  rehearsal.Migrate(false, true);
  EXPECT_EQ(trial.Data().CountOf(SecondsPlayed), 180);
  EXPECT_EQ(CustomEventLib::LoadData()->CountOf(SecondsPlayed), 180) << "a trial saves nothing";
}

}  // namespace
}  // namespace Quillon::CustomEvents
