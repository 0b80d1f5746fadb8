#pragma once

#include <map>
#include <set>
#include <string>

#include "Referee.h"

// Makes the monkey's taps, and holds that the game answers them: with something to see while the finger is
// down, and with a sound that can be heard when it lifts.
class TapJudge {
 public:
  TapJudge(WholeGame& game, Referee& referee) : _game(game), _referee(referee) {}

  void Tap(Engine::Vector2 point);

 private:
  void JudgeMotion(const std::string& path, bool moved);
  void JudgeSound(const std::string& path, bool heard);

  WholeGame& _game;
  Referee& _referee;
  std::set<std::string> _judged;  // for motion: drawing is dear
  std::map<std::string, int> _timesStill, _timesMute;
};
