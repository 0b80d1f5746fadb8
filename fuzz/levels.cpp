// Whatever bytes arrive as a remote level: they are refused, or they make a level that a board can be built
// from.
#include "support/Levels.h"
#include "RealInputs.h"
#include "puzzle/grid/GridManager.h"
#include "puzzle/levels/LevelCheck.h"
#include "puzzle/remote/GZipCompression.h"
#include "puzzle/remote/LevelDataBinaryWriterReaderExtensions.h"

using namespace Puzzle;

namespace {

void ReadLevel(Engine::ByteView bytes) {
  RuvLevelBinaryReader reader(bytes);
  auto level = LevelDataBinaryWriterReaderExtensions::ReadLevel(reader);
  LevelCheck::Require(*level);
  level->GetLevelGrid();
}

}  // namespace

Engine::Bytes RealInput(unsigned int seed) {
  if (seed % 16 != 0) return {};
  RuvLevelBinaryWriter writer;
  LevelDataBinaryWriterReaderExtensions::WriteLevel(writer, Levels::Rich());
  return writer.Data();
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const Engine::ByteView bytes(data, size);
  for (auto read : {+[](Engine::ByteView raw) { ReadLevel(raw); },
                    +[](Engine::ByteView packed) { ReadLevel(GZipCompression::Decompress(packed)); }}) {
    try {
      read(bytes);
    } catch (const Engine::Error&) {
    }
  }
  return 0;
}
