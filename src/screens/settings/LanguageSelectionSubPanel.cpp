/*
 * Fills the language list, one toggle and one divider per supported language, and passes the
 * player's choice to the localization controller.
 */
#include "screens/settings/LanguageSelectionSubPanel.h"

#include <algorithm>

#include "presentation/localization/LocalizationController.h"
#include "screens/settings/SettingsLanguageEntryGO.h"

namespace Screens {

using Brisoka::Localization::Core::LocalizationController;

void LanguageSelectionSubPanel::Setup() {
  auto languages = LocalizationController::GetSupportedLanguages();
  // Sorted by the order of DeviceLanguage itself, not by the names the rows display.
  std::ranges::sort(languages);
  for (const auto language : languages) {
    // Sharing one toggle group ties the rows together as a single choice.
    Engine::Instantiate<SettingsLanguageEntryGO>(languageEntryGo, &content->Object())
        .Initialize(language, language == LocalizationController::CurrentLanguage(), OnLanguageChange,
                    *toggleGroup);
    Engine::Instantiate(divider, &content->Object());
  }
}

void LanguageSelectionSubPanel::OnLanguageChange(Brisoka::Localization::Core::DeviceLanguage language) {
  LocalizationController::ChangeLanguage(language);
}

}  // namespace Screens
