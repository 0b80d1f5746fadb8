/*
 * Checks how a date leads to a holiday theme, from the calendar arithmetic up to the object in the
 * scene. The first tests ask the Easter formulas and the rule calendar directly, without a stage.
 * The later ones go through the theme controller and the spawner, where assets load over several
 * frames, so the stage has to advance before a result is read.
 */
#include <gtest/gtest.h>

#include "engine/storage/Profile.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/holidays/HolidayThemeController.h"
#include "screens/holidays/HolidayThemesGameObjectSpawner.h"
#include "support/OwnValues.h"
#include "support/Stage.h"

namespace {

using namespace Loomwick::HolidayThemes::Scripts;
using namespace WeeklyEvent;
using Engine::DateTime;

TEST(Holidays, EasterFallsWhereTheChurchesSay) {
  // 25 April 2258 is the latest day Easter can fall on, and 2049 is one of the years in which the
  // plain formula gives 25 April and must be corrected to the 18th.
  for (const DateTime sunday : {DateTime(2024, 3, 31), DateTime(2025, 4, 20), DateTime(2026, 4, 5),
                                DateTime(2258, 4, 25), DateTime(2049, 4, 18)}) {
    EXPECT_EQ(PredefineWeekAlgorithm::EstimateCatholicEaster(sunday.Year()), sunday) << sunday.Year();
  }
  // The dates are Gregorian, although the Orthodox reckoning uses the Julian calendar; in 2025
  // both Easters coincide.
  for (const DateTime sunday : {DateTime(2024, 5, 5), DateTime(2025, 4, 20), DateTime(2026, 4, 12)}) {
    EXPECT_EQ(PredefineWeekAlgorithm::EstimateOrthodoxEaster(sunday.Year()), sunday) << sunday.Year();
  }
}

TEST(Holidays, TheFirstKindOfRuleThatNamesSomethingWins) {
  using enum MonthOfYear;
  WeeklyCore<AssetReference> calendar;
  // Weeks without a rule take the entry of their week number, and weeks past the end take the
  // last: week 2 gives "second", week 20 gives "rest".
  calendar.dataset = {"w_", true, {{"first"}, {"second"}, {"rest"}}};
  // 1 July names nothing and shares its week with 2 July, so the second rule is never reached. The
  // Orthodox entry is switched off, which lets the Catholic one win in 2025 when both fall on 20
  // April.
  calendar.rules = {.fixDates = {{"day", 25, December, {"day"}},
                                 {"", 1, July, {}},
                                 {"hidden", 2, July, {"hidden"}},
                                 {"leap", 29, February, {"leap"}}},
                    .fixWeekOfMonths = {{"mothers", Engine::DayOfWeek::Sunday, 2, May, {"mothers"}}},
                    .predefineWeeks = {{PredefineWeeksEnum::Orthodox_Easter, false, {"orthodox"}},
                                       {PredefineWeeksEnum::Catholic_Easter, true, {"easter"}}},
                    .predefinePeriods = {{PredefinePeriodsType::Christmas, true, {"advent"}},
                                         {PredefinePeriodsType::New_Year_Eve, true, {"turn"}}}};
  // Fixed dates cover their whole week from Monday: 22 December 2025 already gets the 25th. The
  // end of the Christmas period is tested in 2027 because 25 December is a Saturday there; in 2025
  // the 27th would still belong to the week of the fixed date. The leap rule also applies in 2025,
  // which has no 29 February.
  const struct {
    DateTime date;
    const char *item, *id;
  } cases[] = {{{2025, 12, 22}, "day", "day"},
               {{2025, 7, 2}, "rest", "w_27"},  // the first date of that week names nothing
               {{2025, 2, 26}, "leap", "leap"},
               {{2025, 5, 5}, "mothers", "mothers"},
               {{2025, 5, 12}, "rest", "w_20"},
               {{2025, 4, 14}, "easter", "Catholic_Easter"},
               {{2025, 11, 25, 23, 59, 59}, "rest", "w_48"},
               {{2025, 11, 26}, "advent", "Christmas"},
               {{2027, 12, 27, 23, 59, 59}, "advent", "Christmas"},
               {{2027, 12, 28}, "turn", "New_Year_Eve"},
               {{2025, 1, 7}, "turn", "New_Year_Eve"},
               {{2025, 1, 8}, "second", "w_2"}};
  for (const auto& [date, item, id] : cases) {
    EXPECT_EQ(calendar.TryGetObject(date).value().key, item) << date.ToString("s");
    EXPECT_EQ(calendar.TryGetAssetId(date), id) << date.ToString("s");
  }
}

TEST(Holidays, ACalendarThatFailsNamesNothingAndOnlyLoadingAsksTheNext) {
  Stage stage;
  constexpr auto Spot = HolidayThemesAssetTarget::HomeBackground;
  const auto broken = std::make_shared<HolidayEventAssetReference>(),
             sound = std::make_shared<HolidayEventAssetReference>();
  broken->dataset.defaultDataset.clear();
  sound->dataset.defaultDataset = {{"ChristmasWorld"}};
  const auto library = std::make_shared<HolidayThemesLibrary>();
  // The same spot is listed three times: without a calendar, with one that has no entries, and
  // with a working one.
  library->themeObjects = {{Spot, {}}, {Spot, broken}, {Spot, sound}};
  const HolidayThemeController themes(library, DateTime(2026, 6, 1));

  // A plain query does not move on to the working calendar, whereas loading below does.
  EXPECT_FALSE(themes.GetAssetReference(Spot));
  const auto loading = themes.LoadAndInstantiateAsync(Spot, stage.Make());
  stage.Frames(2);
  EXPECT_EQ(loading.Result()->Name(), "ChristmasWorld");
  EXPECT_TRUE(stage.Logged("[WeeklyEvent] The Dataset is empty"));
}

TEST(Holidays, ASpotWearsOneThemeAtATime) {
  Stage stage(Engine::Profile({OwnValues()}).Over({}));
  auto& spot = stage.Add<HolidayThemesGameObjectSpawner>();
  const auto wornOn = [&](DateTime date) {
    // The forced date stands in for today's, so the result does not depend on when the test runs.
    Metagame::GameConfiguration::Get().HolidayThemeController().forcedDate = date;
    spot.UpdateThemeForDate();
    // Asking twice must not dress the spot twice; a doubled theme would show up as a doubled name.
    spot.UpdateThemeForDate();
    stage.Frames(3);
    std::string names;
    // Joining the names of all children also exposes a theme left over from the previous date.
    for (const auto* worn : spot.Object().Children())
      names += worn->Name();
    return names;
  };
  EXPECT_EQ(wornOn({2024, 12, 20}), "ChristmasWorld");
  EXPECT_EQ(wornOn({2025, 1, 1}), "NewYearWorld");
  // An ordinary day takes the old theme off and puts nothing in its place.
  EXPECT_EQ(wornOn({2025, 6, 1}), "");
}

}  // namespace
