/*
 * Hashes bytes in one stateless step: the 20-byte SHA-1 digest becomes upper-case hex text.
 */
#include "puzzle/remote/ByteArrayExtensions.h"

#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"

namespace Puzzle {

std::string ByteArrayExtensions::CreateHash(Engine::ByteView buffer) {
  return Engine::ToHex(Engine::Sha1(buffer), Engine::HexCase::Upper);
}

}  // namespace Puzzle
