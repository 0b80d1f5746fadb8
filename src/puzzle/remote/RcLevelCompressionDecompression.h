#pragma once

#include <memory>

#include "engine/flow/Task.h"
#include "puzzle/levels/LevelDataScriptable.h"
#include "puzzle/remote/RcLevel.h"

namespace Puzzle {

class RcLevelCompressionDecompression {
 public:
  using Level = std::shared_ptr<LevelDataScriptable>;

  static RcLevel CompressLevel(int index, const LevelDataScriptable& level);
  // None when the bytes hold no level that can be played; the reason goes to crash reporting.
  static Level DecompressLevel(const RcLevel& rcLevel);
  // The same, unpacked on a worker thread.
  static Engine::Task<Level> DecompressLevelAsync(RcLevel rcLevel);
};

}  // namespace Puzzle
