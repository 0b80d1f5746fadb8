#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/values/Text.h"

namespace LiveOps::Tournament {

// Names from the third column of a comma-separated text. The bots take theirs from DataFromCSV.
class TournamentCSVReader final : public Engine::Component {
 public:
  std::string csvFile;  // its text

  void InitialiseNames() {
    for (const std::string& line : Engine::Text::Split(csvFile, '\n')) {
      if (const auto fields = Engine::Text::Split(line, ','); fields.size() > 2)
        _playerNames.push_back(fields[2]);
    }
  }
  const std::vector<std::string>& PlayerNames() const { return _playerNames; }

 private:
  std::vector<std::string> _playerNames;
};

}  // namespace LiveOps::Tournament
