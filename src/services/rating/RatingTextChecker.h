#pragma once

#include <string_view>

namespace Quillon::Modules::Rating {

class RatingTextChecker {
 public:
  // Whether it speaks of advertisements, in one of a dozen languages.
  static bool CheckText(std::string_view text);
  static bool CheckIsMatch(std::string_view text, std::string_view word);  // a whole word, in any case
};

}  // namespace Quillon::Modules::Rating
