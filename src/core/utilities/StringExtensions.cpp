#include "core/utilities/StringExtensions.h"

#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include "engine/base/Errors.h"
#include "engine/draw/Clipboard.h"
#include "engine/values/Text.h"

namespace QuillonCore::Utilities::Extensions {

namespace {

// How many bytes of `text` from `start` on are `part` in any case; 0 when they are not.
std::size_t MatchIgnoreCase(std::string_view text, std::size_t start, std::string_view part) {
  std::size_t at = start, read = 0;
  while (read < part.size()) {
    if (at >= text.size()) {
      return 0;
    }
    UChar32 a = 0, b = 0;
    U8_NEXT(text.data(), at, text.size(), a);
    U8_NEXT(part.data(), read, part.size(), b);
    if (a != b && u_toupper(a) != u_toupper(b)) {
      return 0;
    }
  }
  return at - start;
}

}  // namespace

bool StringExtensions::EqualsIgnoreCase(std::string_view a, std::string_view b) {
  return Engine::Text::EqualsIgnoreCase(a, b);
}

bool StringExtensions::StartsWithIgnoreCase(std::string_view s, std::string_view b) {
  return Engine::Text::StartsWithIgnoreCase(s, b);
}

bool StringExtensions::EndsWithIgnoreCase(std::string_view s, std::string_view b) {
  return Engine::Text::EndsWithIgnoreCase(s, b);
}

std::string StringExtensions::ReplaceIgnoreCase(std::string_view text, std::string_view search,
                                                std::string_view replacement, bool firstOnly) {
  if (search.empty()) {
    throw Engine::ArgumentError("String cannot be of zero length. (Parameter 'search')");
  }
  std::string result;
  std::size_t at = 0;
  while (at < text.size()) {
    if (std::size_t length = MatchIgnoreCase(text, at, search)) {
      result += replacement;
      at += length;
      if (firstOnly) {
        break;
      }
    } else {
      result += text[at++];
    }
  }
  return result.append(text.substr(at));
}

std::string StringExtensions::PopSymbols(std::string_view s, char r) {
  std::string result;
  for (std::size_t i = 0; i < s.size(); ++i) {
    if (i == 0 || s[i] != r || s[i - 1] != r) {
      result += s[i];
    }
  }
  return result;
}

std::string StringExtensions::StripNamespace(std::string_view fullClassName) {
  return std::string(fullClassName.substr(fullClassName.rfind('.') + 1));
}

void StringExtensions::CopyToClipboard(const std::string& str) {
  Engine::Clipboard::SetText(str);
}

}  // namespace QuillonCore::Utilities::Extensions
