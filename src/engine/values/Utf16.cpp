#include "engine/values/Utf16.h"

namespace Engine::Text {

namespace {

// A character's first byte stands for all of it.
std::size_t UnitsOfByte(unsigned char byte) {
  if ((byte & 0xC0) == 0x80) return 0;
  return byte >= 0xF0 ? 2 : 1;
}

}  // namespace

std::size_t Utf16Length(std::string_view text) {
  std::size_t length = 0;
  for (char byte : text)
    length += UnitsOfByte(byte);
  return length;
}

std::string LeftUtf16(std::string_view text, std::size_t units) {
  std::size_t end = 0, length = 0;
  while (end < text.size() && (length += UnitsOfByte(text[end])) <= units)
    ++end;
  return std::string(text.substr(0, end));
}

}  // namespace Engine::Text
