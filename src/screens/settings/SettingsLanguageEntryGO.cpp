/*
 * Sets up one language row and reports the language when its toggle goes on.
 */
#include "screens/settings/SettingsLanguageEntryGO.h"

namespace Screens {

void SettingsLanguageEntryGO::Initialize(
    Brisoka::Localization::Core::DeviceLanguage language, bool isOn,
    Engine::Callback<Brisoka::Localization::Core::DeviceLanguage> onLanguageChange,
    Engine::ToggleGroup& group) {
  titleTmp->SetText(
      Brisoka::Localization::Core::LocalizationController::GetLanguageNameInNativeLanguage(language));
  toggle->group = group;
  toggle->SetOnWithoutNotice(isOn);
  toggle->onChange.Add(this, [language, onLanguageChange](bool on) {
    // Choosing another language also switches the old row off; that change must not report the old
    // language.
    if (on) onLanguageChange(language);
  });
}

}  // namespace Screens
