#pragma once

#include <cstddef>
#include <cstdint>

#include "engine/data/Bytes.h"

namespace Puzzle {

// Reads what the writer wrote, over bytes that somebody else owns. FormatError when they end too early.
class RuvLevelBinaryReader {
 public:
  explicit RuvLevelBinaryReader(Engine::ByteView bytes) : _bytes(bytes) {}

  std::int32_t ReadInt() {
    const std::uint8_t* at = Take(4);
    return static_cast<std::int32_t>(at[0] | at[1] << 8 | at[2] << 16 |
                                     static_cast<std::uint32_t>(at[3]) << 24);
  }
  bool ReadBool() { return *Take(1) != 0; }

  std::size_t BytesLeft() const { return _bytes.size() - _position; }

 private:
  const std::uint8_t* Take(std::size_t count) {
    if (BytesLeft() < count) {
      ThrowEnd();
    }
    const std::uint8_t* at = _bytes.data() + _position;
    _position += count;
    return at;
  }
  [[noreturn]] static void ThrowEnd();

  Engine::ByteView _bytes;
  std::size_t _position = 0;
};

}  // namespace Puzzle
