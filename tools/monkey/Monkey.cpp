/*
 * Runs the calendar of a simulated player: days made of sittings, sittings made of moves, and
 * absences between them, all drawn from one seeded generator. AfterFrame is hooked into the game's
 * frames and throws Ended when a planned kill is due, the game wants to quit or its data is gone.
 * SitDown catches that, starts the game again and goes on with the next move. While _isStarting is
 * set, AfterFrame doesn't throw, so starts and absences run through. Holds, StartWith and
 * TryTheGame offer the same player to outside trials.
 */
#include "Monkey.h"

#include <fmt/format.h>
#include <fmt/ranges.h>
#include <unistd.h>

#include <algorithm>

#include "engine/base/Application.h"
#include "engine/base/Random.h"
#include "metagame/DataManager.h"
#include "platform/StandIn.h"
#include "support/Ear.h"

using namespace Engine;

namespace {

constexpr double Hour = 3600;
// A day takes a minute at most. Whatever takes this long hangs, however slow or busy the machine is.
constexpr unsigned LongestDaySeconds = 1800;

}  // namespace

// Members are initialised in the order of their declaration: _dice, _prepare and _referee stand
// before _game because its prepare step uses them, and _beginning stands after it to read its
// clock. Seed 1 begins 15 days after HandClock::Beginning, seed 23 after 345, and seed 24 at the
// Beginning again.
Monkey::Monkey(const Plan& plan)
    : _plan(plan),
      _name(fmt::format("seed-{}-{}", plan.seed, plan.ads ? "ads" : "purchases")),
      _dice(plan.seed),
      _referee(_name, plan.pictureFolder),
      _game({.profiles = {plan.ads ? "ads" : "{}"},
             .level = plan.level,
             .prepare =
                 [this] {
                   // Each start takes its seed from the dice, so the order of draws is part of
                   // what a seed repeats. The exchange empties _prepare before calling it, so a
                   // fault goes into one start only.
                   Random::Seed(_dice());
                   Ear::OpenUnheardDevice();
                   _referee.HearTheLog();
                   if (_prepare) std::exchange(_prepare, {})();
                 },
             .events = {"*"},
             // Each seed meets other turns of the month, and some that of the year.
             .utcTicks = HandClock::Beginning + plan.seed % 24 * 15 * 24 * 3600 * HandClock::TicksPerSecond,
             .interstitials = true,
             .prompts = true,
             .asShipped = true}),
      _beginning(_game.clock.utcTicks) {
  _game.Allow("");  // the referee reports them
  _game.afterFrame = [this] { AfterFrame(); };
}

bool Monkey::Play() {
  // Cancels the alarm of the last day on every way out, or it would strike during later work.
  const Finally end([] { ::alarm(0); });
  try {
    // Days are measured on the game's clock, so one long absence can use up many of them.
    while (Day() < _plan.days)
      PlayDay();
    // It may have slept through a short window.
    while (_plan.meetEveryEvent && !_referee.EventsNotMet().empty() && Day() < _plan.days + 42)
      PlayDay();
  } catch (const std::exception& error) {
    _referee.Report(_game, std::string("the game could not go on: ") + error.what());
    // Findings so far have been reported, but growth, missed events and figures are not judged
    // after such an end.
    return false;
  }
  _referee.JudgeGrowth(_game);
  if (const auto missed = _referee.EventsNotMet(); _plan.meetEveryEvent && !missed.empty())
    Report(fmt::format("never met: {}", missed));
  fmt::print("{}: {} findings; level {}, {} purchases, {} events met, {} buttons; {}; {}\n", _name,
             _referee.Findings(), Metagame::DataManager::Get()->GlobalLevelIndex(), _referee.Purchases(),
             _referee.EventsMet().size(), _taps.size(), _tally, _referee.Growth());
  for (const std::string& panel : Sight::Panels()) {
    if (!_windowJudge.HasSeen(panel)) fmt::print("never opened: {}\n", panel);
  }
  return _referee.Findings() == 0;
}

