/*
 * Plays a weekly event under a clock that jumps forwards and backwards, and compares its saved
 * records with a simple model. Fair holds the rules for points, race and prize, while Walk keeps
 * the true time, sets the stage's clock beside it and calls Fair. Look updates the period first,
 * pays for what has ended, then compares the present record with the Known one of the same number.
 * Wins and losses go to both sides in step, so a difference shows a record lost, mixed up or paid
 * twice.
 */
#include <gtest/gtest.h>

#include <map>
#include <utility>

#include "engine/base/Random.h"
#include "engine/storage/Preferences.h"
#include "liveops/ChallengeControllerOf.h"
#include "liveops/SavedFields.h"
#include "metagame/time/AppTime.h"
#include "platform/firebase/LocalRemoteConfigService.h"
#include "support/Stage.h"

// An event of which only the rules of its periods are left, under clocks that are wrong by chance.
namespace {

using namespace LiveOps;
using Engine::DateTime;
using Engine::Random;
using Engine::TimeSpan;

// Each won level is a point, and the end pays for them. Three in a row win a race, which a rival ends after a
// day.
struct FairRecord final : ChallengeDataManager {
  int number = 0;  // of this record, so that the test knows it again
  int points = 0, score = 0;
  // In ticks of Now(). It counts only while score is above 0, so an old value does no harm between
  // races.
  std::int64_t rivalWins = 0;
  bool paid = false;

  std::string SaveKey() const override { return "FAIR"; }
  void Describe(SavedFields& fields) override {
    fields.Add("Number", number)
        .Add("Points", points)
        .Add("Score", score)
        .AddTicks("RivalWins", rivalWins)
        .Add("Paid", paid)
        .AddTicks("End", eventEndTime)
        .Add("First", firstTimeShowing);
  }
};

struct Fair final : ChallengeControllerOf<Fair, DateChallengeProperties, FairRecord> {
  std::shared_ptr<BaseChallengeProperties> GetPropertiesFromConfiguration() const override {
    auto fair = std::make_shared<DateChallengeProperties>();
    // Monday plus 96 hours ends as Friday begins: the period of Monday 9 March 2026 ends on the
    // 13th, the next on the 20th.
    fair->activationDay = Engine::DayOfWeek::Monday;
    fair->durationHours = 96;
    return fair;
  }
  std::string AdBansName() const override { return "Fair"; }
  void UpdateDateData() override { ApplyWeeklyWindow(GetCastProperties().DateHandler()); }
  bool HasEndToShow() const override { return Data().points > 0 && !Data().paid; }
  void OnShowButtonClick() override {}
  Presentation::IPopup* HandlePopupToShow() override { return nullptr; }
  void DevelopmentReset() override {
    Data().number = Data().points = Data().score = 0;
    Data().paid = false;
    Data().SetFirstTimeShowing(true);
  }

  // What the end pays.
  int ShowEnd() {
    // Read before the period ends, because UpdateDateData can put another record in place, with
    // points of its own.
    const int prize = Data().points;
    Data().DropCopy();
    Data().paid = true;
    EndPeriod();
    UpdateDateData();
    return prize;
  }
  bool IsLost() const { return Data().score > 0 && Data().rivalWins <= Now().Ticks(); }
  void ShowLoss() {
    // The copy is taken while score still has its old value, so that a clock set back to before
    // the loss can restore it.
    Data().KeepCopy();
    Data().score = 0;
    Data().Save();
  }
  void WinLevel() {
    // A score of 0 means that no race is running. This win starts one, which makes an earlier loss
    // final and gives the rival a day from now.
    if (Data().score == 0) {
      Data().DropCopy();
      Data().rivalWins = Now().AddDays(1).Ticks();
    }
    // The score runs 0, 1, 2 and back to 0, so the third win ends the race before the rival can.
    Data().score = (Data().score + 1) % 3;
    ++Data().points;
    Data().SetFirstTimeShowing(false);
  }
};

// What the fair should know of a record.
struct Known {
  // Here paid is an amount, not a flag, so that it can be compared with points at the end.
  int points = 0, score = 0, paid = 0;
  int scoreBeforeLoss = 0;
  std::int64_t lostAt = 0;  // in UTC
};

// The time and the makers' values have settled.
struct FairStage : Stage {
  FairStage() {
    Platform::LocalRemoteConfigService::Instance().PutInForce({{"any", "value"}});
    Metagame::AppTime::Get().UseDebugValuesDate = true;
  }
  Fair& Start() {
    // Every call adds a new Fair, as a restart of the game would, and it has to find its records
    // in what was stored.
    Fair& fair = Make().Add<Fair>();
    fair.Data().Initialise();
    return fair;
  }
};

class Walk {
 public:
  // The clock is often wrong, and the player may travel.
  void Step() {
    // Four of the 14 entries leave the clock right. An error of 168 hours is a whole week and
    // lands in a neighbouring period.
    constexpr int HoursWrong[] = {0, 0, 0, 0, 2, -2, 9, -9, 24, -24, 72, -72, 168, -168};
    _truth += TimeSpan::FromHours(Random::Range(1, 20));
    Set(HoursWrong[Random::Range(0, 14)], Random::Range(0, 4) == 0 ? Random::Range(-12, 14) : 0);
    if (Random::Range(0, 2) == 0) _fair = &_stage.Start();
    Look();
    // Nothing is won in a period that is already paid, which a clock set back can show again,
    // since its record has had its prize.
    if (_fair->IsEventPeriodActive() && !_fair->Data().paid) Play(Random::Range(0, 3));
  }

