/*
 * Fills numbered placeholders in a format text with values that were stored until their format was
 * known. FormatList copies plain text up to the next brace, has ReadField take the inside of a
 * placeholder apart, and asks the chosen Argument for its text, which it then pads. Numbers go on
 * to NumberText, and other types with formats to their stored writer. Inserted text is not scanned
 * again, so braces in an argument stay as they are.
 */
#include "engine/values/Format.h"

#include "engine/base/Errors.h"
#include "engine/values/NumberText.h"
#include "engine/values/Text.h"

namespace Engine::Text {
namespace {

// Limits the padding that a format can demand, and keeps the negation of a width within int.
constexpr int WidestField = 1'000'000;

struct Field {
  int index = 0;
  int width = 0;  // negative: text to the left
  std::string_view format;
};

// "0,-5:D2", the inside of the braces.
Field ReadField(std::string_view text) {
  Field field;
  // The colon is looked for first, so that commas behind it stay in the format: "0:#,##0" has no
  // width.
  if (std::size_t colon = text.find(':'); colon != std::string_view::npos) {
    field.format = text.substr(colon + 1);
    text = text.substr(0, colon);
  }
  if (std::size_t comma = text.find(','); comma != std::string_view::npos) {
    auto width = TryParseInt(text.substr(comma + 1));
    if (!width || *width > WidestField || *width < -WidestField) {
      throw FormatError();
    }
    field.width = *width;
    text = text.substr(0, comma);
  }
  auto index = TryParseInt(text);
  // The parser also takes blanks and signs, so the first character must be a digit: " 0" and "+0"
  // are refused.
  if (!index || text[0] < '0' || text[0] > '9') {
    throw FormatError();
  }
  field.index = *index;
  return field;
}

}  // namespace

std::string Argument::ToString(std::string_view format, const Culture& culture) const {
  struct {
    std::string_view format;
    const Culture& culture;
    std::string operator()(std::monostate) const { return {}; }
    std::string operator()(const std::string& text) const { return text; }
    // The byte count travels along because hexadecimal text of a negative number depends on the
    // width of its type.
    std::string operator()(Signed number) const {
      return NumberText(Digits::Of(number.value, number.bytes), format, culture);
    }
    std::string operator()(std::uint64_t number) const {
      return NumberText(Digits::Of(number), format, culture);
    }
    std::string operator()(float number) const { return NumberText(Digits::Of(number), format, culture); }
    std::string operator()(double number) const { return NumberText(Digits::Of(number), format, culture); }
    std::string operator()(const Writer& writer) const { return writer(format, culture); }
  } write{format, culture};
  return std::visit(write, _value);
}

std::string FormatList(std::string_view format, std::span<const Argument> arguments, const Culture& culture) {
  std::string result;
  while (true) {
    std::size_t brace = format.find_first_of("{}");
    result += format.substr(0, brace);
    if (brace == std::string_view::npos) {
      return result;
    }
    char kind = format[brace];
    format.remove_prefix(brace + 1);
    if (format.starts_with(kind)) {
      result += kind;
      format.remove_prefix(1);
      continue;
    }
    std::size_t end = format.find('}');
    // A single closing brace is an error, and so is an opening one that is never closed.
    if (kind == '}' || end == std::string_view::npos) {
      throw FormatError();
    }
    Field field = ReadField(format.substr(0, end));
    format.remove_prefix(end + 1);
    if (field.index >= static_cast<int>(arguments.size())) {
      throw FormatError(
          "Index (zero based) must be greater than or equal to zero and less than the size of the argument "
          "list.");
    }
    std::string text = arguments[field.index].ToString(field.format, culture);
    result += field.width < 0 ? PadRight(text, -field.width) : PadLeft(text, field.width);
  }
}

}  // namespace Engine::Text
