#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Monkey.h"
#include "engine/storage/PreferencesXml.h"

// Takes the game as a monkey has left it and spoils one thing at a time: each saved key and file, each remote
// key, the clock. The game must become playable, say what it can't read, and lose nothing else.
class BadInput {
 public:
  struct Choice {
    std::string only;  // a part of the names of the cases to try; empty: all
    int jobs = 1;
  };

  explicit BadInput(Monkey& monkey);

  // Each case runs in a process of its own, since it may crash or hang.
  bool Try(const Choice& choice);

 private:
  struct Case {
    std::string name;
    std::function<void()> spoil;  // before the start
    std::function<void()> judge;  // after it
  };

  void AddSavedCases();
  void AddRemoteCases();
  void AddClockCases();
  bool Holds(const Case& one);
  void Start(std::function<void()> prepare = {});

  void ExpectAComplaint();
  void ExpectNothingLostBut(const std::string& key);
  void ExpectEventsAsTheyWere();
  static Engine::PreferenceValues SavedValues();

  Monkey& _monkey;
  WholeGame& _game;
  std::vector<Case> _cases;

  // As a start without any fault finds them.
  WholeGame::Disk _disk;
  std::int64_t _now = 0;
  Engine::PreferenceValues _saved;
  std::map<std::string, std::string> _remote;
  EventGame::Belongings _owned;
  int _level = 0;
  std::set<std::string> _remoteKeysRead, _usualComplaints;
};
