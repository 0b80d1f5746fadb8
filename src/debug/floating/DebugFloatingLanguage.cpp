/*
 * Lets a tester step forwards and backwards through the languages and shows which one is in use.
 * Setup reads the settings once and builds the list to step through; UpdateView finds the game's
 * current language in it at each opening, and ChangeLanguage moves on from there.
 */
#include "debug/floating/DebugFloatingLanguage.h"

#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationSettings.h"

namespace DebugMenu {

using Brisoka::Localization::Core::DeviceLanguage;
using Brisoka::Localization::Core::LocalizationController;
using Engine::Text::Format;

void DebugFloatingLanguage::Setup() {
  nextLanguage->onClick.Add(this, [this] { ChangeLanguage(1); });
  previousLanguage->onClick.Add(this, [this] { ChangeLanguage(-1); });

  const auto settings = LocalizationController::Settings();
  _useOnlyEnglish = settings->useOnlyEnglish;
  _supportAllLanguages = settings->supportAllLanguages;
  if (_supportAllLanguages) {
    // Relies on the languages being numbered from 0 without gaps; any numbered after
    // ChineseTraditional would be left out.
    for (int number = 0; number <= int(DeviceLanguage::ChineseTraditional); ++number) {
      _supportedLanguages.push_back(DeviceLanguage(number));
    }
    return;
  }
  _supportedLanguages = LocalizationController::GetSupportedLanguages();
}

void DebugFloatingLanguage::UpdateView() {
  useOnlyEnglishText->text = Format("Only English: {0}", _useOnlyEnglish);
  supportAllLanguagesText->text = Format("All Languages: {0}", _supportAllLanguages);
  const auto current = std::ranges::find(_supportedLanguages, LocalizationController::CurrentLanguage());
  _currentLanguageIndex =
      current == _supportedLanguages.end() ? 0 : int(current - _supportedLanguages.begin());
  ShowLanguage();
}

void DebugFloatingLanguage::ChangeLanguage(int step) {
  if (_useOnlyEnglish) return;
  const int count = int(_supportedLanguages.size());
  // The count is added because % keeps the sign of a negative number. With 5 languages, index 0
  // and step -1 this gives (0 - 1 + 5) % 5 = 4, the last one; from 4 a step of 1 leads back to 0.
  _currentLanguageIndex = (_currentLanguageIndex + step + count) % count;
  LocalizationController::ChangeLanguage(_supportedLanguages[_currentLanguageIndex]);
  ShowLanguage();
}

void DebugFloatingLanguage::ShowLanguage() {
  languageText->text = Format("Language: {0} - {1}", _currentLanguageIndex + 1,
                              Engine::EnumName(_supportedLanguages[_currentLanguageIndex]));
}

}  // namespace DebugMenu
