#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace Quillon {

class MD5 {
 public:
  // Lower-case hexadecimal. Characters outside ASCII count as "?".
  static std::string Hash(std::string_view input);
};

class Crc32Helper {
 public:
  static std::uint32_t ComputeHash(std::string_view input);
  static std::string ComputeHexHash(std::string_view input);  // lower case, without leading zeros
  static std::uint32_t ParseUint(std::string_view hexHash);   // throws FormatError or OverflowError
};

}  // namespace Quillon
