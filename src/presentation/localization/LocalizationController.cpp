/*
 * Holds the chosen language with its dictionaries and answers every request for a text.
 * SetSettings has to come before Initialize, which sets the fallback dictionary and then picks the
 * stored language or that of the device. Lookups try the current dictionary first and the fallback
 * next. A language change replaces the shared state and then calls the listeners, which fetch
 * their texts again. The dates and unit words at the end are built on the same lookups.
 */
#include "presentation/localization/LocalizationController.h"

#include <algorithm>
#include <array>

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/storage/Preferences.h"
#include "engine/values/DateTime.h"
#include "engine/values/Text.h"
#include "platform/links/Links.h"
#include "presentation/localization/LocalizationHelper.h"
#include "presentation/localization/LocalizationSettings.h"

namespace Brisoka::Localization::Core {

using Engine::Log;
using Helpers::LocalizationHelper;

namespace {

constexpr const char* CurrentLanguageKey = "LocalizationCurrentLanguage";

constexpr std::array MonthLocalizationKeys{"lc_months_january", "lc_months_february", "lc_months_march",
                                           "lc_months_april",   "lc_months_may",      "lc_months_june",
                                           "lc_months_july",    "lc_months_august",   "lc_months_september",
                                           "lc_months_october", "lc_months_november", "lc_months_december"};
// Sunday comes first, so day 1 is Sunday and day 7 Saturday.
constexpr std::array DayLocalizationKeys{"lc_days_sunday",    "lc_days_monday",   "lc_days_tuesday",
                                         "lc_days_wednesday", "lc_days_thursday", "lc_days_friday",
                                         "lc_days_saturday"};

// The text of the key with a number, counted from 1; empty for a number that has none.
template <std::size_t size>
std::string TextOfNumber(const std::array<const char*, size>& keys, int number, const char* ending = "") {
  // The check keeps the index inside the table. Month 3 with the ending "_short" reads keys[2] and
  // asks for "lc_months_march_short".
  if (number < 1 || number > static_cast<int>(size)) return {};
  return LocalizationController::Get(std::string(keys[number - 1]) + ending);
}

}  // namespace

// Shared by all the static methods. Until Initialize or a setter fills them the dictionaries are
// null, which GetValueFromDictionary passes over.
struct LocalizationController::State {
  Engine::CallbackList<> updated;
  std::shared_ptr<LocalizationSettings> settings;
  std::shared_ptr<LocalizationDictionary> current, fallback;
  DeviceLanguage language = DeviceLanguage{};
};

// The state is a local static, so it is made on the first call and does not depend on the order in
// which other statics are set up.
LocalizationController::State& LocalizationController::Current() {
  static Engine::RunLocal<State> state;
  return *state;
}

Engine::CallbackList<>& LocalizationController::OnLocalizationUpdateEvent() {
  return Current().updated;
}
DeviceLanguage LocalizationController::CurrentLanguage() {
  return Current().language;
}
std::shared_ptr<LocalizationSettings> LocalizationController::Settings() {
  return Current().settings;
}
void LocalizationController::SetSettings(std::shared_ptr<LocalizationSettings> settings) {
  Current().settings = std::move(settings);
}
std::shared_ptr<LocalizationDictionary> LocalizationController::CurrentLanguageDictionary() {
  return Current().current;
}
void LocalizationController::SetCurrentLanguageDictionary(
    std::shared_ptr<LocalizationDictionary> dictionary) {
  Current().current = std::move(dictionary);
}
std::shared_ptr<LocalizationDictionary> LocalizationController::FallbackLanguageDictionary() {
  return Current().fallback;
}
void LocalizationController::SetFallbackLanguageDictionary(
    std::shared_ptr<LocalizationDictionary> dictionary) {
  Current().fallback = std::move(dictionary);
}

// --- texts ---

std::string LocalizationController::Get(const std::string& key) {
  if (key.empty()) return key;
  // An entry with an empty text counts as found and is returned; only a missing key is logged and
  // shown as itself.
  if (auto text = GetValueFromDictionary(key)) return *text;
  Log::Info("Key: " + key + " not found even in the fallback language!");
  return key;
}

std::string LocalizationController::Get(const std::string& key, const std::string& fallbackValue) {
  return key.empty() ? fallbackValue : GetValueFromDictionary(key).value_or(fallbackValue);
}

// Fills "{0}", "{1}" and so on in the text that was found, or in the fallback when there is none.
// If the parameters don't fit, the fallback is returned as it stands, with its placeholders
// unfilled.
std::string LocalizationController::Get(const std::string& key, const std::string& fallbackValue,
                                        const Parameters& parameters) {
  try {
    return Engine::Text::FormatList(Get(key, fallbackValue), parameters);
  } catch (const Engine::FormatError&) {
    return fallbackValue;
  }
}

// Tells a missing key (nullopt) from an entry that is empty, a difference that ALocalizedTextBase
// relies on.
std::optional<std::string> LocalizationController::GetValueFromDictionary(const std::string& key) {
  std::string text;
  for (const auto& dictionary : {Current().current, Current().fallback}) {
    if (dictionary && dictionary->TryGetValue(key, text)) return text;
  }
  return std::nullopt;
}

// The search from text to key runs in the fallback dictionary, which Initialize sets to the
// English one, so a text in the player's language is not looked for there.
bool LocalizationController::TryGetKey(const std::string& value, std::string& key) {
  const auto& english = Current().fallback;
  return english && english->TryGetKey(value, key);
}

// Reads the dictionary of the given language without changing the current one. A missing entry is
// logged, then the fallback dictionary is tried, and last the key itself is returned. Apart from
// an empty key, it needs the settings and throws without them.
std::string LocalizationController::GetValueForLanguage(const std::string& key, DeviceLanguage language) {
  if (key.empty()) return key;
  std::string text;
  if (auto dictionary = Need().GetLanguageDictionary(language);
      dictionary && dictionary->TryGetValue(key, text)) {
    return text;
  }
  Log::Info("Key: " + key + " not found for language " + Engine::EnumName(language) + "!");
  const auto& english = Current().fallback;
  return english && english->TryGetValue(key, text) ? text : key;
}

Engine::OrderedMap<DeviceLanguage, std::string> LocalizationController::GetValueForEachLanguage(
    const std::string& key) {
  Engine::OrderedMap<DeviceLanguage, std::string> texts;
  for (DeviceLanguage language : GetSupportedLanguages()) {
    std::string text;
    if (auto dictionary = Need().GetLanguageDictionary(language);
        dictionary && dictionary->TryGetValue(key, text)) {
      // Languages that lack the key are left out of the map, so callers have to expect gaps rather
      // than empty texts.
      texts[language] = text;
    } else {
      Log::Info("Key " + key + " not found in " + Engine::EnumName(language) + " dictionary.");
    }
  }
  return texts;
}

std::string LocalizationController::AppName() {
  // Without a translated name the title from the run's options is used.
  return Get(AppNameKey(), Engine::Run::Current().Options().title);
}

// --- languages ---

LocalizationSettings& LocalizationController::Need() {
  if (!Current().settings) throw Engine::NullReferenceError("There are no localization settings yet.");
  return *Current().settings;
}

// Does nothing while there are no settings, so it can be called again once they are set.
void LocalizationController::Initialize() {
  const auto settings = Current().settings;
  if (!settings) return;
  // Set before a language is chosen, because that choice calls the listeners, and their lookups
  // may already need the fallback.
  Current().fallback = settings->englishLanguageDictionary;
  // The device's language is applied without being stored, so the next start follows the device
  // again until the player's choice is saved.
  if (!TakeStoredLanguage()) ChangeLanguageWithoutSave(GetDeviceSupportedSystemLanguage());
}

// True when the stored language has been applied. No entry, an unsupported language or an
// exception on the way gives false, and Initialize then turns to the device.
bool LocalizationController::TakeStoredLanguage() {
  if (!Engine::Preferences::Has(CurrentLanguageKey)) return false;
  try {
    const DeviceLanguage stored =
        GetLanguageFromISOLanguageCode(Engine::Preferences::GetString(CurrentLanguageKey));
    if (!Need().IsLanguageSupported(stored)) return false;
    ChangeLanguageWithoutSave(stored);
    return true;
  } catch (const std::exception& error) {
    Log::Exception(error, "Stored language");
    return false;
  }
}

// An unsupported language changes nothing. The listeners have already run when the choice is
// written to the preferences.
void LocalizationController::ChangeLanguage(DeviceLanguage language) {
  if (!Need().IsLanguageSupported(language)) return;
  ChangeLanguageWithoutSave(language);
  // A language without a code is applied but not stored, so an earlier entry stays in the
  // preferences.
  if (auto code = GetISOCountryCodeFromLanguage(language)) {
    Engine::Preferences::SetString(CurrentLanguageKey, *code);
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  }
}

void LocalizationController::ChangeLanguageWithoutSave(DeviceLanguage language) {
  if (!Need().IsLanguageSupported(language)) return;
  Current().language = language;
  Current().current = Need().GetLanguageDictionary(language);
  Platform::Links::SetLanguage(CurrentLanguageCode());
  // Comes last, so that listeners calling Get read the new dictionary. It also fires when the same
  // language is chosen again.
  Current().updated();
}

// English leads the list even if the settings don't name it; the others keep their configured
// order. French, English, French becomes English, French.
std::vector<DeviceLanguage> LocalizationController::GetSupportedLanguages() {
  std::vector<DeviceLanguage> languages{DeviceLanguage::English};
  for (DeviceLanguage language : OfferedLanguages()) {
    if (std::find(languages.begin(), languages.end(), language) == languages.end()) {
      languages.push_back(language);
    }
  }
  return languages;
}

std::vector<std::string> LocalizationController::GetSupportedLanguagesCodes() {
  std::vector<std::string> codes{"en"};
  for (DeviceLanguage language : OfferedLanguages()) {
    // These two get no code here, though GetSupportedLanguages may list them.
    if (IsUnhandledLanguage(language)) continue;
    auto code = GetISOCountryCodeFromLanguage(language);
    // Languages that share a code add it once.
    if (code && std::find(codes.begin(), codes.end(), *code) == codes.end()) codes.push_back(*code);
  }
  return codes;
}

// As configured, repetitions included.
std::vector<DeviceLanguage> LocalizationController::OfferedLanguages() {
  const LocalizationSettings& settings = Need();
  // Takes precedence over supportAllLanguages. The list may be empty because both callers put
  // English in themselves.
  if (settings.useOnlyEnglish) return {};
  if (!settings.supportAllLanguages) return settings.supportedLanguages;
  std::vector<DeviceLanguage> all;
  // Runs over the numeric values from 0 up to and including Unknown, so an enumerator placed after
  // Unknown would be missed.
  for (int value = 0; value <= static_cast<int>(DeviceLanguage::Unknown); ++value) {
    all.push_back(static_cast<DeviceLanguage>(value));
  }
  return all;
}

DeviceLanguage LocalizationController::GetDeviceSupportedSystemLanguage() {
  const DeviceLanguage language = OfDevice();
  return Need().IsLanguageSupported(language) ? language : DeviceLanguage::English;
}

DeviceLanguage LocalizationController::OfDevice() {
  // Keeps the language part of a culture name: "pt-BR" becomes "pt". A code that the table lacks
  // gives English.
  const std::string code = Engine::Culture::Current().name.substr(0, 2);
  const DeviceLanguage* language = LocalizationHelper::IsoCodeToSystemLanguage().Find(code);
  return language ? *language : DeviceLanguage::English;
}

bool LocalizationController::IsUnhandledLanguage(DeviceLanguage language) {
  return language == DeviceLanguage::ChineseTraditional || language == DeviceLanguage::Unknown;
}

// Logs a warning and returns nullopt for a language without a code, so callers have to test the
// result before using it.
std::optional<std::string> LocalizationController::GetISOCountryCodeFromLanguage(DeviceLanguage language) {
  if (const std::string* code = LocalizationHelper::SystemLanguageToIsoCode().Find(language)) return *code;
  Log::Warning("No code found for language:" + Engine::EnumName(language));
  return std::nullopt;
}

DeviceLanguage LocalizationController::GetLanguageFromISOLanguageCode(const std::string& code) {
  if (const DeviceLanguage* language = LocalizationHelper::IsoCodeToSystemLanguage().Find(code)) {
    return *language;
  }
  struct WrongFolder {
    const char *name, *code;
    DeviceLanguage language;
  };
  // Tried after the table has failed. These names are accepted with a warning that gives the
  // correct code: "nb" yields Norwegian and mentions "no". The comparison is exact, including
  // case.
  for (const WrongFolder& folder :
       {WrongFolder{"gr", "de", DeviceLanguage::German}, WrongFolder{"sp", "es", DeviceLanguage::Spanish},
        WrongFolder{"pt-BR", "pt", DeviceLanguage::Portuguese},
        WrongFolder{"nb", "no", DeviceLanguage::Norwegian}}) {
    if (code == folder.name) {
      Log::Warning(
          Engine::Text::Format("There is a folder named '{0}' which isn't the correct code for {1}. "
                               "The correct code is '{2}'",
                               folder.name, Engine::EnumName(folder.language), folder.code));
      return folder.language;
    }
  }
  Log::Warning("No language found for ISO code:" + code);
  // Unknown, not English, so the caller can tell that the code was not understood;
  // TakeStoredLanguage then checks whether it is supported.
  return DeviceLanguage::Unknown;
}

DeviceLanguage LocalizationController::GetLanguageFromISOCountryCode(const std::string& country) {
  static const Engine::OrderedMap<DeviceLanguage, std::string> countries{
      {DeviceLanguage::Spanish, "ar bo cl co cr cu do ec es gq gt hn mx ni pa pe py sv uy ve"},
      {DeviceLanguage::French, "be bf cf cg ci dj fr ga gn ht km lu mc mg ne rw sc sn td tg"},
      {DeviceLanguage::Portuguese, "ao br cv gw mz pt st tl"},
      {DeviceLanguage::German, "at ch de li"},
      {DeviceLanguage::Greek, "cy gr"},
      {DeviceLanguage::Indonesian, "id"},
      {DeviceLanguage::Italian, "it"},
      {DeviceLanguage::Turkish, "tr"}};
  const std::string code = Engine::Text::ToLower(country, Engine::Culture::Invariant());
  for (const auto& [language, codes] : countries) {
    // The length test keeps out the empty text and single letters, which would be found inside
    // almost any list. "BR" becomes "br" and gives Portuguese.
    if (code.size() == 2 && Engine::Text::Contains(codes, code)) return language;
  }
  return DeviceLanguage::English;
}

std::string LocalizationController::GetLanguageNameInNativeLanguage(DeviceLanguage language) {
  const std::string* name = LocalizationHelper::NativeLanguageNames().Find(language);
  // A language missing from the table is shown under its enumerator's name.
  return name ? *name : Engine::EnumName(language);
}

// --- dates ---

std::string LocalizationController::GetShortDateLocalization() {
  const Engine::DateTime today = Engine::DateTime::Now();
  std::string pattern = Get("lc_date_display_way_short");
  // The pattern's own words become placeholders, so each language sets the order: "dd/mm/yyyy"
  // turns into "{0}/{1}/{2}", and 7 March 2024 is written 07/03/2024.
  pattern = Engine::Text::Replace(pattern, "dd", "{0}");
  pattern = Engine::Text::Replace(pattern, "mm", "{1}");
  pattern = Engine::Text::Replace(pattern, "yyyy", "{2}");
  return Engine::Text::Format(pattern, Engine::Text::Of(today.Day(), "D2"),
                              Engine::Text::Of(today.Month(), "D2"), today.Year());
}

std::string LocalizationController::GetLongDateLocalization() {
  const Engine::DateTime today = Engine::DateTime::Now();
  std::string pattern = Get("lc_date_display_way_long");
  pattern = Engine::Text::Replace(pattern, "Day", "{0}");
  pattern = Engine::Text::Replace(pattern, "Month", "{1}");
  pattern = Engine::Text::Replace(pattern, "Year", "{2}");
  // The values go in after the replacements, so a month's name is not itself searched for "Day",
  // "Month" or "Year". Here the day has no leading zero.
  return Engine::Text::Format(pattern, today.Day(), GetMonthLocalization(today.Month()), today.Year());
}

// Months count from 1 for January; a number outside 1 to 12 gives an empty text, not an error.
std::string LocalizationController::GetMonthLocalization(int month) {
  return TextOfNumber(MonthLocalizationKeys, month);
}
std::string LocalizationController::GetShortMonthLocalization(int month) {
  return TextOfNumber(MonthLocalizationKeys, month, "_short");
}
std::string LocalizationController::GetDayLocalization(int day) {
  return TextOfNumber(DayLocalizationKeys, day);
}
std::string LocalizationController::GetShortDayLocalization(int day) {
  return TextOfNumber(DayLocalizationKeys, day, "_short");
}

// The unit words pass a letter as fallback, so a missing entry gives that letter and not the key,
// as Get with the key alone would. Month and minute share the letter m.
std::string LocalizationController::GetYearWordShortLocalization() {
  return Get("lc_date_year_short", "y");
}
std::string LocalizationController::GetMonthWordShortLocalization() {
  return Get("lc_date_month_short", "m");
}
std::string LocalizationController::GetDayWordShortLocalization() {
  return Get("lc_date_day_short", "d");
}
std::string LocalizationController::GetHourWordShortLocalization() {
  return Get("lc_date_hour_short", "h");
}
std::string LocalizationController::GetMinuteWordShortLocalization() {
  return Get("lc_date_minute_short", "m");
}
std::string LocalizationController::GetSecondsWordShortLocalization() {
  return Get("lc_date_second_short", "s");
}

}  // namespace Brisoka::Localization::Core
