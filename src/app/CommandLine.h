#pragma once

#include <optional>
#include <string>
#include <vector>

#include "app/StartUp.h"

namespace App {

// What the program was asked for.
struct CommandLine {
  static const char* const Help;

  // Throws FormatError with one line that names what is not understood.
  static CommandLine Read(const std::vector<std::string>& words);

  // Throws when a profile can't be read or the scene is unknown.
  Engine::RunOptions ToOptions() const;
  // After how many seconds the game ends by itself; 0: when the player leaves.
  double End() const;

  bool help = false, offScreen = false;
  double seconds = 0;  // 0: not given
  std::string picture, scene;
  std::optional<std::string> data;  // where saved files go, when it is not the usual place
  std::vector<std::string> profiles;
  std::string remind;  // the file of the reminders: the one that is due comes first, and the game at a click
  std::string size;    // as a profile, which lies on top of the others

 private:
  void Take(const std::string& name, const std::string& value);
};

}  // namespace App
