#pragma once

#include <string>

namespace Brisoka::Localization::Helpers {

class LocalizationCaseStyleHelper {
 public:
  static std::string ApplyCamelCase(const std::string& text);     // Hello World
  static std::string ApplyCapitalFirst(const std::string& text);  // Hello world
};

}  // namespace Brisoka::Localization::Helpers