  // Three weeks later all has been paid for.
  void End() {
    // A clock a week ahead may have opened a period that ends about 7 + 4 = 11 days after the
    // truth, so 21 days under a right clock see the end of them all.
    for (int day = 0; day < 21; ++day) {
      _truth = _truth.AddDays(1);
      Set(0, 0);
      Look();
    }
    for (const auto& [number, record] : _records)
      EXPECT_EQ(record.paid, record.points) << "of record " << number;
  }

 private:
  void Set(int hoursWrong, int timeZone) {
    _stage.clock.utcTicks = (_truth + TimeSpan::FromHours(hoursWrong)).Ticks();
    _stage.clock.localOffsetTicks = TimeSpan::FromHours(timeZone).Ticks();
  }

  void Look() {
    SCOPED_TRACE("on " + _truth.ToString() + ", by a clock that says " +
                 DateTime(_stage.clock.utcTicks).ToString());
    _fair->UpdateDateData();
    // ShowEnd may bring up another record that has ended too, hence a loop.
    while (_fair->HasEndToShow() && !_fair->IsEventPeriodActive() && _fair->IsPeriodOver()) {
      const int number = _fair->Data().number;
      EXPECT_EQ(_records[number].paid, 0) << "paid twice";
      _records[number].paid += _fair->ShowEnd();
      _records[number].lostAt = 0;
    }
    // Once the clock has reached its end, the present period no longer lends its record to an
    // earlier one.
    if (Fair::Now().Ticks() >= _presentEnd) _present = 0;
    if (!_fair->IsEventPeriodActive()) return;
    ExpectTheRecordOf(_fair->EndOfEventTime.Ticks());
    if (!_fair->IsLost()) return;
    Known& record = _records[_present];
    record.scoreBeforeLoss = std::exchange(record.score, 0);
    record.lostAt = _stage.clock.utcTicks;
    _fair->ShowLoss();
  }

  // Each period has its own. An earlier one that is new to the player shares the present one, or takes it
  // over if nothing has been won there.
  void ExpectTheRecordOf(std::int64_t end) {
    // An end not met before gives 0, which stands for no record. The reference outlasts the
    // insertions below because a std::map doesn't move its entries.
    int& number = _recordOf[end];
    // Say the record of the 20th is present and the clock falls back into the week that ends on
    // the 13th. That week gets the same number, and if there are no points yet, the 20th has to
    // begin anew later.
    if (number == 0 && _present != 0 && end < _presentEnd) {
      number = _present;
      if (_records[_present].points == 0) _recordOf[_presentEnd] = 0;
    }
    if (number == 0) {
      number = ++_last;
      EXPECT_EQ(_fair->Data().number, 0) << "a new period begins anew";
      _fair->Data().number = number;
      // Saved at once, or a restart in the next step would lose the number.
      _fair->Data().Save();
    }
    _present = number;
    _presentEnd = end;

    Known& record = _records[number];
    // By this clock the loss hasn't happened yet, so the score from before it counts again.
    // Without a loss lostAt is 0 and the condition fails.
    if (_stage.clock.utcTicks < record.lostAt) {
      record.score = std::exchange(record.scoreBeforeLoss, 0);
      record.lostAt = 0;
    }
    EXPECT_EQ(_fair->Data().number, number);
    EXPECT_EQ(_fair->Data().points, record.points);
    EXPECT_EQ(_fair->Data().score, record.score);
  }

  void Play(int levels) {
    for (Known& record = _records[_present]; levels > 0; --levels) {
      record.lostAt = 0;
      _fair->WinLevel();
      ++record.points;
      record.score = (record.score + 1) % 3;
    }
  }

  FairStage _stage;
  DateTime _truth{2026, 3, 10};
  Fair* _fair = &_stage.Start();
  std::map<int, Known> _records;
  std::map<std::int64_t, int> _recordOf;  // by the end of a period
  int _present = 0, _last = 0;
  std::int64_t _presentEnd = 0;
};

TEST(WrongClocks, LoseNoRecordAndPayNoneTwice) {
  for (int seed = 0; seed < 100 && !testing::Test::HasFailure(); ++seed) {
    SCOPED_TRACE("with seed " + std::to_string(seed));
    Walk walk;
    // Seeded once the walk stands, so that whatever its building did to Random can't change the
    // steps that belong to a seed.
    Random::Seed(static_cast<std::uint64_t>(seed));
    for (int step = 0; step < 20; ++step) {
      SCOPED_TRACE("in step " + std::to_string(step));
      walk.Step();
    }
    walk.End();
  }
}

// The stored record ends on the 20th with 1 point, and the one put aside ends on the 13th with 5.
// On the 11th the 5 points come back. On the 18th they are still there to be paid, and only then
// does the 1 point return.
TEST(WrongClocks, FindWhatAnEarlierReleaseHasPutAside) {
  FairStage stage;
  const std::string end = std::to_string(DateTime(2026, 3, 13).Ticks());
  Engine::Preferences::SetString(
      "FAIR", R"({"Points":1,"First":false,"End":)" + std::to_string(DateTime(2026, 3, 20).Ticks()) + "}");
  Engine::Preferences::SetString("FAIR_LEFT", R"({"periods":[{"end":)" + end + R"(,"leftAt":)" + end +
                                                  R"(,"record":"{\"Points\":5,\"First\":false,\"End\":)" +
                                                  end + R"(}"}],"also":[]})");
  stage.clock.utcTicks = DateTime(2026, 3, 11).Ticks();
  Fair& fair = stage.Start();
  fair.UpdateDateData();
  EXPECT_EQ(fair.Data().points, 5);
  stage.clock.utcTicks = DateTime(2026, 3, 18).Ticks();
  fair.UpdateDateData();
  EXPECT_EQ(fair.ShowEnd(), 5);
  EXPECT_EQ(fair.Data().points, 1);
}

}  // namespace
