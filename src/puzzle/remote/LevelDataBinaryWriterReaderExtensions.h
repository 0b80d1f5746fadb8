#pragma once

#include <memory>

#include "puzzle/levels/LevelDataScriptable.h"
#include "puzzle/remote/RuvLevelBinaryReader.h"
#include "puzzle/remote/RuvLevelBinaryWriter.h"

namespace Puzzle {

// A whole level as bytes, without header or version: released levels depend on the order of the fields.
class LevelDataBinaryWriterReaderExtensions {
 public:
  static void WriteLevel(RuvLevelBinaryWriter& writer, const LevelDataScriptable& level);
  // Fills the given record, or a new one. Values are taken as they are (see LevelCheck); FormatError when the
  // bytes can't hold what they promise, and the given record is unchanged then.
  static std::shared_ptr<LevelDataScriptable> ReadLevel(
      RuvLevelBinaryReader& reader, std::shared_ptr<LevelDataScriptable> levelDataToOverride = nullptr);
};

}  // namespace Puzzle
