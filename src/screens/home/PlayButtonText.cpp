/*
 * Changes a play button's label and can bring its first text back, which is saved by whichever of
 * the two public methods here is called first.
 */
#include "screens/home/PlayButtonText.h"

#include <utility>

namespace Screens {

void PlayButtonText::UpdateLocalizedTextMeshPro(const std::string& key, const std::string& fallback,
                                                const std::vector<std::string>& parameters) {
  // Must come before the change, or the new text would be saved as the default.
  RememberDefaults();
  playButtonLocalizedText->SetLocalizationKey(key, fallback, parameters);
}

void PlayButtonText::SetDefaultLocalizedTextMeshPro() {
  RememberDefaults();
  playButtonLocalizedText->SetLocalizationKey(_defaultLocalizationKey, _defaultFallbackValue);
}

void PlayButtonText::RememberDefaults() {
  if (std::exchange(_initialized, true)) return;
  _defaultLocalizationKey = playButtonLocalizedText->localizationKey;
  _defaultFallbackValue = playButtonLocalizedText->fallbackValue;
}

}  // namespace Screens
