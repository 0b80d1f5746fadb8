#pragma once

#include <map>
#include <random>
#include <span>

#include "Referee.h"
#include "Sight.h"
#include "TapJudge.h"
#include "WindowJudge.h"

// Plays the whole game for days, through the pointer only, and does all that players do to it.
class Monkey {
 public:
  struct Plan {
    int seed = 1, days = 90;
    int level = 0;   // where it begins; 0: with a new installation
    int moves = 20;  // of a day, on average
    bool ads = false, meetEveryEvent = false;
    std::string pictureFolder = "build/monkey";
  };

  explicit Monkey(const Plan& plan);

  bool Play();  // prints what it finds, and a line of figures; true when everything held

  // --- for one who spoils its game; errors in the log are expected from here on ---
  WholeGame& Game() { return _game; }
  void ComeToRest();  // at home, online, with nothing left to open
  bool Holds(std::string name, const std::function<void()>& trial);
  void StartWith(std::function<void()> prepare);
  void TryTheGame();  // looks into every event, wins a level and loses one
  void Report(const std::string& finding) { _referee.Report(_game, finding); }

 private:
  struct Ended {};  // thrown from between two frames when the game is to go

  // --- the calendar (Monkey.cpp) ---
  void PlayDay();
  void SitDown(int moves, bool takesCensus);
  void MakeAMove();
  void BeAway(double hours);
  void StartAgain(bool killed);
  void BeginAsAnother();
  void AfterFrame();
  double Day() const;
  bool IsInLongStay() const;

  // --- moves (MonkeyMoves.cpp) ---
  void WinALevel();
  void FollowTheRiver();
  void PlayCarelessly();
  void RunOutOfTime();
  void QuitALevel();
  void PlayPenniless();
  void TapAround();
  void VisitEvents() { Visit(false); }
  void Visit(bool all);
  void Swipe();
  void PressBack();
  void HideTheWindow();
  void ResizeTheWindow();
  void SwitchTheNetwork();
  void SilenceAService();
  void AwaitAKill();

  // As a player who wants to get there; false when a minute does not suffice.
  bool HeadFor(const std::function<bool()>& isThere, std::span<const std::string_view> likings);
  bool HeadForALevel();  // false at the lives panel, and when stuck
  bool HeadHome();
  void TakeABooster();
  void Tap(const Sight::Target& target);
  void Wait(double seconds);
  Engine::Vector2 AnyPoint();

  double Between(double from, double to) { return from + (to - from) * _dice() / double(_dice.max()); }
  int Below(std::size_t count) { return static_cast<int>(_dice() % count); }
  bool OneIn(int times) { return Below(times) == 0; }

  const Plan _plan;
  const std::string _name;
  std::mt19937 _dice;
  std::function<void()> _prepare;  // of the next start
  Referee _referee;
  WholeGame _game;
  TapJudge _tapJudge{_game, _referee};
  WindowJudge _windowJudge{_game, _referee};
  const std::int64_t _beginning;
  int _framesToLive = -1;  // negative: no kill is coming
  double _silenceEnds = 0;
  bool _isStarting = false;
  std::map<std::string, int> _tally, _taps;  // by kind of move; by button
};
