/*
 * Turns a key, a fallback and parameters into the text of a label. The setters store their values
 * and end in OnLocalizationUpdate, which fetches the text and hands it to UpdateComponentText.
 */
#include "presentation/localization/ALocalizedTextBase.h"

#include "engine/values/Format.h"
#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Components {

void ALocalizedTextBase::SetLocalizationKey(const std::string& key) {
  localizationKey = key;
  OnLocalizationUpdate();
}
void ALocalizedTextBase::SetLocalizationKey(const std::string& key, const std::string& fallback) {
  // Stored before the key, because the call below already redraws with it.
  fallbackValue = fallback;
  SetLocalizationKey(key);
}
void ALocalizedTextBase::SetLocalizationKey(const std::string& key, const std::string& fallback,
                                            const std::vector<std::string>& values) {
  parameters = values;
  SetLocalizationKey(key, fallback);
}

void ALocalizedTextBase::UpdateParameters(const std::vector<std::string>& values,
                                          bool alsoFetchLocalization) {
  parameters = values;
  if (alsoFetchLocalization) {
    OnLocalizationUpdate();
  } else {
    // Filling replaces the placeholders in the label itself: after "{0} left" has become "3 left",
    // new values need a fetch.
    const std::vector<Engine::Text::Argument> arguments(values.begin(), values.end());
    _text->SetText(Engine::Text::FormatList(_text->Text(), arguments));
  }
}

std::string ALocalizedTextBase::GetLocalizedValue() const {
  return Core::LocalizationController::Get(Key(), fallbackValue, {parameters.begin(), parameters.end()});
}

void ALocalizedTextBase::UpdateComponentText(const std::string& text) {
  if (!_text) _text = Need<Engine::Label>();
  _text->SetText(overwriteCaseStyle ? ApplyCaseModifiers(text) : text);
}

void ALocalizedTextBase::OnLocalizationUpdate() {
  const std::string text = GetLocalizedValue();
  // An empty text is shown when a dictionary really holds it; without any entry the label keeps
  // what it has.
  const bool hasNothingToShow = text.empty() && !Core::LocalizationController::GetValueFromDictionary(Key());
  if (!hasNothingToShow) UpdateComponentText(text);
}

}  // namespace Brisoka::Localization::Components
