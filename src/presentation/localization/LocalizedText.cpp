#include "presentation/localization/LocalizedText.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "presentation/localization/LocalizationCaseStyleHelper.h"

namespace Brisoka::Localization::Components {

using Enums::TextCaseStyle;
using Helpers::LocalizationCaseStyleHelper;

void LocalizedText::UpdateParameters(const std::vector<std::string>& values, bool alsoFetchLocalization) {
  parameters = values;
  if (alsoFetchLocalization) {
    OnLocalizationUpdate();
  } else {
    _text->SetText(Engine::Text::FormatList(
        _text->Text(), std::vector<Engine::Text::Argument>(values.begin(), values.end())));
  }
}

void LocalizedText::UpdateComponentText(const std::string& text) {
  if (!_text) _text = Need<Engine::Label>();
  _text->SetText(overwriteCaseStyle ? ApplyCaseModifiers(text) : text);
}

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
    default:
      return text;
  }
}

}  // namespace Brisoka::Localization::Components
