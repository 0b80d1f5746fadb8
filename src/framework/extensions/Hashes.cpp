/*
 * Turns text into MD5 and CRC-32 values written in hexadecimal, and reads a hexadecimal CRC back
 * into a number. The MD5 side first reduces UTF-8 to ASCII, while the CRC runs over the bytes as
 * they are.
 */
#include "framework/extensions/Hashes.h"

#include <charconv>

#include "engine/base/Errors.h"
#include "engine/data/Encoding.h"
#include "engine/data/Hash.h"
#include "engine/values/Text.h"

namespace Quillon {

std::string MD5::Hash(std::string_view input) {
  std::string ascii;
  for (unsigned char byte : input) {
    const bool continues = (byte & 0xC0) == 0x80;  // a character's later bytes
    if (byte < 0x80) {
      ascii += static_cast<char>(byte);
    } else if (!continues) {
      ascii += byte >= 0xF0 ? "??" : "?";  // those beyond the basic plane count as two
    }
  }
  return Engine::ToHex(Engine::Md5(ascii));
}

std::uint32_t Crc32Helper::ComputeHash(std::string_view input) {
  return Engine::Crc32(input);
}

std::string Crc32Helper::ComputeHexHash(std::string_view input) {
  // Eight digits hold the largest 32-bit value, so the conversion can't run out of room.
  char digits[8];
  auto end = std::to_chars(digits, digits + sizeof digits, ComputeHash(input), 16).ptr;
  return std::string(digits, end);
}

std::uint32_t Crc32Helper::ParseUint(std::string_view hexHash) {
  hexHash = Engine::Text::Trim(hexHash);
  std::uint32_t value = 0;
  auto [end, error] = std::from_chars(hexHash.data(), hexHash.data() + hexHash.size(), value, 16);
  if (error == std::errc::result_out_of_range) throw Engine::OverflowError();
  // Refuses empty text and leftovers: "0x1F" fails because reading stops at the "x", after the
  // first 0.
  if (error != std::errc() || end != hexHash.data() + hexHash.size()) throw Engine::FormatError();
  return value;
}

}  // namespace Quillon
