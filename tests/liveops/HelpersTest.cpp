/*
 * Checks small helpers of the events with fixed input: weekly windows, day cycles, weighted draws,
 * names, reward tooltips and a drawn picture. Dates come from InMarch, so a case can be read as a
 * weekday. The tests share no state of their own; several make a Stage first, which lasts until
 * the test ends.
 */
#include <gmock/gmock.h>
#include <set>

#include "engine/draw/Screen.h"
#include "engine/storage/AssetForms.h"
#include "kit/Panels.h"
#include "liveops/BaseChallengeProperties.h"
#include "liveops/common/AmountProbability.h"
#include "liveops/common/MiniGameRewardCalculator.h"
#include "liveops/look/SoftPicture.h"
#include "liveops/schedule/DynamicLevelActivation.h"
#include "metagame/bots/DataFromCSV.h"
#include "screens/economy/look/ItemViews.h"
#include "support/Stage.h"

namespace {

using namespace LiveOps;
using Engine::DateTime;
using enum Engine::DayOfWeek;

DateTime InMarch(int day, int hour = 0) {  // the 2nd is a Monday
  return {2026, 3, day, hour, 0, 0};
}

TEST(EventWindow, BelongsToTheWeekOfToday) {
  struct Case {
    DateHandler settings;
    WeekShift shift;
    DateTime now;
    int startDay;
    bool holds;
  };
  for (const Case& one : {
           // Friday the 6th at 10:00 plus 72 hours is Monday the 9th at 10:00, so noon on Sunday
           // the 8th lies inside. On Monday at 9:00 the answer is already the next Friday, the
           // 13th. The third case asks at midnight of the 6th, ten hours before the start, and
           // still expects the window to hold.
           Case{{Friday, 10, 0, 72}, WeekShift::OnSunday, InMarch(8, 12), 6, true},
           Case{{Friday, 10, 0, 72}, WeekShift::OnSunday, InMarch(9, 9), 13, false},  // dropped with the week
           Case{{Friday, 10, 0, 72}, WeekShift::OnSunday, InMarch(6, 0), 6, true},
           Case{{Sunday, 0, 0, 24}, WeekShift::OnSunday, InMarch(8, 12), 1, false},
           Case{{Sunday, 0, 0, 24}, WeekShift::None, InMarch(8, 12), 8, true},
           Case{{Monday, 0, 0, 24}, WeekShift::None, InMarch(3, 0), 2, false},
           Case{{Tuesday, 10, 0, 144}, WeekShift::OnSundayAndMonday, InMarch(9, 9), 3, true},
       }) {
    const EventWindow window = EventWindow::Weekly(one.settings, one.now, one.shift);
    EXPECT_EQ(window.start, InMarch(one.startDay, one.settings.activationTimeHour)) << one.now.Day();
    EXPECT_EQ(window.Holds(one.now), one.holds) << one.now.Day();
  }
  EXPECT_EQ(PeriodId(InMarch(2, 10)), "20260302");
}

TEST(EventWindow, IsReportedWhenItCannotRunAsWritten) {
  // Friday at 10:00 leaves 62 hours until Monday at 0:00, so 62 fits and 63 does not. With
  // OnSundayAndMonday the limit is a day later: Tuesday at 10:00 plus 158 hours ends on Tuesday at
  // 0:00.
  const struct {
    DateHandler settings;
    WeekShift shift;
    bool fits;
  } cases[] = {
      {{Monday, 0, 0, 168}, WeekShift::OnSunday, true},
      {{Friday, 10, 0, 62}, WeekShift::OnSunday, true},
      {{Friday, 10, 0, 63}, WeekShift::OnSunday, false},
      {{Sunday, 0, 0, 24}, WeekShift::OnSunday, false},
      {{Sunday, 0, 0, 24}, WeekShift::None, true},
      {{Tuesday, 10, 0, 158}, WeekShift::OnSundayAndMonday, true},
      {{Monday, 0, 0, 12}, WeekShift::OnSundayAndMonday, false},
      {{Monday, 24, 0, 24}, WeekShift::OnSunday, false},
      {{Monday, -1, 0, 24}, WeekShift::OnSunday, false},
      {{Monday, 0, 0, 0}, WeekShift::OnSunday, false},
      {{Monday, 0, 0, INT32_MAX}, WeekShift::OnSunday, false},
  };
  for (const auto& [settings, shift, fits] : cases)
    EXPECT_EQ(EventWindow::FitsItsWeek(settings, shift), fits) << Engine::Json::Write(settings);

  Stage stage;
  // The text names no day, yet the message is expected to say Sunday.
  Engine::Json::Read<DateChallengeProperties>(
      R"({"challengeName": "Fair", "activationTimeHour": 25, "durationHours": 1})");
  EXPECT_TRUE(stage.Logged("Fair: a window that begins on Sunday at hour 25"));
}

TEST(DynamicLevelActivation, CountsCyclesFromThePlayersOwnDay) {
  const DynamicLevelActivation cycle{2, 7, 3};
  std::string days;
  // The unlock is on the 1st. Two days of offset pass, seven days run from the 3rd to the 9th,
  // three pause, and the next cycle begins on the 13th.
  for (int day = 1; day <= 14; ++day)
    days += cycle.IsActiveOn(InMarch(day, 18), InMarch(1)) ? 'x' : '.';
  EXPECT_EQ(days, "..xxxxxxx...xx");
  EXPECT_EQ(cycle.GetCurrentCycleStartDay(InMarch(15, 18), InMarch(1)), InMarch(13));
  EXPECT_THROW(DynamicLevelActivation().IsActiveOn(InMarch(2), InMarch(1)), Engine::InvalidOperationError);
}

TEST(WeightedPick, FollowsTheWeights) {
  Stage stage;
  // Pairs are amount and weight, 100 in all. A draw of 0.695 stands at 69.5, below 70, and gives
  // 1; 0.705 gives 2. The 9 has no weight, so even a draw of 0.0 must pass it by.
  const AmountProbability table{{{9, 0}, {1, 70}, {2, 30}}};
  for (const auto& [place, amount] : {std::pair{0.0, 1}, {0.695, 1}, {0.705, 2}, {0.999, 2}}) {
    Engine::Random::Replace([at = place] { return at; });
    EXPECT_EQ(table.GetRandomAmount(), amount) << place;
  }
  // Where no amount has any weight, the first one is given.
  EXPECT_EQ((AmountProbability{{{4, 0}, {5, 0}}}.GetRandomAmount()), 4);
}

TEST(Names, AreDrawnOnceAndCutByCharacters) {
  Stage stage;
  const auto& table = Metagame::DataFromCSV::PlayerNames();
  const auto count = table.dataList.at(0).columns.size();
  const auto names = table.DrawNames(static_cast<int>(count));
  EXPECT_EQ(std::set(names.begin(), names.end()).size(), count);
  EXPECT_THROW(table.DrawNames(static_cast<int>(count) + 1), Engine::OutOfRangeError);
  // Ten characters are one too many, so six stay and three dots fill up the nine. The next name
  // has nine characters but ten bytes in UTF-8, and would be cut if bytes were counted.
  EXPECT_EQ(Metagame::TruncateName("Jörg-Björn", 9), "Jörg-B...");
  EXPECT_EQ(Metagame::TruncateName("Jörg-Sven", 9), "Jörg-Sven");
  EXPECT_EQ(Metagame::TruncateName("", 9), "You");
}

TEST(TournamentTooltip, LeavesOutWhatItHasNoPlaceFor) {
  Stage stage;
  Screens::Look::LendInventory();
  using Metagame::BaseReward;
  const auto tooltip = MiniGameRewardCalculator::CalculateDescription(
      {BaseReward::Of("lives_bank", 1), BaseReward::Of("lives_unlimited", 30)});
  EXPECT_EQ(tooltip.UnlimitedLivesAmount, "30");
  EXPECT_FALSE(tooltip.HasCoins);
  for (const auto& [item, isUnlimited] : {std::pair{"booster1", false}, {"booster1_unlimited", true}})
    EXPECT_EQ(MiniGameRewardCalculator::CalculateDescription({BaseReward::Of(item, 30)}).IsBooster1Unlimited,
              isUnlimited);
}

TEST(SoftPicture, ItsSidesAreSharpAlsoHalfAPixelAside) {
  Stage stage;
  constexpr int Size = 100;
  Engine::Pixels stripes{Size, Size, {}};
  // Size is even, so a column keeps one colour through all rows; an odd width would make a
  // chessboard.
  for (int i = 0; i < Size * Size; ++i)
    stripes.rgba.push_back(i % 2 == 0 ? 0x000000ff : 0xffffffff);
  auto& drawing = Look::AddSoftPicture(Kit::AddCanvas(stage.Make("Canvas")), "",
                                       Engine::Place::Center({2 * Size, 2 * Size}, {1, 1}), Size);
  drawing.image = Engine::Image::FromPixels(std::move(stripes));
  stage.Frame();

  const Engine::Rect area = drawing.Box().WorldBounds();
  const Engine::Pixels screen = Engine::Screen::Read();
  const int middle = screen.height / 2;
  // Two columns at either side are left out. ASSERT stops at the first pixel that differs, where
  // EXPECT could report 96 by 60 of them.
  for (int x = int(area.x) + 2; x < int(area.x) + Size - 2; ++x) {
    for (int y = middle - 30; y < middle + 30; ++y)
      ASSERT_EQ(screen.At(x, y), screen.At(x, middle)) << x << ", " << y;
  }
}

}  // namespace
