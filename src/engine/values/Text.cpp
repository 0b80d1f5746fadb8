/*
 * Works on UTF-8 texts: measuring, cutting, padding, changing case, comparing, trimming,
 * splitting, replacing and parsing. Length, Cut and the padding count characters by way of
 * CharacterSize, while searching and trimming work on bytes. Case changes go through Map to ICU,
 * and comparisons that ignore case fold both sides first. Parsing of whole numbers rests on
 * from_chars; real numbers pass through PlainNumber before that.
 */
#include "engine/values/Text.h"

#include <unicode/bytestream.h>
#include <unicode/casemap.h>
#include <unicode/stringoptions.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <charconv>

#include "engine/base/Errors.h"
#include "engine/values/NumberText.h"

namespace Engine::Text {
namespace {

// The bytes that the character at `index` takes.
std::size_t CharacterSize(std::string_view text, std::size_t index) {
  auto* bytes = reinterpret_cast<const std::uint8_t*>(text.data());
  auto position = static_cast<std::int64_t>(index), length = static_cast<std::int64_t>(text.size());
  UChar32 character;
  U8_NEXT(bytes, position, length, character);
  return character < 0 ? 1 : static_cast<std::size_t>(position) - index;
}

// The byte at which character `count` begins, counted from `from`.
std::size_t Advance(std::string_view text, std::size_t from, std::size_t count) {
  for (; count > 0 && from < text.size(); --count) {
    from += CharacterSize(text, from);
  }
  return from;
}

using MapCase = void (*)(const char* locale, icu::StringPiece text, icu::ByteSink& sink, UErrorCode& status);

// Runs one of ICU's case functions with the culture's name as locale. The result can have another
// length in bytes than the text, so it is collected through a sink. Throws ArgumentError when ICU
// reports a failure.
std::string Map(std::string_view text, const Culture& culture, MapCase map) {
  std::string result;
  result.reserve(text.size());
  icu::StringByteSink<std::string> sink(&result);
  UErrorCode status = U_ZERO_ERROR;
  icu::StringPiece piece(text.data(), static_cast<std::int32_t>(text.size()));
  map(culture.name.c_str(), piece, sink, status);
  if (U_FAILURE(status)) {
    throw ArgumentError(std::string("The case of a text can't be changed: ") + u_errorName(status));
  }
  return result;
}

// Makes texts that differ only in case equal. Plain ASCII skips ICU but gets what ICU would give,
// so the results of both paths can be compared with each other. Other texts get full folding,
// which may lengthen them: "ß" becomes "ss" and equals "SS".
std::string Fold(std::string_view text) {
  if (std::all_of(text.begin(), text.end(), [](char c) { return static_cast<unsigned char>(c) < 128; })) {
    std::string folded(text);
    for (char& c : folded) {
      c = c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c;
    }
    return folded;
  }
  return Map(text, Culture::Invariant(),
             [](const char*, icu::StringPiece piece, icu::ByteSink& sink, UErrorCode& s) {
               icu::CaseMap::utf8Fold(0, piece, sink, nullptr, s);
             });
}

}  // namespace

std::size_t Length(std::string_view text) {
  std::size_t count = 0;
  for (std::size_t i = 0; i < text.size(); ++count) {
    i += CharacterSize(text, i);
  }
  return count;
}

// Start and count are in characters. A start beyond the end gives an empty text, and a count that
// is too large stops at the end.
std::string Cut(std::string_view text, std::size_t start, std::size_t count) {
  std::size_t from = Advance(text, 0, start);
  return std::string(text.substr(from, Advance(text, from, count) - from));
}

// The width is in characters, so "é" takes one place although it has two bytes. A text that is
// already wide enough comes back whole.
std::string PadLeft(std::string_view text, std::size_t width) {
  std::size_t length = Length(text);
  return std::string(width > length ? width - length : 0, ' ') + std::string(text);
}

std::string PadRight(std::string_view text, std::size_t width) {
  std::size_t length = Length(text);
  return std::string(text) + std::string(width > length ? width - length : 0, ' ');
}

// The locale matters: in Turkish, "i" becomes "İ" and not "I".
std::string ToUpper(std::string_view text, const Culture& culture) {
  return Map(text, culture,
             [](const char* locale, icu::StringPiece piece, icu::ByteSink& sink, UErrorCode& status) {
               icu::CaseMap::utf8ToUpper(locale, 0, piece, sink, nullptr, status);
             });
}

std::string ToLower(std::string_view text, const Culture& culture) {
  return Map(text, culture,
             [](const char* locale, icu::StringPiece piece, icu::ByteSink& sink, UErrorCode& status) {
               icu::CaseMap::utf8ToLower(locale, 0, piece, sink, nullptr, status);
             });
}

std::string ToTitle(std::string_view text, const Culture& culture) {
  return Map(text, culture,
             [](const char* locale, icu::StringPiece piece, icu::ByteSink& sink, UErrorCode& status) {
               // Without a break iterator of its own, ICU finds the words by the locale's rules;
               // the remaining letters of each word become small.
               icu::CaseMap::utf8ToTitle(locale, 0, nullptr, piece, sink, nullptr, status);
             });
}

bool EqualsIgnoreCase(std::string_view a, std::string_view b) {
  return Fold(a) == Fold(b);
}
// Both sides are folded before the comparison because folding can change the number of bytes, so a
// prefix of the original can't be cut by length.
bool StartsWithIgnoreCase(std::string_view text, std::string_view start) {
  return Fold(text).starts_with(Fold(start));
}
bool EndsWithIgnoreCase(std::string_view text, std::string_view end) {
  return Fold(text).ends_with(Fold(end));
}
bool ContainsIgnoreCase(std::string_view text, std::string_view part) {
  return Contains(Fold(text), Fold(part));
}

bool IsBlank(std::string_view text) {
  return Trim(text).empty();
}

std::string_view TrimStart(std::string_view text, std::string_view characters) {
  // When every character is to be trimmed, the search gives npos, which the minimum turns into the
  // whole size. The result is a view into the caller's text and must not outlive it.
  text.remove_prefix(std::min(text.find_first_not_of(characters), text.size()));
  return text;
}

std::string_view TrimEnd(std::string_view text, std::string_view characters) {
  // If nothing remains, npos + 1 wraps to 0 and the view is empty.
  return text.substr(0, text.find_last_not_of(characters) + 1);
}

std::string_view Trim(std::string_view text, std::string_view characters) {
  return TrimEnd(TrimStart(text, characters), characters);
}

// An empty separator gives the whole text as one part. Empty parts are kept unless `dropEmpty` is
// set: "a,,b" gives three parts, and an empty text gives one.
std::vector<std::string> Split(std::string_view text, std::string_view separator, bool dropEmpty) {
  std::vector<std::string> parts;
  // Reaching the size still counts as a round, so a separator at the end yields a last empty part:
  // "a," gives "a" and "".
  for (std::size_t from = 0; from <= text.size();) {
    std::size_t end = separator.empty() ? text.size() : std::min(text.find(separator, from), text.size());
    if (end > from || !dropEmpty) {
      parts.emplace_back(text.substr(from, end - from));
    }
    // Steps by at least 1, so that an empty separator moves past the end and finishes the loop.
    from = end + std::max<std::size_t>(separator.size(), 1);
  }
  return parts;
}

std::vector<std::string> Split(std::string_view text, char separator, bool dropEmpty) {
  return Split(text, std::string_view(&separator, 1), dropEmpty);
}

std::string Replace(std::string_view text, std::string_view part, std::string_view by) {
  // An empty part would be found at the front each time without removing anything, and the loop
  // would never end.
  if (part.empty()) {
    throw ArgumentError("String cannot be of zero length. (Parameter 'part')");
  }
  std::string result;
  while (true) {
    std::size_t found = text.find(part);
    result += text.substr(0, found);
    if (found == std::string_view::npos) {
      return result;
    }
    result += by;
    // Goes on behind the match, so what was put in isn't searched again: "aa" by "a" in "aaa"
    // gives "aa".
    text.remove_prefix(found + part.size());
  }
}

std::string ReplaceFirst(std::string_view text, std::string_view part, std::string_view by) {
  std::string result(text);
  // An empty part is found at 0, so here `by` is put in front of the text instead of raising an
  // error.
  if (std::size_t found = text.find(part); found != std::string_view::npos) {
    result.replace(found, part.size(), by);
  }
  return result;
}

template <std::integral Whole>
  requires(!std::same_as<Whole, bool>)
std::optional<Whole> TryParse(std::string_view text) {
  text = Trim(text);
  // from_chars knows no plus, so it is removed. Before a minus it stays, which makes "+-5" fail
  // instead of reading as -5.
  if (text.size() > 1 && text[0] == '+' && text[1] != '-') {
    text.remove_prefix(1);
  }
  Whole value{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
  // Everything must have been read, so "12a" and "1.5" give nothing, and neither does a number
  // outside the range of the type.
  bool whole = error == std::errc() && end == text.data() + text.size();
  return whole ? std::optional(value) : std::nullopt;
}

// The template's body is only in this file, so each type that other files parse needs its own line
// here.
template std::optional<signed char> TryParse(std::string_view);
template std::optional<unsigned char> TryParse(std::string_view);
template std::optional<short> TryParse(std::string_view);
template std::optional<unsigned short> TryParse(std::string_view);
template std::optional<int> TryParse(std::string_view);
template std::optional<unsigned> TryParse(std::string_view);
template std::optional<long> TryParse(std::string_view);
template std::optional<unsigned long> TryParse(std::string_view);
template std::optional<long long> TryParse(std::string_view);
template std::optional<unsigned long long> TryParse(std::string_view);

template <std::floating_point Real>
std::optional<Real> TryParse(std::string_view text, const Culture& culture) {
  std::string plain = PlainNumber(text, culture);
  Real value{};
  auto [end, error] = std::from_chars(plain.data(), plain.data() + plain.size(), value);
  // Also passes numbers that are out of range, since from_chars still moves `end` behind them; the
  // error is looked at below.
  if (plain.empty() || end != plain.data() + plain.size()) {
    return std::nullopt;
  }
  // PlainNumber writes a small "e", so this finds negative exponents: "1e-400" becomes 0, while
  // "1e400" gives nothing.
  if (error == std::errc::result_out_of_range && plain.find("e-") != std::string::npos) {
    return Real(0);  // too small to tell from zero
  }
  return error == std::errc() ? std::optional(value) : std::nullopt;
}

template std::optional<float> TryParse(std::string_view, const Culture&);
template std::optional<double> TryParse(std::string_view, const Culture&);

std::optional<bool> TryParseBool(std::string_view text) {
  text = Trim(text);
  if (EqualsIgnoreCase(text, "true")) {
    return true;
  }
  return EqualsIgnoreCase(text, "false") ? std::optional(false) : std::nullopt;
}

}  // namespace Engine::Text
