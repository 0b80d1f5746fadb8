/*
 * Converts versions to and from JSON values. Write gives two or three parts. Read accepts null and
 * text, and rejects other kinds with an error that names the token.
 */
#include "framework/storage/CustomVersionConverter.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace Quillon {

namespace {

// Used only for the error text; null and strings are dealt with before Read calls it.
const char* TokenOf(const Engine::JsonValue& value) {
  if (value.IsInteger()) return "Integer";
  if (value.IsNumber()) return "Float";
  if (value.Is<bool>()) return "Boolean";
  return value.Is<Engine::JsonValue::List>() ? "StartArray" : "StartObject";
}

}  // namespace

Engine::JsonValue CustomVersionConverter::Write(const std::optional<AppVersion>& version) {
  if (!version) return {};
  // A build of -1 means the version has none: 1.2 is written as "1.2", not "1.2.-1".
  if (version->Build() < 0) return version->ToString();
  return Engine::Text::Format("{0}.{1}.{2}", version->Major(), version->Minor(), version->Build());
}

std::optional<AppVersion> CustomVersionConverter::Read(const Engine::JsonValue& value) {
  if (value.IsNull()) return std::nullopt;
  if (!value.Is<std::string>()) {
    throw Engine::JsonError(
        Engine::Text::Format("Unexpected token or value when parsing version. Token: {0}, Value: {1}",
                             TokenOf(value), value.ToText()));
  }
  const std::string& text = value.AsText();
  std::vector<int> parts;
  for (const std::string& piece : Engine::Text::Split(text, '.')) {
    const auto part = Engine::Text::TryParse<int>(piece);
    if (!part || *part < 0) throw Engine::JsonError("Error parsing version string: " + text);
    parts.push_back(*part);
  }
  switch (parts.size()) {
    case 1:
      // "3" is read as 3.0.
      return AppVersion(parts[0], 0);
    case 2:
      return AppVersion(parts[0], parts[1]);
    case 3:
      return AppVersion(parts[0], parts[1], parts[2]);
    default:
      return std::nullopt;
  }
}

}  // namespace Quillon
