#pragma once

#include <cstdint>

#include "engine/data/Bytes.h"

namespace Puzzle {

// Little-endian numbers, one after the other.
class RuvLevelBinaryWriter {
 public:
  void Write(std::int32_t value);
  void Write(bool value) { _bytes.push_back(value ? 1 : 0); }

  const Engine::Bytes& Data() const { return _bytes; }

 private:
  Engine::Bytes _bytes;
};

}  // namespace Puzzle
