/*
 * Declares the settings sub-panel for choosing a language; its prefabs, toggle group and content
 * must be set before Setup runs.
 */
#pragma once

#include "engine/ui/Toggle.h"
#include "presentation/localization/DeviceLanguage.h"
#include "screens/settings/SettingsSubPanel.h"

namespace Screens {

class LanguageSelectionSubPanel final : public SettingsSubPanel {
 public:
  Engine::ObjectTemplate languageEntryGo, divider;
  Engine::Ref<Engine::ToggleGroup> toggleGroup;
  Engine::Ref<Engine::Rectangle> content;

  // Static, so the rows can hold it as a callback without a reference to the panel.
  static void OnLanguageChange(Brisoka::Localization::Core::DeviceLanguage language);

 private:
  void Setup() override;
  std::string TitleKey() const override { return "qn_settings_language"; }
};

}  // namespace Screens
