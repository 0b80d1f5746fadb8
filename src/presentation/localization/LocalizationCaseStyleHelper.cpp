/*
 * Changes the case of texts, either by title rules of US English or with one capital at the start.
 */
#include "presentation/localization/LocalizationCaseStyleHelper.h"

#include "engine/values/Text.h"

namespace Brisoka::Localization::Helpers {

std::string LocalizationCaseStyleHelper::ApplyCamelCase(const std::string& text) {
  return Engine::Text::ToTitle(text, Engine::Culture::Of("en-US"));
}

std::string LocalizationCaseStyleHelper::ApplyCapitalFirst(const std::string& text) {
  // Lowered as a whole first, so "HELLO World" becomes "Hello world".
  const std::string lower = Engine::Text::ToLower(text);
  return Engine::Text::ToUpper(Engine::Text::Left(lower, 1)) + Engine::Text::Cut(lower, 1);
}

}  // namespace Brisoka::Localization::Helpers
