/*
 * Declares the row that LanguageSelectionSubPanel creates for each language.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "presentation/localization/LocalizationController.h"

namespace Screens {

// One language to choose, under its own name.
class SettingsLanguageEntryGO final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> titleTmp;
  Engine::Ref<Engine::Toggle> toggle;

  // Call it once per instance, since every call adds another change handler to the toggle.
  void Initialize(Brisoka::Localization::Core::DeviceLanguage language, bool isOn,
                  Engine::Callback<Brisoka::Localization::Core::DeviceLanguage> onLanguageChange,
                  Engine::ToggleGroup& group);
};

}  // namespace Screens
