#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "presentation/localization/DeviceLanguage.h"

namespace Brisoka::Localization::Helpers {

// What is known of languages: their two-letter codes and what they call themselves.
class LocalizationHelper {
 public:
  using DeviceLanguage = Core::DeviceLanguage;

  static const Engine::OrderedMap<DeviceLanguage, std::string>& SystemLanguageToIsoCode();
  static const Engine::OrderedMap<std::string, DeviceLanguage>& IsoCodeToSystemLanguage();
  static const Engine::OrderedMap<DeviceLanguage, std::string>& NativeLanguageNames();
};

}  // namespace Brisoka::Localization::Helpers
