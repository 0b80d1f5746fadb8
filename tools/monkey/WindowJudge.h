#pragma once

#include <set>
#include <string>
#include <vector>

#include "Referee.h"
#include "Sight.h"

// Holds that whatever a finger reaches in a phone's window it reaches in wide ones as well, lists aside.
class WindowJudge {
 public:
  WindowJudge(WholeGame& game, Referee& referee) : _game(game), _referee(referee) {}

  // What a finger reaches now. Of each new set of buttons it takes a look through all windows first.
  std::vector<Sight::Target> Look();
  // Whether a finger has ever reached something on it.
  bool HasSeen(const std::string& panel) const;

 private:
  using Paths = std::vector<std::string>;  // sorted; of several alike, each

  void Compare();
  Paths ReachedIn(Engine::Vector2 window, int frames);

  WholeGame& _game;
  Referee& _referee;
  std::set<Paths> _compared;
  std::set<std::string> _reached, _missed;
};
