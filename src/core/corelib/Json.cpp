/*
 * Turns a JsonValue tree into compact ASCII text by walking it recursively, and leaves parsing to
 * JsonValue::Parse. Write chooses the form by the kind of value and appends to one shared string.
 * Texts and member names both pass through WriteText, which decodes their UTF-8 and has
 * WriteCharacter escape what can't stand as it is.
 */
#include "core/corelib/Json.h"

#include <fmt/format.h>
#include <unicode/utf16.h>
#include <unicode/utf8.h>

#include <cmath>

#include "engine/values/Format.h"

namespace Corvanto::Core {

namespace {

using Engine::JsonValue;

void WriteCharacter(std::string& json, UChar32 character) {
  switch (character) {
    case '"':
      json += "\\\"";
      return;
    case '\\':
      json += "\\\\";
      return;
    case '\b':
      json += "\\b";
      return;
    case '\f':
      json += "\\f";
      return;
    case '\n':
      json += "\\n";
      return;
    case '\r':
      json += "\\r";
      return;
    case '\t':
      json += "\\t";
      return;
  }
  auto writeCode = [&](int code) { json += fmt::format("\\u{:04x}", code); };
  // Everything outside printable ASCII is written as a code, also 127 and the control characters
  // without a short form above.
  if (character >= 32 && character <= 126) {
    json += static_cast<char>(character);
  } else if (character > 0xFFFF) {
    writeCode(U16_LEAD(character));
    writeCode(U16_TRAIL(character));
  } else {
    writeCode(character);
  }
}

void WriteText(std::string& json, const std::string& text) {
  json += '"';
  for (std::size_t at = 0; at < text.size();) {
    UChar32 character = 0;
    U8_NEXT_OR_FFFD(text.data(), at, text.size(), character);
    WriteCharacter(json, character);
  }
  json += '"';
}

void Write(std::string& json, const JsonValue& value, int depth) {
  // The outermost value has depth 0, so a value at exactly DeepestNesting is still written.
  if (depth > JsonValue::DeepestNesting) {
    throw Engine::JsonError("it is nested too deep");
  }
  if (value.Is<std::string>()) {
    WriteText(json, value.AsText());
  } else if (value.Is<double>()) {
    const double number = value.AsDouble();
    // JSON has no form for NaN and the infinities.
    json += std::isfinite(number) ? Engine::Text::Of(number, "R", Engine::Culture::Invariant()) : "null";
  } else if (value.Is<JsonValue::List>()) {
    json += '[';
    const char* separator = "";
    for (const JsonValue& item : value.AsList()) {
      // Gives "" before the first item and "," before each later one.
      json += std::exchange(separator, ",");
      Write(json, item, depth + 1);
    }
    json += ']';
  } else if (value.Is<JsonValue::Object>()) {
    json += '{';
    const char* separator = "";
    for (const auto& [name, member] : value.AsObject()) {
      json += std::exchange(separator, ",");
      WriteText(json, name);
      json += ':';
      Write(json, member, depth + 1);
    }
    json += '}';
  } else {
    json += value.ToText();  // null, truth values and whole numbers
  }
}

}  // namespace

std::string Json::Serialize(const JsonValue& value) {
  std::string json;
  Write(json, value, 0);
  return json;
}

JsonValue Json::Deserialize(std::string_view text) {
  return JsonValue::Parse(text);
}

}  // namespace Corvanto::Core
