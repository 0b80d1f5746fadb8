/*
 * Rewrites the letters of a plain string by its case style, leaving the work to the text helpers
 * and returning a new string.
 */
#include "presentation/localization/LocalizedText.h"

#include "engine/values/Text.h"
#include "presentation/localization/LocalizationCaseStyleHelper.h"

namespace Brisoka::Localization::Components {

using Enums::TextCaseStyle;
using Helpers::LocalizationCaseStyleHelper;

std::string LocalizedText::ApplyCaseModifiers(const std::string& text) const {
  switch (textCaseStyle) {
    case TextCaseStyle::LowerCase:
      return Engine::Text::ToLower(text);
    case TextCaseStyle::UpperCase:
      return Engine::Text::ToUpper(text);
    case TextCaseStyle::CamelCase:
      return LocalizationCaseStyleHelper::ApplyCamelCase(text);
    case TextCaseStyle::CapitalFirst:
      return LocalizationCaseStyleHelper::ApplyCapitalFirst(text);
    // None and SmallCaps both end here: small capitals can't be expressed by changing letters.
    default:
      return text;
  }
}

}  // namespace Brisoka::Localization::Components
