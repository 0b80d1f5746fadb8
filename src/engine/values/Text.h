#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/values/Culture.h"

// What game code does with UTF-8 texts. A character is a code point; a broken byte counts as one.
// Functions that answer a std::string_view point into their argument.
namespace Engine::Text {

std::size_t Length(std::string_view text);
// `count` characters from character `start` on; what lies beyond the end is left out.
std::string Cut(std::string_view text, std::size_t start, std::size_t count = std::string_view::npos);
inline std::string Left(std::string_view text, std::size_t count) {
  return Cut(text, 0, count);
}
// Fills up with blanks to a width in characters.
std::string PadLeft(std::string_view text, std::size_t width);
std::string PadRight(std::string_view text, std::size_t width);

// By the rules of a language: a Turkish "i" becomes "İ".
std::string ToUpper(std::string_view text, const Culture& culture = Culture::Current());
std::string ToLower(std::string_view text, const Culture& culture = Culture::Current());
// The first letter of each word upper case, all others lower case.
std::string ToTitle(std::string_view text, const Culture& culture = Culture::Current());

// Case is ignored for all languages alike.
bool EqualsIgnoreCase(std::string_view a, std::string_view b);
bool StartsWithIgnoreCase(std::string_view text, std::string_view start);
bool EndsWithIgnoreCase(std::string_view text, std::string_view end);
bool ContainsIgnoreCase(std::string_view text, std::string_view part);

inline bool Contains(std::string_view text, std::string_view part) {
  return text.find(part) != std::string_view::npos;
}
bool IsBlank(std::string_view text);  // empty, or white space only
inline constexpr std::string_view Blanks = " \t\n\v\f\r";
std::string_view Trim(std::string_view text, std::string_view characters = Blanks);
std::string_view TrimStart(std::string_view text, std::string_view characters = Blanks);
std::string_view TrimEnd(std::string_view text, std::string_view characters = Blanks);

// An empty text gives one empty part, unless empty parts are dropped.
std::vector<std::string> Split(std::string_view text, std::string_view separator, bool dropEmpty = false);
std::vector<std::string> Split(std::string_view text, char separator, bool dropEmpty = false);
template <class Parts>
std::string Join(std::string_view separator, const Parts& parts) {
  std::string result;
  bool first = true;
  for (const auto& part : parts) {
    if (!std::exchange(first, false)) {
      result += separator;
    }
    result += part;
  }
  return result;
}

std::string Replace(std::string_view text, std::string_view part, std::string_view by);
std::string ReplaceFirst(std::string_view text, std::string_view part, std::string_view by);

// --- numbers; blanks around them are allowed ---

// Empty when it isn't a number or doesn't fit: TryParse<int>("12").
template <std::integral Whole>
  requires(!std::same_as<Whole, bool>)
std::optional<Whole> TryParse(std::string_view text);
// A fraction or a power of ten is fine, and so are the culture's group marks.
template <std::floating_point Real>
std::optional<Real> TryParse(std::string_view text, const Culture& culture = Culture::Invariant());
// "true" or "false" in any case.
std::optional<bool> TryParseBool(std::string_view text);

inline std::optional<int> TryParseInt(std::string_view text) {
  return TryParse<int>(text);
}
inline std::optional<float> TryParseFloat(std::string_view text,
                                          const Culture& culture = Culture::Invariant()) {
  return TryParse<float>(text, culture);
}
inline std::optional<double> TryParseDouble(std::string_view text,
                                            const Culture& culture = Culture::Invariant()) {
  return TryParse<double>(text, culture);
}

}  // namespace Engine::Text
