#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

using Bytes = std::vector<std::uint8_t>;

// Bytes that somebody else owns: a text, a Bytes or a part of one. For arguments only.
class ByteView : public std::span<const std::uint8_t> {
 public:
  using std::span<const std::uint8_t>::span;
  ByteView(std::span<const std::uint8_t> bytes) : span(bytes) {}
  ByteView(const Bytes& bytes) : span(bytes.data(), bytes.size()) {}
  ByteView(std::string_view text) : span(reinterpret_cast<const std::uint8_t*>(text.data()), text.size()) {}
  ByteView(const std::string& text) : ByteView(std::string_view(text)) {}
  ByteView(const char* text) : ByteView(std::string_view(text)) {}

  std::string_view AsText() const { return {reinterpret_cast<const char*>(data()), size()}; }
};

inline Bytes ToBytes(std::string_view text) {
  return Bytes(text.begin(), text.end());
}
inline std::string ToText(ByteView bytes) {
  return std::string(bytes.AsText());
}

}  // namespace Engine
