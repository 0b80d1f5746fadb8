/*
 * Looks up a text by its key and fills the named gaps in it, with the pairs applied one after
 * another.
 */
#include "presentation/localization/LocalizationStringHelper.h"

#include "core/utilities/StringExtensions.h"
#include "engine/values/Text.h"
#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Helpers {

std::string LocalizationStringHelper::L(const std::string& tag) {
  return Core::LocalizationController::Get(tag);
}
std::string LocalizationStringHelper::L(const std::string& tag, const std::vector<Pair>& pairs) {
  return Apply(L(tag), pairs);
}

std::string LocalizationStringHelper::Apply(std::string text, const std::vector<Pair>& pairs) {
  for (const auto& [part, by] : pairs) {
    // Each pair works on the result of the one before, so order counts: with (A, B) and then (B,
    // C), the text "A" ends as "C".
    text = ReplaceIgnoreCase(text, part, by);
  }
  return text;
}

std::string LocalizationStringHelper::ReplaceIgnoreCase(const std::string& text, const std::string& part,
                                                        const std::string& by) {
  // An empty part names no place in the text, so nothing is replaced.
  return part.empty()
             ? text
             : QuillonCore::Utilities::Extensions::StringExtensions::ReplaceIgnoreCase(text, part, by);
}

// Letter case counts here unless the caller says otherwise, while Apply ignores it.
std::string LocalizationStringHelper::Replace(const std::string& source, const std::string& part,
                                              const std::string& by, bool ignoreCase) {
  if (part.empty()) return source;
  return ignoreCase
             ? QuillonCore::Utilities::Extensions::StringExtensions::ReplaceIgnoreCase(source, part, by, true)
             : Engine::Text::ReplaceFirst(source, part, by);
}

}  // namespace Brisoka::Localization::Helpers
