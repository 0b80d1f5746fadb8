#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Brisoka::Localization::Helpers {

// Texts with named gaps: LocalizationStringHelper::L("greeting", {L::Param("NAME", player)}).
class LocalizationStringHelper {
 public:
  using Pair = std::pair<std::string, std::string>;  // what to find, and what stands there instead

  static std::string L(const std::string& tag);
  static std::string L(const std::string& tag, const std::vector<Pair>& pairs);
  // Every occurrence, in any letter case.
  static std::string Apply(std::string text, const std::vector<Pair>& pairs);
  static std::string ReplaceIgnoreCase(const std::string& text, const std::string& part,
                                       const std::string& by);
  // The first occurrence only.
  static std::string Replace(const std::string& source, const std::string& part, const std::string& by,
                             bool ignoreCase = false);
};

struct L {
  static LocalizationStringHelper::Pair Param(const std::string& key, const std::string& value) {
    return {key, value};
  }
};

}  // namespace Brisoka::Localization::Helpers
