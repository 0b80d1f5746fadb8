#pragma once

#include <string>
#include <string_view>

// Outside services count the length of a text in 16-bit units: two for an emoji, one for most else.
namespace Engine::Text {

std::size_t Utf16Length(std::string_view text);
// The longest beginning that has at most `units`; a character is never cut in two.
std::string LeftUtf16(std::string_view text, std::size_t units);

}  // namespace Engine::Text
