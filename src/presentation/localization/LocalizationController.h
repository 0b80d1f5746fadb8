#pragma once

#include <memory>
#include <optional>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/EnumName.h"
#include "engine/base/OrderedMap.h"
#include "engine/values/Format.h"
#include "presentation/localization/DeviceLanguage.h"

namespace Brisoka::Localization::Core {

class LocalizationDictionary;
class LocalizationSettings;

// Turns keys into texts of the player's language, and knows which language that is. What a language lacks
// comes from English.
class LocalizationController {
 public:
  using Parameters = std::vector<Engine::Text::Argument>;

  // Raised after every switch; all visible texts follow before the switching call returns.
  static Engine::CallbackList<>& OnLocalizationUpdateEvent();

  // --- texts ---
  // A key without a text comes back itself, with a line in the log.
  static std::string Get(const std::string& key);
  static std::string Get(const std::string& key, const std::string& fallbackValue);
  // Fills "{0}", "{1}" ...; the bare fallback when they don't fit.
  static std::string Get(const std::string& key, const std::string& fallbackValue,
                         const Parameters& parameters);
  // The name of an enumeration's value is the key.
  template <class Enum>
    requires std::is_enum_v<Enum>
  static std::string Get(Enum value) {
    return Get(Engine::EnumName(value));
  }
  static std::optional<std::string> GetValueFromDictionary(const std::string& key);
  static bool TryGetKey(const std::string& value, std::string& key);  // of an English text
  static std::string GetValueForLanguage(const std::string& key, DeviceLanguage language);
  static Engine::OrderedMap<DeviceLanguage, std::string> GetValueForEachLanguage(const std::string& key);
  static std::string AppName();
  static std::string AppNameKey() { return "app_name"; }
  static std::string AppDisplayNameKey() { return "app_display_name"; }

  // --- languages ---
  static void Initialize();
  static void ChangeLanguage(DeviceLanguage language);  // and remembers it
  static void ChangeLanguageWithoutSave(DeviceLanguage language);
  static DeviceLanguage CurrentLanguage();
  static std::string CurrentLanguageCode() { return Get("usdk_locale", "en"); }
  static std::vector<DeviceLanguage> GetSupportedLanguages();
  static std::vector<std::string> GetSupportedLanguagesCodes();
  static DeviceLanguage OfDevice();  // whether the game speaks it or not
  static DeviceLanguage GetDeviceSupportedSystemLanguage();
  static bool IsUnhandledLanguage(DeviceLanguage language);
  static std::optional<std::string> GetISOCountryCodeFromLanguage(DeviceLanguage language);
  static DeviceLanguage GetLanguageFromISOLanguageCode(const std::string& code);
  static DeviceLanguage GetLanguageFromISOCountryCode(const std::string& country);
  static std::string GetLanguageNameInNativeLanguage(DeviceLanguage language);

  // --- dates, by the device's own calendar ---
  static std::string GetShortDateLocalization();
  static std::string GetLongDateLocalization();
  static std::string GetMonthLocalization(int month);  // 1 to 12
  static std::string GetShortMonthLocalization(int month);
  static std::string GetDayLocalization(int day);  // 1: Sunday, to 7
  static std::string GetShortDayLocalization(int day);
  // The letters of countdowns.
  static std::string GetYearWordShortLocalization();
  static std::string GetMonthWordShortLocalization();
  static std::string GetDayWordShortLocalization();
  static std::string GetHourWordShortLocalization();
  static std::string GetMinuteWordShortLocalization();
  static std::string GetSecondsWordShortLocalization();

  // --- tables; absent until the settings are there ---
  static std::shared_ptr<LocalizationSettings> Settings();
  static void SetSettings(std::shared_ptr<LocalizationSettings> settings);
  static std::shared_ptr<LocalizationDictionary> CurrentLanguageDictionary();
  static void SetCurrentLanguageDictionary(std::shared_ptr<LocalizationDictionary> dictionary);
  static std::shared_ptr<LocalizationDictionary> FallbackLanguageDictionary();
  static void SetFallbackLanguageDictionary(std::shared_ptr<LocalizationDictionary> dictionary);

 private:
  static bool TakeStoredLanguage();
  struct State;
  static State& Current();
  static LocalizationSettings& Need();
  static std::vector<DeviceLanguage> OfferedLanguages();
};

}  // namespace Brisoka::Localization::Core
