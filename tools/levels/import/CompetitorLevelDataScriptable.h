#pragma once

#include <map>
#include <string>

#include "CompetitorRecords.h"
#include "puzzle/levels/LevelDataScriptable.h"

namespace RUV::Competitor::Scripts {

// One imported level.
struct CompetitorLevelDataScriptable {
  std::string id;
  LevelDataPureClass _levelDataPureClass;

  // Coloured and hidden cells are added to those that `lvl` has; all else is replaced. An OutOfRangeError
  // leaves it half filled.
  static void MigrateLevel(const LevelDataPureClass& oldLvl, Puzzle::LevelDataScriptable& lvl);
};
BOOST_DESCRIBE_STRUCT(CompetitorLevelDataScriptable, (), (id, _levelDataPureClass))

struct LevelDataDictionary {
  std::vector<std::string> m_keys;
  std::vector<CompetitorLevelDataScriptable> m_values;

  // As far as both lists go; of two equal keys the later one counts.
  std::map<std::string, CompetitorLevelDataScriptable> ToDictionary() const;
};
BOOST_DESCRIBE_STRUCT(LevelDataDictionary, (), (m_keys, m_values))

struct LevelDataEntry {
  std::string _levelId;
  int _duration = 0, _minDuration = 0, _hardness = 0;
};
BOOST_DESCRIBE_STRUCT(LevelDataEntry, (), (_levelId, _duration, _minDuration, _hardness))

struct LevelDataWithAdditionals {
  std::vector<LevelDataEntry> _levelDataWithAdditionals;
};
BOOST_DESCRIBE_STRUCT(LevelDataWithAdditionals, (), (_levelDataWithAdditionals))

struct AllLevelDataWithAdditionalsWithID {
  std::vector<LevelDataWithAdditionals> _newAddedLevelsWithAdditionals;
};
BOOST_DESCRIBE_STRUCT(AllLevelDataWithAdditionalsWithID, (), (_newAddedLevelsWithAdditionals))

// A collection of imported levels, with their order, times and badges.
struct AllLevels {
  LevelDataDictionary _levelDataDictionary;
  LevelDataWithAdditionals _allLevelDataWithAdditionals;
  AllLevelDataWithAdditionalsWithID _newAddedLevelsWithAdditionals;
};
BOOST_DESCRIBE_STRUCT(AllLevels, (),
                      (_levelDataDictionary, _allLevelDataWithAdditionals, _newAddedLevelsWithAdditionals))

}  // namespace RUV::Competitor::Scripts
