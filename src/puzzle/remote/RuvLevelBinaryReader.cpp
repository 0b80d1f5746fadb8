/*
 * Throws the FormatError for a read that runs past the bytes.
 */
#include "puzzle/remote/RuvLevelBinaryReader.h"

#include "engine/base/Errors.h"

namespace Puzzle {

void RuvLevelBinaryReader::ThrowEnd() {
  throw Engine::FormatError("The level ends before its last field.");
}

}  // namespace Puzzle
