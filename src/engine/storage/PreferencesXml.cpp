/*
 * Turns the preference values into the text of the saved game and back. Writing visits each value
 * in the map's order and appends one element for it; reading has pugixml parse the text and fills
 * a new map from the elements. Both ways depend on the same percent code, which is chosen element
 * by element and noted in an attribute, so that ordinary keys and texts stay readable in the file.
 */
#include "engine/storage/PreferencesXml.h"

#include <fmt/format.h>
#include <unicode/utf8.h>

#include <charconv>
#include <new>
#include <pugixml.hpp>

#include "engine/base/Errors.h"
#include "engine/data/Encoding.h"

namespace Engine {
namespace {

constexpr const char* EscapedMark = "escaped";

// What any XML reader gives back unchanged. A carriage return would come back as a line feed.
bool FitsIntoXml(UChar32 character) {
  // Bytes that are no UTF-8 come in as a negative number, which fails the comparison with 0x20 and
  // so counts as unfit.
  return character == '\t' || character == '\n' ||
         (character >= 0x20 && character != 0xFFFE && character != 0xFFFF);
}

template <class OnCharacter>
void EachCharacter(std::string_view text, OnCharacter onCharacter) {
  const auto size = static_cast<std::int32_t>(text.size());
  for (std::int32_t start = 0, end = 0; start < size; start = end) {
    UChar32 character;
    // Moves `end` past the character or the faulty bytes, so the piece from `start` to `end` holds
    // exactly what was read and no byte is lost.
    U8_NEXT(text.data(), end, size, character);  // negative: bytes that are no UTF-8
    onCharacter(text.substr(start, end - start), FitsIntoXml(character));
  }
}

bool FitsIntoXml(std::string_view text) {
  bool fits = true;
  EachCharacter(text, [&](std::string_view, bool one) { fits = fits && one; });
  return fits;
}

std::string Escape(std::string_view text) {
  std::string escaped;
  EachCharacter(text, [&](std::string_view character, bool fits) {
    // The percent sign is coded as well, or a plain "%41" would be read back as "A". "a%" with a
    // carriage return after it becomes "a%25%0D".
    if (fits && character != "%") {
      escaped += character;
      return;
    }
    for (unsigned char byte : character) {
      escaped += fmt::format("%{:02X}", byte);
    }
  });
  return escaped;
}

template <class Number>
Number ReadNumber(const pugi::xml_node& element) {
  const std::string_view text = element.attribute("value").value();
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  // The whole attribute must be a number in range: "12x", an empty or missing value and 3000000000
  // for an int are all refused.
  if (error != std::errc() || end != text.data() + text.size()) {
    throw FormatError(fmt::format("\"{}\" is no {}", text, element.name()));
  }
  return number;
}

// As text and as the value of an attribute.
std::string Markup(std::string_view plain) {
  // The two lists run in step: the place found in Special is the index into Marks. Tab and line
  // feed are here because a reader turns bare ones in an attribute into blanks.
  constexpr std::string_view Special = "&<>\"\t\n";
  constexpr std::string_view Marks[] = {"&amp;", "&lt;", "&gt;", "&quot;", "&#9;", "&#10;"};
  std::string markup;
  for (const char character : plain) {
    const std::size_t found = Special.find(character);
    found == Special.npos ? markup += character : markup += Marks[found];
  }
  return markup;
}

struct Writer {
  std::string& xml;
  const std::string& key;

  // Leaves the tag open, so that the caller can add a value or a text.
  void Begin(const char* type, bool escaped) {
    xml += fmt::format("\n <{} name=\"{}\"", type, Markup(escaped ? Escape(key) : key));
    if (escaped) xml += fmt::format(" {}=\"true\"", EscapedMark);
  }
  void AddNumber(const char* type, const std::string& value) {
    Begin(type, !FitsIntoXml(key));
    xml += fmt::format(" value=\"{}\" />", value);
  }
  void operator()(int value) { AddNumber("int", fmt::to_string(value)); }
  void operator()(float value) { AddNumber("float", fmt::to_string(value)); }
  void operator()(const std::string& value) {
    // One mark covers key and text, so both are coded as soon as either needs it.
    const bool escaped = !FitsIntoXml(key) || !FitsIntoXml(value);
    Begin("string", escaped);
    xml += fmt::format(">{}</string>", Markup(escaped ? Escape(value) : value));
  }
};

}  // namespace

// Put together by hand: a library that builds a document leaves out what it finds no memory for.
std::string PreferencesXml::Write(const PreferenceValues& values) {
  // Beginning stops before the bracket that closes the root's tag.
  std::string xml = std::string(Beginning) + ">";
  for (const auto& [key, value] : values) {
    std::visit(Writer{xml, key}, value);
  }
  return xml + (values.empty() ? "</map>\n" : "\n</map>\n");  // a line break alone would be read as a text
}

PreferenceValues PreferencesXml::Read(const std::string& text) {
  pugi::xml_document document;
  // Without the second flag a string of nothing but blanks would come back empty.
  const auto result = document.load_buffer(
      text.data(), text.size(), pugi::parse_escapes | pugi::parse_ws_pcdata_single, pugi::encoding_utf8);
  if (result.status == pugi::status_out_of_memory) {
    // Not a FormatError, which would have the caller set a sound file aside as damaged.
    throw std::bad_alloc();
  }
  if (!result) {
    throw FormatError(fmt::format("{} at byte {}", result.description(), result.offset));
  }
  if (document.document_element().name() != std::string_view("map")) {
    throw FormatError("the root element is no map");
  }
  PreferenceValues values;
  for (const pugi::xml_node& element : document.document_element().children()) {
    const bool escaped = element.attribute(EscapedMark).as_bool();
    auto plain = [&](const char* stored) { return escaped ? FromPercentCodes(stored) : std::string(stored); };
    const std::string_view type = element.name();
    if (!element.attribute("name")) {
      throw FormatError("an element has no name");
    }
    // A key that comes twice ends with its later value.
    auto& value = values[plain(element.attribute("name").value())];
    if (type == "int") {
      value = ReadNumber<int>(element);
    } else if (type == "float") {
      value = ReadNumber<float>(element);
    } else if (type == "string") {
      value = plain(element.text().get());
    } else {
      throw FormatError(fmt::format("unknown type \"{}\"", type));
    }
  }
  return values;
}

}  // namespace Engine
