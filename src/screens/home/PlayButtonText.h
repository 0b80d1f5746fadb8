#pragma once

#include <string>
#include <vector>

#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// The label of a play button, which may say something else for a while.
class PlayButtonText : public Engine::Component {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> playButtonLocalizedText;

  virtual void UpdateText() {}
  void UpdateLocalizedTextMeshPro(const std::string& key, const std::string& fallback,
                                  const std::vector<std::string>& parameters = {});
  void SetDefaultLocalizedTextMeshPro();

 private:
  void RememberDefaults();

  std::string _defaultLocalizationKey, _defaultFallbackValue;
  bool _initialized = false;
};

}  // namespace Screens
