#include "engine/storage/PreferencesXml.h"

#include <fmt/format.h>
#include <unicode/utf8.h>

#include <charconv>
#include <pugixml.hpp>

#include "engine/base/Errors.h"

namespace Engine {
namespace {

constexpr const char* EscapedMark = "escaped";

// What any XML reader gives back unchanged. A carriage return would come back as a line feed.
bool FitsIntoXml(UChar32 character) {
  return character == '\t' || character == '\n' ||
         (character >= 0x20 && character != 0xFFFE && character != 0xFFFF);
}

template <class OnCharacter>
void EachCharacter(std::string_view text, OnCharacter onCharacter) {
  const auto size = static_cast<std::int32_t>(text.size());
  for (std::int32_t start = 0, end = 0; start < size; start = end) {
    UChar32 character;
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

std::string Unescape(std::string_view text) {
  std::string plain;
  for (std::size_t i = 0; i < text.size(); ++i) {
    unsigned byte = static_cast<unsigned char>(text[i]);
    if (text[i] == '%') {
      const std::string_view digits = text.substr(i + 1, 2);
      auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), byte, 16);
      if (error != std::errc() || digits.size() != 2 || end != digits.data() + 2) {
        throw FormatError("a text is escaped wrongly");
      }
      i += 2;
    }
    plain += static_cast<char>(byte);
  }
  return plain;
}

template <class Number>
Number ReadNumber(const pugi::xml_node& element) {
  const std::string_view text = element.attribute("value").value();
  Number number{};
  auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size()) {
    throw FormatError(fmt::format("\"{}\" is no {}", text, element.name()));
  }
  return number;
}

struct Writer {
  pugi::xml_node root;
  const std::string& key;

  pugi::xml_node Add(const char* type, bool escaped) {
    pugi::xml_node element = root.append_child(type);
    element.append_attribute("name") = (escaped ? Escape(key) : key).c_str();
    if (escaped) {
      element.append_attribute(EscapedMark) = true;
    }
    return element;
  }
  void AddNumber(const char* type, const std::string& value) {
    Add(type, !FitsIntoXml(key)).append_attribute("value") = value.c_str();
  }
  void operator()(int value) { AddNumber("int", fmt::to_string(value)); }
  void operator()(float value) { AddNumber("float", fmt::to_string(value)); }
  void operator()(const std::string& value) {
    const bool escaped = !FitsIntoXml(key) || !FitsIntoXml(value);
    Add("string", escaped).text() = (escaped ? Escape(value) : value).c_str();
  }
};

struct TextWriter : pugi::xml_writer {
  void write(const void* data, std::size_t size) override {
    text.append(static_cast<const char*>(data), size);
  }
  std::string text;
};

}  // namespace

std::string PreferencesXml::Write(const PreferenceValues& values) {
  pugi::xml_document document;
  pugi::xml_node root = document.append_child("map");
  for (const auto& [key, value] : values) {
    std::visit(Writer{root, key}, value);
  }
  TextWriter writer;
  document.save(writer, " ", pugi::format_indent, pugi::encoding_utf8);
  return std::move(writer.text);
}

PreferenceValues PreferencesXml::Read(const std::string& text) {
  pugi::xml_document document;
  const auto result = document.load_buffer(
      text.data(), text.size(), pugi::parse_escapes | pugi::parse_ws_pcdata_single, pugi::encoding_utf8);
  if (!result) {
    throw FormatError(fmt::format("{} at byte {}", result.description(), result.offset));
  }
  if (document.document_element().name() != std::string_view("map")) {
    throw FormatError("the root element is no map");
  }
  PreferenceValues values;
  for (const pugi::xml_node& element : document.document_element().children()) {
    const bool escaped = element.attribute(EscapedMark).as_bool();
    auto plain = [&](const char* stored) { return escaped ? Unescape(stored) : std::string(stored); };
    const std::string_view type = element.name();
    if (!element.attribute("name")) {
      throw FormatError("an element has no name");
    }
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
