#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A date or time format cut into runs of one letter and literal texts.
struct PatternPart {
  char letter = 0;  // 0: a literal text
  int count = 0;    // how often the letter stands there
  std::string literal;
};

// Throws FormatError when a quote or an escape has no end.
std::vector<PatternPart> SplitPattern(std::string_view format, std::string_view letters);

// The first `count` digits of the ticks within a second; without trailing zeros when `trimmed`.
std::string SecondFraction(std::int64_t ticksInSecond, int count, bool trimmed);

// Reads a number of `least` to `most` digits off the front of a text.
bool TakeNumber(std::string_view& text, int least, int most, int& value);

// Reads a fraction of a second (up to 7 digits count, the rest is dropped) off the front of a text.
bool TakeFraction(std::string_view& text, std::int64_t& ticks);

}  // namespace Engine
