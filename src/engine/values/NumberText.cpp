/*
 * Turns numbers into text by standard or custom formats, and written numbers into a plain form
 * that can be parsed. A number first becomes Digits, so that rounding, grouping and exponents work
 * on decimal characters and not on binary fractions. NumberText picks the path by the format:
 * Fixed and General serve the standard letters, Custom everything that isn't a letter with a
 * count. These round their own copy with RoundTo before they cut it into whole and fraction
 * digits, as rounding can move the point. PlainNumber goes the other way and shares only the
 * culture's marks.
 */
#include "engine/values/NumberText.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

#include "engine/base/Errors.h"
#include "engine/values/Text.h"

namespace Engine {
namespace {

// The highest count that may follow a format letter; it bounds the zeros that a format can ask
// for.
constexpr int MostDigits = 999;

template <class Real>
Digits OfReal(Real value, int longest) {
  Digits number;
  number.negative = std::signbit(value);
  number.longest = longest;
  if (!std::isfinite(value)) {
    // Not-a-number can carry a sign bit, which must not show up as a minus.
    number.negative = number.negative && !std::isnan(value);
    number.special = std::isnan(value) ? "NaN" : "Infinity";
    return number;
  }
  // Zero has no digits at all and its point at 0; the code below would store a "0" as a leading
  // digit.
  if (value == 0) {
    return number;
  }
  std::array<char, 64> buffer;
  // Without a precision, to_chars writes the shortest text that reads back as the same value.
  // 123.45 gives "1.2345e+02", which becomes the digits "12345" with the point at 3.
  char* end = std::to_chars(buffer.data(), buffer.data() + buffer.size(), std::abs(value),
                            std::chars_format::scientific)
                  .ptr;
  std::string_view text(buffer.data(), end - buffer.data());  // d.ddde+dd
  std::size_t mark = text.find('e');
  int exponent = 0;
  // from_chars accepts a minus but no plus, so only the plus is skipped.
  std::from_chars(text.data() + mark + (text[mark + 1] == '+' ? 2 : 1), end, exponent);
  number.digits = text.substr(0, 1);
  if (mark > 1) {
    number.digits += text.substr(2, mark - 2);
  }
  number.point = exponent + 1;
  return number;
}

// Rounds the decimal digits in place to `places` after the point; negative places round before it.
// "12345" with point 3 and one place keeps 4 digits, sees the 5 behind them and becomes "1235",
// that is 123.5.
void RoundTo(Digits& number, int places) {
  int keep = number.point + places;
  if (keep >= static_cast<int>(number.digits.size())) {
    return;
  }
  // With a negative `keep`, the first digit lies beyond the place that decides, so the number is
  // less than half a unit and becomes zero.
  bool up = keep >= 0 && number.digits[keep] >= '5';
  number.digits.resize(std::max(keep, 0));
  if (up) {
    int i = keep - 1;
    while (i >= 0 && number.digits[i] == '9') {
      --i;
    }
    // Nines that overflow are dropped instead of set to zero, since missing digits before the
    // point are filled in by WholeDigits.
    number.digits.resize(i + 1);
    if (i >= 0) {
      ++number.digits[i];
    } else {
      // Every kept digit was a nine, or none was kept: 9.96 at one place becomes "1" with point 2,
      // which is 10, and 0.5 at no places becomes 1.
      number.digits = "1";
      ++number.point;
    }
  }
  if (number.digits.find_first_not_of('0') == std::string::npos) {
    number.digits.clear();
    number.point = 0;
  }
}

// Looks at the characters, as a zero may be held as no digits or as a row of zeros.
bool IsZero(const Digits& number) {
  return number.digits.find_first_not_of('0') == std::string::npos;
}

// The digits before the point, filled up with zeros: "12" with point 4 gives "1200". Empty for
// numbers below 1, so callers add their own "0" where they want one.
std::string WholeDigits(const Digits& number) {
  std::string whole = number.digits.substr(0, std::clamp<int>(number.point, 0, number.digits.size()));
  whole.resize(std::max(number.point, 0), '0');
  return whole;
}

// The digits after the point, with the zeros that a negative point stands for: "5" with point -2
// gives "005".
std::string FractionDigits(const Digits& number) {
  if (number.point >= static_cast<int>(number.digits.size())) {
    return {};
  }
  return std::string(std::max(-number.point, 0), '0') + number.digits.substr(std::max(number.point, 0));
}

// Whether a group mark follows the digit that has `right` digits to its right.
bool EndsGroup(int right, const Culture& culture) {
  // With a first group of 3 and others of 2, marks follow the digits that have 3, 5, 7 and so on
  // to their right: 12,34,567. The lower bound of 1 keeps the remainder from dividing by zero.
  int beyond = right - culture.firstGroup;
  return culture.firstGroup > 0 && right > 0 && beyond >= 0 && beyond % std::max(culture.otherGroups, 1) == 0;
}

std::string Grouped(const std::string& whole, const Culture& culture) {
  std::string result;
  for (std::size_t i = 0; i < whole.size(); ++i) {
    result += whole[i];
    if (EndsGroup(static_cast<int>(whole.size() - i - 1), culture)) {
      result += culture.groupMark;
    }
  }
  return result;
}

// Expects the number after rounding: -0.001 at two places has become zero and is written "0.00",
// without a minus.
std::string Signed(const Digits& number, std::string text, const Culture& culture) {
  return number.negative && !IsZero(number) ? culture.minusSign + text : text;
}

std::string Fixed(Digits number, int places, bool groups, const Culture& culture) {
  RoundTo(number, places);
  std::string whole = WholeDigits(number), fraction = FractionDigits(number);
  whole = whole.empty() ? "0" : whole;
  // Only ever lengthens the fraction, because RoundTo has left no more than `places` digits.
  fraction.resize(places, '0');
  std::string text = groups ? Grouped(whole, culture) : whole;
  return Signed(number, places > 0 ? text + culture.decimalMark + fraction : text, culture);
}

// With `significant` above 0, rounds to that many digits and drops trailing zeros; 0 keeps all
// digits. The shorter form without an exponent is used while the point lies within -3 and
// `longest`: 0.0001 is written out, 0.00001 becomes "1E-05".
std::string General(Digits number, int significant, bool lowerCase, const Culture& culture) {
  int longest = std::max<int>(number.longest, number.digits.size());
  if (significant > 0) {
    // Subtracting the point makes RoundTo keep exactly `significant` digits, wherever the point
    // is.
    RoundTo(number, significant - number.point);
    number.digits.erase(number.digits.find_last_not_of('0') + 1);
    longest = significant;
  }
  bool writtenOut = number.digits.empty() || (number.longest == 0 && significant == 0) ||
                    (number.point <= longest && number.point > -4);
  if (writtenOut) {
    return Fixed(number, static_cast<int>(FractionDigits(number).size()), false, culture);
  }
  std::string text = number.digits.substr(0, 1);
  if (number.digits.size() > 1) {
    text += culture.decimalMark + number.digits.substr(1);
  }
  // Digits count from 0.ddd, but the text shows d.dd, so the exponent is one less than the point.
  int exponent = number.point - 1;
  text += fmt::format("{}{}{:02}", lowerCase ? 'e' : 'E', exponent < 0 ? '-' : '+', std::abs(exponent));
  return Signed(number, text, culture);
}

// --- custom formats ---

// One section, cut into placeholders (0 # .) and literal texts; commas and scaling are already worked out.
struct Section {
  struct Piece {
    char placeholder = 0;
    std::string literal;
  };
  std::vector<Piece> pieces;
  int wholePlaces = 0, places = 0;        // placeholders before and after the point
  int leastWhole = 0, leastFraction = 0;  // digits that are written even when they are zeros
  int scale = 0;                          // powers of ten to multiply with
  bool groups = false;
};

// Cuts at semicolons that are neither quoted nor behind a backslash. There is always at least one
// section, possibly empty, which Custom relies on. The views point into `format`.
std::vector<std::string_view> SplitSections(std::string_view format) {
  std::vector<std::string_view> sections;
  std::size_t from = 0;
  char quote = 0;
  for (std::size_t i = 0; i < format.size(); ++i) {
    char c = format[i];
    if (quote) {
      quote = c == quote ? 0 : quote;
    } else if (c == '\'' || c == '"') {
      quote = c;
    } else if (c == '\\') {
      ++i;
    } else if (c == ';') {
      sections.push_back(format.substr(from, i - from));
      from = i + 1;
    }
  }
  sections.push_back(format.substr(from));
  return sections;
}

Section ReadSection(std::string_view format) {
  Section section;
  bool afterPoint = false;
  int commas = 0;
  auto addText = [&](std::string_view text) {
    // Neighbouring literal bytes are joined into one piece, so a character of several bytes stays
    // together.
    if (section.pieces.empty() || section.pieces.back().placeholder) {
      section.pieces.emplace_back();
    }
    section.pieces.back().literal += text;
  };
  for (std::size_t i = 0; i < format.size(); ++i) {
    char c = format[i];
    if (c == '0' || c == '#') {
      if (afterPoint) {
        ++section.places;
        // The last "0" decides: ".0#0" always writes three decimals.
        section.leastFraction = c == '0' ? section.places : section.leastFraction;
      } else {
        // A comma counts as grouping only once another digit placeholder follows it. Resetting the
        // count leaves just the commas behind the last whole placeholder for scaling.
        section.groups = section.groups || commas > 0;
        commas = 0;
        ++section.wholePlaces;
        section.leastWhole += c == '0' || section.leastWhole > 0 ? 1 : 0;
      }
      section.pieces.push_back({c, {}});
    } else if (c == '.') {
      if (!afterPoint) {
        section.pieces.push_back({'.', {}});
      }
      afterPoint = true;
    } else if (c == ',') {
      // Between digits: groups. After the last one before the point: thousands are cut off.
      commas += !afterPoint && section.wholePlaces > 0 ? 1 : 0;
    } else if (c == '\'' || c == '"') {
      // A quote that is never closed runs to the end of the format.
      std::size_t end = std::min(format.find(c, i + 1), format.size());
      addText(format.substr(i + 1, end - i - 1));
      i = end;
    } else if (c == '\\') {
      addText(format.substr(std::min(++i, format.size()), 1));
    } else {
      section.scale += c == '%' ? 2 : 0;
      addText(format.substr(i, 1));
    }
  }
  // "0,," leaves two commas and so a scale of -6: 12000000 is written as "12".
  section.scale -= 3 * commas;
  return section;
}

// Writes the number by the section for its sign. Digits beyond the placeholders go out at the
// first whole placeholder, so nothing before the point is lost.
std::string Custom(Digits number, std::string_view format, const Culture& culture) {
  std::vector<std::string_view> formats = SplitSections(format);
  auto prepare = [&](std::string_view text) {
    Section section = ReadSection(text);
    Digits scaled = number;
    // Scaling only moves the point. A zero keeps its point at 0, or it would gain whole digits.
    scaled.point += scaled.digits.empty() ? 0 : section.scale;
    RoundTo(scaled, section.places);
    return std::pair(section, scaled);
  };
  bool ownNegative = number.negative && formats.size() > 1 && !formats[1].empty();
  auto [section, rounded] = prepare(formats[ownNegative ? 1 : 0]);
  // Decided after rounding, so 0.001 with two decimals also uses the zero section. That one starts
  // again from the unrounded number, as its scale and places may differ.
  if (IsZero(rounded) && formats.size() > 2 && !formats[2].empty()) {
    std::tie(section, rounded) = prepare(formats[2]);
  }

  std::string whole = WholeDigits(rounded), fraction = FractionDigits(rounded);
  // Trailing zeros go first, then as many come back as "0" placeholders demand: 1.50 is "1.5" with
  // "0.0#".
  fraction.erase(fraction.find_last_not_of('0') + 1);
  fraction.resize(std::max<std::size_t>(fraction.size(), section.leastFraction), '0');
  whole.insert(0, std::max(section.leastWhole - static_cast<int>(whole.size()), 0), '0');

  std::string result;
  int placesLeft = section.wholePlaces, written = 0;
  std::size_t nextFraction = 0;
  bool afterPoint = false;
  auto writeWhole = [&](int until) {  // leaves `until` digits for the placeholders to come
    // 12345 with "00-00" writes "12" at the first placeholder, leaving three digits for the
    // others, and ends as "123-45". With too few digits a placeholder writes nothing.
    for (int size = static_cast<int>(whole.size()); size - written > until; ++written) {
      result += whole[written];
      if (section.groups && EndsGroup(size - written - 1, culture)) {
        result += culture.groupMark;
      }
    }
  };
  for (const Section::Piece& piece : section.pieces) {
    if (!piece.placeholder) {
      result += piece.literal;
    } else if (piece.placeholder == '.') {
      // Writes the whole digits even if no placeholder stood before the point: 12.5 with ".00"
      // gives "12.50".
      writeWhole(0);
      afterPoint = true;
      result += fraction.empty() ? "" : culture.decimalMark;
    } else if (!afterPoint) {
      writeWhole(--placesLeft);
    } else if (nextFraction < fraction.size()) {
      result += fraction[nextFraction++];
    }
  }
  // A section for negative numbers brings its own sign or brackets, so no minus is added.
  return ownNegative ? result : Signed(rounded, result, culture);
}

}  // namespace

// `bytes` must be 1 to 8. Subtracting as unsigned gives the magnitude even of the smallest value,
// which has no positive counterpart.
Digits Digits::Of(std::int64_t value, int bytes) {
  Digits number = Of(value < 0 ? 0 - static_cast<std::uint64_t>(value) : static_cast<std::uint64_t>(value));
  number.negative = value < 0;
  // Cuts the sign extension down to the width of the type: -1 in one byte keeps FF, not sixteen
  // digits.
  number.bits = static_cast<std::uint64_t>(value) & (~0ULL >> (64 - 8 * bytes));
  return number;
}

Digits Digits::Of(std::uint64_t value) {
  Digits number;
  number.whole = true;
  number.bits = value;
  if (value) {
    number.digits = std::to_string(value);
    number.point = static_cast<int>(number.digits.size());
  }
  return number;
}

Digits Digits::Of(double value) {
  return OfReal(value, 15);
}
Digits Digits::Of(float value) {
  return OfReal(value, 7);
}

std::string NumberText(Digits number, std::string_view format, const Culture& culture) {
  // Comes before any look at the format, so these values are written the same way under every
  // format, even an invalid one.
  if (!number.special.empty()) {
    return (number.negative ? culture.minusSign : "") + number.special;
  }
  if (format.empty()) {
    return General(number, 0, false, culture);
  }
  char letter = format[0];
  bool isLetter = (letter >= 'a' && letter <= 'z') || (letter >= 'A' && letter <= 'Z');
  std::string_view count = format.substr(1);
  // A letter followed by anything but digits is a custom format, while a lone unknown letter ends
  // in the error below.
  if (!isLetter || count.find_first_not_of("0123456789") != std::string_view::npos) {
    return Custom(number, format, culture);
  }
  std::optional<int> digits = Text::TryParseInt(count);
  // An empty count is fine and means the letter's default; one that is too large for an int fails
  // here too.
  if (!count.empty() && (!digits || *digits > MostDigits)) {
    throw FormatError();
  }
  switch (letter) {
    case 'D':
    case 'd':
      if (number.whole) {
        std::string text = WholeDigits(number);
        // At least one digit is asked for, because zero has none of its own. -42 with "D5" gives
        // "-00042": the minus isn't counted.
        text.insert(0, std::max(std::max(digits.value_or(1), 1) - static_cast<int>(text.size()), 0), '0');
        return Signed(number, text, culture);
      }
      break;
    case 'X':
    case 'x':
      if (number.whole) {
        return letter == 'X' ? fmt::format("{:0{}X}", number.bits, std::max(digits.value_or(1), 1))
                             : fmt::format("{:0{}x}", number.bits, std::max(digits.value_or(1), 1));
      }
      break;
    case 'F':
    case 'f':
      return Fixed(number, digits.value_or(2), false, culture);
    case 'N':
    case 'n':
      return Fixed(number, digits.value_or(2), true, culture);
    case 'G':
    case 'g':
      return General(number, digits.value_or(0), letter == 'g', culture);
    case 'R':
    case 'r':
      return General(number, 0, false, culture);
    default:
      break;
  }
  throw FormatError("Format specifier was invalid.");
}

std::string PlainNumber(std::string_view text, const Culture& culture) {
  text = Text::Trim(text);
  std::string plain;
  bool afterPoint = false;
  auto take = [&](std::string_view mark) {
    // An empty mark must not count as found: nothing would be removed, and the loop below would
    // never end.
    bool there = !mark.empty() && text.starts_with(mark);
    text.remove_prefix(there ? mark.size() : 0);
    return there;
  };
  if (take("-") || take(culture.minusSign)) {
    plain = "-";
  } else {
    take("+");
  }
  bool hasDigits = false;
  while (!text.empty()) {
    char c = text.front();
    if (c >= '0' && c <= '9') {
      hasDigits = true;
      plain += c;
      text.remove_prefix(1);
    } else if (!afterPoint && take(culture.decimalMark)) {
      afterPoint = true;
      // Whatever the culture's mark is, a point is written, as from_chars knows no other.
      plain += '.';
    } else if (!afterPoint && hasDigits && take(culture.groupMark)) {
      continue;
    } else if ((c == 'e' || c == 'E') && hasDigits) {
      std::string_view exponent = text.substr(1);
      // The exponent must fill the rest of the text. TryParseInt ignores blanks around a number,
      // so the comparison with the trimmed text refuses them.
      if (!Text::TryParseInt(exponent) || Text::Trim(exponent) != exponent) {
        return {};
      }
      plain += 'e';
      plain += exponent.starts_with('+') ? exponent.substr(1) : exponent;
      return plain;
    } else {
      return {};
    }
  }
  return hasDigits ? plain : std::string();
}

}  // namespace Engine
