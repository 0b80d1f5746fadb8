/*
 * Cuts date formats into parts and reads or writes the digits that such parts stand for.
 * SplitPattern walks a format once and yields letter runs and literal texts in their order. The
 * Take functions read from the front of the caller's string_view and shorten it, so that calls in
 * a row move through a text.
 */
#include "engine/values/DatePattern.h"

#include <algorithm>
#include <cstdint>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

bool IsDigit(char c) {
  return c >= '0' && c <= '9';
}

}  // namespace

std::vector<PatternPart> SplitPattern(std::string_view format, std::string_view letters) {
  std::vector<PatternPart> parts;
  auto addText = [&](std::string_view text) {
    if (parts.empty() || parts.back().letter) {
      parts.emplace_back();
    }
    // Neighbouring literals grow into one part, so a point is a part of its own only when no other
    // literal touches it.
    parts.back().literal += text;
  };
  for (std::size_t i = 0; i < format.size();) {
    char c = format[i];
    if (c == '\'' || c == '"') {
      std::size_t end = format.find(c, i + 1);
      if (end == std::string_view::npos) {
        throw FormatError();
      }
      addText(format.substr(i + 1, end - i - 1));
      i = end + 1;
    } else if (c == '\\') {
      if (i + 1 == format.size()) {
        throw FormatError();
      }
      addText(format.substr(i + 1, 1));
      i += 2;
    } else if (c == '%') {
      ++i;  // only marks a single letter as custom
    } else if (letters.find(c) != std::string_view::npos) {
      std::size_t end = std::min(format.find_first_not_of(c, i), format.size());
      parts.push_back({c, static_cast<int>(end - i), {}});
      i = end;
    } else {
      addText(format.substr(i++, 1));
    }
  }
  return parts;
}

std::string SecondFraction(std::int64_t ticksInSecond, int count, bool trimmed) {
  if (count > 7) {
    throw FormatError();
  }
  // The added 10'000'000 keeps leading zeros: 50,000 ticks give "10050000", of which three digits
  // after the 1 are "005".
  std::string digits = std::to_string(10'000'000 + ticksInSecond).substr(1, count);
  if (trimmed) {
    // With nothing but zeros the search gives npos, and npos + 1 is 0, so the whole text goes.
    digits.erase(digits.find_last_not_of('0') + 1);
  }
  return digits;
}

bool TakeNumber(std::string_view& text, int least, int most, int& value) {
  int count = 0;
  value = 0;
  while (count < most && count < static_cast<int>(text.size()) && IsDigit(text[count])) {
    value = value * 10 + (text[count++] - '0');
  }
  // The digits are gone from the text even when there were too few of them.
  text.remove_prefix(count);
  return count >= least;
}

bool TakeFraction(std::string_view& text, std::int64_t& ticks) {
  std::int64_t unit = 1'000'000;
  ticks = 0;
  std::size_t count = 0;
  // After seven digits the unit is 0, so further ones are consumed without effect; "5" alone gives
  // 5,000,000 ticks.
  for (; count < text.size() && IsDigit(text[count]); ++count, unit /= 10) {
    ticks += (text[count] - '0') * unit;
  }
  text.remove_prefix(count);
  return count > 0;
}

}  // namespace Engine
