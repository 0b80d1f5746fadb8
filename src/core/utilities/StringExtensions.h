#pragma once

#include <string>
#include <string_view>

namespace QuillonCore::Utilities::Extensions {

class StringExtensions {
 public:
  static bool IsNullOrEmpty(std::string_view str) { return str.empty(); }
  static bool EqualsIgnoreCase(std::string_view a, std::string_view b);
  static bool StartsWithIgnoreCase(std::string_view s, std::string_view b);
  static bool EndsWithIgnoreCase(std::string_view s, std::string_view b);
  // Every occurrence, or the first one only. ArgumentError for an empty search text.
  static std::string ReplaceIgnoreCase(std::string_view text, std::string_view search,
                                       std::string_view replacement, bool firstOnly = false);

  // Every run of `r` shortened to one.
  static std::string PopSymbols(std::string_view s, char r);
  // What stands behind the last dot: "HomeView" of "Screens.HomeView".
  static std::string StripNamespace(std::string_view fullClassName);
  static void CopyToClipboard(const std::string& str);
};

}  // namespace QuillonCore::Utilities::Extensions
