#pragma once

#include <string>

#include "engine/data/Bytes.h"

namespace Puzzle {

class ByteArrayExtensions {
 public:
  // A fingerprint for tools: SHA-1 as 40 upper-case digits.
  static std::string CreateHash(Engine::ByteView buffer);
};

}  // namespace Puzzle
