/*
 * Appends an integer as four bytes, lowest first: 258 becomes 2, 1, 0, 0.
 */
#include "puzzle/remote/RuvLevelBinaryWriter.h"

namespace Puzzle {

void RuvLevelBinaryWriter::Write(std::int32_t value) {
  const auto bits = static_cast<std::uint32_t>(value);
  for (int shift = 0; shift < 32; shift += 8) {
    _bytes.push_back(static_cast<std::uint8_t>(bits >> shift));
  }
}

}  // namespace Puzzle
