#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "engine/data/Bytes.h"
#include "engine/flow/Task.h"

namespace Puzzle {

// Packed bytes behind a 32-bit count of the unpacked ones.
class GZipCompression {
 public:
  static constexpr std::size_t LargestSize = 4 << 20;  // far above any level

  static Engine::Bytes Compress(Engine::ByteView input);
  // FormatError when fewer bytes than declared are there; what follows them is ignored.
  static Engine::Bytes Decompress(Engine::ByteView input);
  static Engine::Task<Engine::Bytes> DecompressAsync(Engine::Bytes input);

  // A pair of their own, without the count.
  static Engine::Bytes CompressFromString(std::string_view input);
  static std::string DecompressToString(Engine::ByteView input);
};

}  // namespace Puzzle
