#include "core/utilities/MathUtilities.h"

#include <fmt/format.h>

namespace QuillonCore::Utilities {

int MathUtilities::HexToDecimal(char ch) {
  if (ch >= '0' && ch <= '9') {
    return ch - '0';
  }
  if (ch >= 'A' && ch <= 'F') {
    return ch - 'A' + 10;
  }
  if (ch >= 'a' && ch <= 'f') {
    return ch - 'a' + 10;
  }
  return 15;
}

char MathUtilities::DecimalToHexChar(int num) {
  if (num > 15) {
    return 'F';
  }
  return static_cast<char>(num < 10 ? num + '0' : num - 10 + 'A');
}

std::string MathUtilities::DecimalToHex8(int num) {
  return fmt::format("{:02X}", num & 0xFF);
}

std::string MathUtilities::DecimalToHex24(int num) {
  return fmt::format("{:06X}", num & 0xFFFFFF);
}

std::string MathUtilities::DecimalToHex32(int num) {
  return fmt::format("{:08X}", static_cast<std::uint32_t>(num));
}

std::string MathUtilities::IntToBinary(int val, int bits) {
  std::string text;
  for (int i = bits; i > 0; --i) {
    if (i == 8 || i == 16 || i == 24) {
      text += ' ';
    }
    text += static_cast<std::uint32_t>(val) >> ((i - 1) % 32) & 1 ? '1' : '0';
  }
  return text;
}

}  // namespace QuillonCore::Utilities
