/*
 * Turns bytes into Base64, hex and percent-coded text and back. The percent codes are built on the
 * hex functions, and the decoders throw FormatError on malformed input instead of returning a part
 * of the result.
 */
#include "engine/data/Encoding.h"

#include <openssl/evp.h>

#include <array>
#include <cctype>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

constexpr std::string_view Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

// The alphabet turned round at compile time: from a character's byte to its 6-bit value, -1 for
// those outside it.
constexpr auto Values = [] {
  std::array<std::int8_t, 256> values{};
  values.fill(-1);
  for (std::size_t i = 0; i < Alphabet.size(); ++i) {
    values[static_cast<std::uint8_t>(Alphabet[i])] = static_cast<std::int8_t>(i);
  }
  return values;
}();

int HexValue(char c) {
  if (c >= '0' && c <= '9') return c - '0';
  if (c >= 'a' && c <= 'f') return c - 'a' + 10;
  if (c >= 'A' && c <= 'F') return c - 'A' + 10;
  throw FormatError("The input is not a valid hex string as it contains a non-hex character.");
}

}  // namespace

std::string ToBase64(ByteView bytes) {
  // Each group of up to 3 bytes becomes 4 characters: 4 bytes give (4 + 2) / 3 * 4 = 8, and one
  // more for the zero, which the resize below removes.
  std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0');  // one more for the closing zero that is written
  int length = EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()), bytes.data(),
                               static_cast<int>(bytes.size()));
  text.resize(length);
  return text;
}

// By hand, because the library's decoder lets misplaced padding and stray characters pass.
Bytes FromBase64(std::string_view text) {
  Bytes bytes;
  bytes.reserve(text.size() / 4 * 3);
  std::uint32_t bits = 0;
  int characters = 0, padding = 0;
  for (char c : text) {
    if (c == ' ' || c == '\t' || c == '\r' || c == '\n') {
      continue;
    }
    // Without the cast, a char above 127 could be a negative index.
    int value = Values[static_cast<std::uint8_t>(c)];
    // Padding may only stand third or fourth in a group. Elsewhere '=' keeps its value of -1 and
    // is refused below, as is whatever else follows a padding character.
    if (c == '=' && characters % 4 >= 2) {
      ++padding;
      value = 0;
    } else if (value < 0 || padding > 0) {
      throw FormatError("The input is not a valid Base-64 string.");
    }
    // Four characters fill the lower 24 bits; what remains of earlier groups lies above them and
    // is dropped by the casts to bytes.
    bits = bits << 6 | static_cast<std::uint32_t>(value);
    if (++characters % 4 == 0) {
      bytes.insert(bytes.end(), {static_cast<std::uint8_t>(bits >> 16), static_cast<std::uint8_t>(bits >> 8),
                                 static_cast<std::uint8_t>(bits)});
    }
  }
  if (characters % 4 != 0) {
    throw FormatError("The input is not a valid Base-64 string.");
  }
  // Each padding character stood for one zero byte too many: "TQ==" decodes to 4D 00 00 and keeps
  // only 4D.
  bytes.resize(bytes.size() - padding);
  return bytes;
}

std::string ToHex(ByteView bytes, HexCase letters) {
  const char* digits = letters == HexCase::Upper ? "0123456789ABCDEF" : "0123456789abcdef";
  std::string text;
  text.reserve(bytes.size() * 2);
  for (std::uint8_t byte : bytes) {
    text += digits[byte >> 4];
    text += digits[byte & 15];
  }
  return text;
}

Bytes FromHex(std::string_view text) {
  if (text.size() % 2 != 0) {
    throw FormatError("The input is not a valid hex string as its length is not a multiple of 2.");
  }
  Bytes bytes;
  bytes.reserve(text.size() / 2);
  for (std::size_t i = 0; i < text.size(); i += 2) {
    // The first digit is the upper half: "4F" gives 4 * 16 + 15 = 79.
    bytes.push_back(static_cast<std::uint8_t>(HexValue(text[i]) << 4 | HexValue(text[i + 1])));
  }
  return bytes;
}

std::string ToPercentCodes(std::string_view text, std::string_view alsoPlain) {
  std::string escaped;
  for (const char c : text) {
    const auto byte = static_cast<std::uint8_t>(c);
    // The limit of 128 keeps the locale from letting other bytes pass as letters.
    const bool isPlain = (byte < 128 && std::isalnum(byte)) ||
                         std::string_view("-_.~").find(c) != std::string_view::npos ||
                         alsoPlain.find(c) != std::string_view::npos;
    // Works byte by byte, so a space becomes %20 and a UTF-8 character of two bytes becomes two
    // codes.
    escaped += isPlain ? std::string(1, c) : "%" + ToHex(std::string_view(&c, 1), HexCase::Upper);
  }
  return escaped;
}

// Only percent codes are decoded; a '+' stays a '+'.
std::string FromPercentCodes(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    if (text[i] != '%') {
      plain += text[i];
      continue;
    }
    // Both digits must be there: "%41" passes with 2 < 3, while "%4" throws.
    if (i + 2 >= text.size()) {
      throw FormatError("The input ends within a percent code.");
    }
    plain += static_cast<char>(HexValue(text[i + 1]) << 4 | HexValue(text[i + 2]));
    // Skips the two digits; the loop itself steps past the percent sign.
    i += 2;
  }
  return plain;
}

}  // namespace Engine
