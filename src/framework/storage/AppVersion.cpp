/*
 * Parses and prints dotted version numbers. TryParse collects the parts and answers none for bad
 * input, and Parse turns that into an exception.
 */
#include "framework/storage/AppVersion.h"

#include "engine/base/Errors.h"
#include "engine/values/Text.h"

namespace Quillon {

std::optional<AppVersion> AppVersion::TryParse(std::string_view text) {
  AppVersion version;
  // A default version already holds 0 and 0, which would otherwise stand before the parsed parts.
  version._parts.clear();
  for (const std::string& piece : Engine::Text::Split(text, '.')) {
    const auto part = Engine::Text::TryParse<int>(piece);
    if (!part || *part < 0) return std::nullopt;
    version._parts.push_back(*part);
  }
  // "7" and "1.2.3.4.5" fail here, having one and five parts.
  if (version._parts.size() < 2 || version._parts.size() > 4) return std::nullopt;
  return version;
}

AppVersion AppVersion::Parse(std::string_view text) {
  if (auto version = TryParse(text)) return *version;
  throw Engine::FormatError("\"" + std::string(text) + "\" is no version.");
}

std::string AppVersion::ToString() const {
  std::string text = std::to_string(_parts[0]);
  for (std::size_t i = 1; i < _parts.size(); ++i) {
    text += "." + std::to_string(_parts[i]);
  }
  return text;
}

}  // namespace Quillon
