/*
 * Packs bytes with gzip in two forms that aren't interchangeable. Compress puts the unpacked size
 * in front, and Decompress checks the result against it, directly or on a worker. The string pair
 * handles bare gzip data.
 */
#include "puzzle/remote/GZipCompression.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/data/Gzip.h"
#include "engine/flow/Workers.h"
#include "puzzle/remote/RuvLevelBinaryReader.h"
#include "puzzle/remote/RuvLevelBinaryWriter.h"

namespace Puzzle {

Engine::Bytes GZipCompression::Compress(Engine::ByteView input) {
  RuvLevelBinaryWriter count;
  count.Write(static_cast<std::int32_t>(input.size()));
  Engine::Bytes packed = count.Data();
  const Engine::Bytes member = Engine::Gzip(input);
  packed.insert(packed.end(), member.begin(), member.end());
  return packed;
}

Engine::Bytes GZipCompression::Decompress(Engine::ByteView input) {
  const std::int32_t declared = RuvLevelBinaryReader(input).ReadInt();
  // Checked before unpacking: 5,000,000 is above the limit of 4,194,304. The count is only a
  // claim, so Gunzip gets the limit too.
  if (declared < 0 || static_cast<std::size_t>(declared) > LargestSize) {
    throw Engine::FormatError("The packed data declares " + std::to_string(declared) + " bytes.");
  }
  Engine::Bytes bytes = Engine::Gunzip(input.subspan(4), LargestSize);
  if (bytes.size() < static_cast<std::size_t>(declared)) {
    throw Engine::FormatError("The packed data holds " + std::to_string(bytes.size()) + " bytes instead of " +
                              std::to_string(declared) + ".");
  }
  // Only cuts, never pads: 120 bytes with 100 declared become 100.
  bytes.resize(static_cast<std::size_t>(declared));
  return bytes;
}

Engine::Task<Engine::Bytes> GZipCompression::DecompressAsync(Engine::Bytes input) {
  // The closure owns the bytes, since Decompress only views them while the worker runs.
  return Engine::Workers::Start([input = std::move(input)] { return Decompress(input); });
}

Engine::Bytes GZipCompression::CompressFromString(std::string_view input) {
  Engine::Bytes packed = Engine::Gzip(input);
  Engine::Log::Info(std::to_string(packed.size()));
  return packed;
}

std::string GZipCompression::DecompressToString(Engine::ByteView input) {
  return Engine::ToText(Engine::Gunzip(input));
}

}  // namespace Puzzle
