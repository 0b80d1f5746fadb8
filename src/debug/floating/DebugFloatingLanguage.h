/*
 * Declares the panel for switching languages, whose place in the list of languages is found again
 * at each opening.
 */
#pragma once

#include "debug/floating/DebugFloatingPage.h"
#include "engine/ui/Label.h"
#include "presentation/localization/DeviceLanguage.h"

namespace DebugMenu {

// Steps through the languages, over any screen.
class DebugFloatingLanguage final : public DebugFloatingPage {
 public:
  Engine::Ref<Engine::Label> useOnlyEnglishText, supportAllLanguagesText, languageText;
  Engine::Ref<Engine::Button> nextLanguage, previousLanguage;

 private:
  void Setup() override;
  void UpdateView() override;
  void ChangeLanguage(int step);
  void ShowLanguage();

  bool _useOnlyEnglish = false, _supportAllLanguages = false;
  // Index into _supportedLanguages, counted from 0; the label shows it plus one.
  int _currentLanguageIndex = 0;
  // Filled once in Setup and not changed afterwards.
  std::vector<Brisoka::Localization::Core::DeviceLanguage> _supportedLanguages;
};

}  // namespace DebugMenu
