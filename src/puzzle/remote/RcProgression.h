#pragma once

#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Life.h"
#include "engine/flow/Task.h"
#include "puzzle/levels/LevelDataScriptable.h"
#include "puzzle/remote/RcLevel.h"

namespace Puzzle {

// Levels that remote configuration puts in the place of built-in ones. Each fetch brings the whole set anew;
// a value that can't be read empties it.
class RcProgression : public Engine::Mortal {
 public:
  static constexpr const char* RemoteConfigKey = "custom_progression";
  static constexpr const char* LastHashUsedDataCacheKey = "rc-progression-hash";

  // `initialize`: read the value now and after every fetch.
  explicit RcProgression(bool initialize);

  // The level for a 1-based place in the built-in progression, decoded anew; none when there is no sound one.
  std::shared_ptr<LevelDataScriptable> GetLevel(int globalLevelIndex) const;
  Engine::Task<std::shared_ptr<LevelDataScriptable>> GetLevelAsync(int globalLevelIndex) const;
  const std::string& GetHash() const { return _hash; }

  // The value that brings these levels.
  static std::string Write(const std::vector<RcLevel>& levels);

 private:
  void OnConfigFetched();
  void Deserialize(const std::string& value);
  void UseHash(const std::string& hash);
  void ClearLevelsAndHash();

  std::string _hash;
  std::map<int, RcLevel> _levels;                       // the first of several for one place
  std::optional<std::string> _lastProgressionHashUsed;  // as it stands in the preferences
};

}  // namespace Puzzle
