#pragma once

#include <cstdint>
#include <string>

namespace QuillonCore::Utilities {

class MathUtilities {
 public:
  static int HexToDecimal(char ch);       // 15 for what is no hexadecimal digit
  static char DecimalToHexChar(int num);  // F from 16 on
  // The lowest 8, 24 or 32 bits in upper-case digits.
  static std::string DecimalToHex8(int num);
  static std::string DecimalToHex24(int num);
  static std::string DecimalToHex32(int num);
  // The lowest `bits` bits, highest first, with a blank before every whole byte: "00 00000101".
  static std::string IntToBinary(int val, int bits);

  static std::int64_t BytesToMBytes(std::int64_t bytes) { return bytes / (1024 * 1024); }
  // The next index in a circle of `length`.
  static int Repeat(int value, int length) { return value + 1 < length ? value + 1 : 0; }
};

}  // namespace QuillonCore::Utilities
