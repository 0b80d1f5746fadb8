/*
 * Checks the event's rules on the record, the properties and the theme picker directly, without
 * playing a game. The fixture ties the record to its properties, and the tests then hand in dates,
 * stored text or fixed random draws and compare what comes back. Themes and saves go through
 * Preferences, under the same keys the code itself uses.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/renovation/RenovateDataManager.h"
#include "liveops/renovation/RenovateEventPicker.h"
#include "liveops/renovation/RenovateProperties.h"
#include "support/Stage.h"

namespace {

using namespace LiveOps;
using Engine::DateTime;
using Engine::Preferences;
using testing::ElementsAre;
using testing::Pair;

struct RenovationRules : testing::Test {
  RenovationRules() { record.properties = &properties; }

  // Declared first, so it is built before the record is made and destroyed after the other
  // members.
  Stage stage;
  RenovateProperties properties;
  RenovateDataManager& record = Engine::SceneObject::Make("Record").Add<RenovateDataManager>();
  RenovateEventPickerLowestViewCount picker;
};

TEST_F(RenovationRules, TheStateFollowsTheCycleHoweverLongThePlayerStaysAway) {
  using enum RenovateState;
  const DateTime unlocked = record.GetProperActivationDate({2026, 3, 1});
  // With 3 days of offset, 7 active and 7 of cooldown, days 3 to 9 are active, 10 to 16 idle, 17
  // to 23 active, and so on in steps of 14. Day 45 opens the period after the one from 31 to 37,
  // which the player missed, so the last theme is still the one picked on day 17.
  const struct {
    int day;
    RenovateState state;
    const char *theme, *lastTheme;  // as the day finds them; an active one then picks its number as the theme
  } days[] = {{0, StartingOffset, "", ""}, {2, StartingOffset, "", ""}, {4, Active, "", ""},
              {9, Active, "4", ""},        {17, Active, "", "4"},       {24, Cooldown, "", "17"},
              {44, Cooldown, "", "17"},    {45, Active, "", "17"}};
  for (const auto& [day, state, theme, lastTheme] : days) {
    SCOPED_TRACE(day);
    EXPECT_EQ(record.UpdateState({3, 7, 7}, unlocked.AddDays(day)), state);
    EXPECT_EQ(record.GetSelectedEvent(), theme);
    EXPECT_EQ(record.GetLastSelectedEvent(), lastTheme);
    // Picks only when no theme is set, which is why day 9 still finds the "4" from day 4.
    if (state == Active && !*theme) record.SetSelectedEvent(std::to_string(day));
  }
}

TEST_F(RenovationRules, TheStoredFormIsKept) {
  const std::string stored =
      R"({"EventEndTime":639086976000000000,"FirstTimeShowing":false,"WaitingStart":false,"IsCompleted":false,)"
      R"("FirstTimeOfTheWeek":true,"ForceOpenView":false,"ShouldShowExpired":true,"TierSave":{"tierNumber":1,)"
      R"("stepData":[{"stepType":2,"currentAmount":9,"requiredAmount":10,"claimed":false}]},)"
      R"("CurrentAnalyticsStep":1,"ProperActivationDate":"2026-03-03T00:00:00","EventActivated":true,)"
      R"("AmountOfTimesActivated":3,"RenovateState":2,"DateStateUpdated":639080928000000000,"LastEventIndex":4,)"
      R"("SelectedEvent":"Garden","LastSelectedEvent":"Cafe"})";
  Preferences::SetString("RENOVATE_SAVE_KEY", stored);
  record.Load();
  // Removes the text that was loaded, so the comparison can only succeed if Save writes every
  // field again, in the same order and form.
  Preferences::Delete("RENOVATE_SAVE_KEY");
  record.Save();
  EXPECT_EQ(Preferences::GetString("RENOVATE_SAVE_KEY"), stored);

  record.IncreaseStepAmount(2, 3);
  // Nine tokens and three more pass the stored need of ten.
  EXPECT_TRUE(record.GetStepData(2).IsClaimable()) << "a begun step keeps its need, whatever is asked today";
  EXPECT_TRUE(record.forceOpenView);
  EXPECT_EQ(record.GetPreviousAmountOfStep(2), 9);
  // The stored tier data has an entry for step 2 alone, so there is no step 3 to claim.
  EXPECT_THROW(record.SetStepAsClaimed(3), Engine::Error);
}

TEST_F(RenovationRules, TheShareOfAFullStepIsDropped) {
  record.IncreaseStepAmount(2, 20);
  const double draws[] = {0.4, 0.3, 0.1, 0.9, 0.47};  // four tokens, and where each falls
  // One draw for the count and one for each of four tokens make five, so the second call meets the
  // same sequence again.
  Engine::Random::Replace([&, next = 0]() mutable { return draws[next++ % 5]; });
  // Three of the four tokens arrive. The one that falls on the full step 2 is lost, not passed on
  // to another step.
  EXPECT_THAT(properties.GetCollectablesOfLevel(1, record), ElementsAre(Pair(4, 2), Pair(3, 1)));
  record.IncreaseStepAmount(4, 19);
  // Step 4 has room for one more token, so its two shrink to one.
  EXPECT_THAT(properties.GetCollectablesOfLevel(1, record), ElementsAre(Pair(4, 1), Pair(3, 1)));

  for (const auto& [place, amount] : {std::pair{0.0, 0}, {0.03, 1}, {0.69, 5}, {1.0, 8}}) {
    Engine::Random::Replace([at = place] { return at; });
    EXPECT_EQ(properties.GetAmountOfCollectablesForLevel(), amount);
    // Tier 0 hands out nothing, whatever number was drawn for the level.
    EXPECT_TRUE(properties.GetCollectablesOfLevel(0, record).empty());
  }
}

TEST_F(RenovationRules, ThemesTakeTurnsUnlessOneIsInSeason) {
  // The season runs from 20 to 29 February, a day that 2026 does not have, and the 28th must still
  // count as inside it.
  properties.renovateEvents = {{"A", "B", "C"}, {{"Carnival", {20, 2}, {29, 2}}}};
  std::string picked;
  for (int index = 0; const int day : {1, 19, 28, 1, 1})
    picked += properties.GetEventName({2026, 2, day}, index++, picker);
  // The seasonal theme uses up nobody's turn: C, which was due on the 28th, follows right after
  // it, and then A comes round again.
  EXPECT_EQ(picked, "ABCarnivalCA");
}

TEST_F(RenovationRules, AnEarlierHistoryOfThemesIsTakenOver) {
  // The run with a single theme must not use up the takeover, as the second call still has to
  // write its numbers.
  picker.Migrate(0, 5, {{"Only"}});
  picker.Migrate(0, 5, {{"A", "B", "C", "D"}});
  for (const auto& [theme, pick] : {std::pair{"A", 4}, {"B", 5}, {"C", 3}, {"D", 0}, {"Only", 0}})
    EXPECT_EQ(Preferences::GetInt(std::string("renovate-") + theme), pick) << theme;
}

TEST_F(RenovationRules, ARemoteListLeavesOnlyKnownThemesAndNeverNone) {
  properties.keys = properties.values = {"A", "B"};
  properties.UpdateNormalEventsFromRemoteConfig({"X", "B"});
  // No theme in this list is known, so taking it would leave none; the B kept from the call before
  // stays.
  properties.UpdateNormalEventsFromRemoteConfig({"Y"});
  EXPECT_THAT(properties.renovateEvents.normalEvents, ElementsAre("B"));
}

}  // namespace