void Monkey::ComeToRest() {
  // Not set back here. In the trials that follow, AfterFrame therefore ignores kills that
  // WinALevel may plan, and Ended comes only from HeadForALevel.
  _isStarting = true;
  for (int i = 0; i < 2; ++i) {
    _game.Restart();
    HeadHome();
    Wait(10);
  }
}

// Both ways of failing end in findings: an exception is reported here, while Ended comes after its
// own report.
bool Monkey::Holds(std::string name, const std::function<void()>& trial) {
  _referee.BeginTrial(std::move(name));
  try {
    trial();
  } catch (const std::exception& error) {
    Report(std::string("the game could not go on: ") + error.what());
  } catch (const Ended&) {  // stuck, and reported
  }
  return _referee.Findings() == 0;
}

void Monkey::StartWith(std::function<void()> prepare) {
  _prepare = std::move(prepare);
  _game.Start();
}

void Monkey::TryTheGame() {
  // Taken first, because without lives no level can be opened, and failing to win one is then no
  // finding.
  const bool hasLives = Metagame::DataManager::Get()->LivesAllowPlay();
  const auto level = [] { return Metagame::DataManager::Get()->GlobalLevelIndex(); };
  const int first = level();
  const auto isRevive = [](const auto& tap) { return tap.first.find("Revive") != std::string::npos; };
  // Forgets earlier taps on revive buttons, so that any found below belong to these tries.
  std::erase_if(_taps, isRevive);
  Visit(true);
  for (int tries = 0; tries < 3 && level() == first; ++tries)
    WinALevel();
  if (level() == first && hasLives) Report("no level can be won");
  // Must come before RunOutOfTime, which loses on purpose.
  if (std::ranges::any_of(_taps, isRevive)) Report("a level was lost before it could be won");
  RunOutOfTime();
  // After the loss the way to a level must still be open; when stuck this reports and throws
  // Ended.
  HeadForALevel();
}

double Monkey::Day() const {
  return double(_game.clock.utcTicks - _beginning) / HandClock::TicksPerSecond / Hour / 24;
}

// For the last third of a long plan the game is never closed, so that a leak has time to show.
bool Monkey::IsInLongStay() const {
  // With 90 days this begins after day 60. Plans shorter than 60 days have no such stay.
  return _plan.days >= 60 && Day() > _plan.days * 2 / 3.0;
}

void Monkey::PlayDay() {
  ::alarm(LongestDaySeconds);
  // One to three sittings share the moves and the day. With 3 sittings and 20 moves, each has 6
  // moves and is followed by 4 to 12 hours away, which comes to a day on average.
  const int sittings = 1 + Below(3);
  for (int i = 0; i < sittings; ++i) {
    SitDown(_plan.moves / sittings, i == 0 && IsInLongStay());
    BeAway(Between(0.5, 1.5) * 24 / sittings);
  }
  // Long absences fall in the first half only, well before the stay in which the game must not be
  // closed.
  if (_plan.days >= 60 && Day() < _plan.days / 2.0 && OneIn(25)) BeAway(Between(3, 21) * 24);
}

void Monkey::SitDown(int moves, bool takesCensus) {
  // Move 0 is the visit to the events, so there is one round more than moves. The try stands
  // inside the loop so that an ended game costs one move, not the sitting.
  for (int move = 0; move <= moves; ++move) {
    try {
      if (move == 0) {
        VisitEvents();
      } else {
        MakeAMove();
      }
      if (move == moves && takesCensus && HeadHome()) {
        Wait(5);
        _referee.TakeCensus();
      }
    } catch (const Ended&) {
      // Without a DataManager the account is gone. Otherwise a game that wants to quit is left
      // properly, and any other is killed.
      Metagame::DataManager::Get() ? StartAgain(!Application::Current().WantsToQuit()) : BeginAsAnother();
    }
  }
  // A kill that has not struck by now is dropped rather than carried into the next sitting.
  _framesToLive = -1;
}

void Monkey::MakeAMove() {
  struct Move {
    const char* name;
    int weight;
    void (Monkey::*make)();
  };
  static constexpr Move Moves[] = {{"win", 16, &Monkey::WinALevel},
                                   {"river", 1, &Monkey::FollowTheRiver},
                                   {"careless", 13, &Monkey::PlayCarelessly},
                                   {"time out", 2, &Monkey::RunOutOfTime},
                                   {"quit", 3, &Monkey::QuitALevel},
                                   {"penniless", 3, &Monkey::PlayPenniless},
                                   {"tap around", 22, &Monkey::TapAround},
                                   {"visit", 4, &Monkey::VisitEvents},
                                   {"swipe", 8, &Monkey::Swipe},
                                   {"back", 8, &Monkey::PressBack},
                                   {"hide", 4, &Monkey::HideTheWindow},
                                   {"resize", 2, &Monkey::ResizeTheWindow},
                                   {"network", 3, &Monkey::SwitchTheNetwork},
                                   {"silence", 3, &Monkey::SilenceAService},
                                   {"kill", 8, &Monkey::AwaitAKill}};
  // The weights add up to 100, and must, or some rolls would choose nothing. A roll of 20 goes to
  // 4 after "win", 3 after "river" and -10 after "careless", which is made.
  int percent = Below(100);
  for (const Move& move : Moves) {
    if ((percent -= move.weight) >= 0) continue;
    _referee.Note(move.name);
    ++_tally[move.name];
    return (this->*move.make)();
  }
}

void Monkey::BeAway(double hours) {
  _referee.Note(fmt::format("away for {:.1f} h", hours));
  _isStarting = true;
  // Outside the long stay, half the absences only hide the game, a quarter quit it and a quarter
  // kill it.
  if (IsInLongStay() || OneIn(2)) {
    _game.Leave(hours * Hour);
  } else {
    OneIn(2) ? _game.Quit() : _game.Kill();
    _game.PassTime(hours * Hour);
    _game.Start();
  }
  _isStarting = false;
}

void Monkey::StartAgain(bool killed) {
  _referee.Note(killed ? "killed" : "the game quit");
  _framesToLive = -1;
  // Without this AfterFrame could throw again from here, outside the try in SitDown.
  _isStarting = true;
  _referee.BeforeTheEnd();
  killed ? _game.Kill() : _game.Quit();
  const bool killsAgain = OneIn(5);  // in the middle of the start
  int framesLeft = killsAgain ? 1 + Below(90) : 0;
  _game.Launch();
  // Stops as soon as the game has started, so a quick start escapes the second kill.
  for (; framesLeft > 0 && !Sight::GameHasStarted(); --framesLeft)
    _game.Frame();
  if (killsAgain && !Sight::GameHasStarted()) {
    _referee.BeforeAnotherKill();
    _game.Kill();
    _game.Launch();
  }
  _game.ReachThePlayer();
  _referee.AfterTheStart(_game);
  _isStarting = false;
}

// A stray touch has deleted the account.
void Monkey::BeginAsAnother() {
  ++_tally["deleted"];
  _framesToLive = -1;
  // Must precede the wait: with no DataManager, the first frame would throw Ended.
  _isStarting = true;
  Wait(5);
  _game.Quit();
  _referee.ForgetTheLevel();
  _game.Start();
  _isStarting = false;
}

void Monkey::AfterFrame() {
  _referee.AfterFrame(_game);
  // Stands before the check of _isStarting, so a silence also ends during a start. Zero means that
  // none is running.
  if (_silenceEnds > 0 && _game.clock.steady > _silenceEnds) {
    _silenceEnds = 0;
    for (Platform::StandIn* service : Platform::StandIn::All())
      service->Speak();
  }
  if (_isStarting) return;
  // The countdown is compared before it drops: 3 lets three frames pass and throws after the
  // fourth. From -1 it only sinks further and doesn't meet 0.
  if (!Metagame::DataManager::Get() || Application::Current().WantsToQuit() || _framesToLive-- == 0)
    throw Ended();
}
