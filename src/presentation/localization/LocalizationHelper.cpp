/*
 * Holds fixed tables that link languages to their two-letter codes and to their own names, and
 * derives the way back from code to language. Each table is built at its first use and lives until
 * the program ends, so callers may keep the references. A new language needs its code and its name
 * entered here; the reverse table follows by itself.
 */
#include "presentation/localization/LocalizationHelper.h"

namespace Brisoka::Localization::Helpers {

using Core::DeviceLanguage;

// Codes are not unique: Chinese, ChineseSimplified and ChineseTraditional all carry "zh", so going
// from a language to its code and back may end at another language. Unknown has no entry, so a
// search here has to allow for a miss.
const Engine::OrderedMap<DeviceLanguage, std::string>& LocalizationHelper::SystemLanguageToIsoCode() {
  static const Engine::OrderedMap<DeviceLanguage, std::string> codes{
      {DeviceLanguage::Afrikaans, "af"},
      {DeviceLanguage::Arabic, "ar"},
      {DeviceLanguage::Basque, "eu"},
      {DeviceLanguage::Belarusian, "be"},
      {DeviceLanguage::Bulgarian, "bg"},
      {DeviceLanguage::Catalan, "ca"},
      {DeviceLanguage::Chinese, "zh"},
      {DeviceLanguage::Czech, "cs"},
      {DeviceLanguage::Danish, "da"},
      {DeviceLanguage::Dutch, "nl"},
      {DeviceLanguage::English, "en"},
      {DeviceLanguage::Estonian, "et"},
      {DeviceLanguage::Faroese, "fo"},
      {DeviceLanguage::Finnish, "fi"},
      {DeviceLanguage::French, "fr"},
      {DeviceLanguage::German, "de"},
      {DeviceLanguage::Greek, "el"},
      {DeviceLanguage::Hebrew, "he"},
      {DeviceLanguage::Hungarian, "hu"},
      {DeviceLanguage::Icelandic, "is"},
      {DeviceLanguage::Indonesian, "id"},
      {DeviceLanguage::Italian, "it"},
      {DeviceLanguage::Japanese, "ja"},
      {DeviceLanguage::Korean, "ko"},
      {DeviceLanguage::Latvian, "lv"},
      {DeviceLanguage::Lithuanian, "lt"},
      {DeviceLanguage::Norwegian, "no"},
      {DeviceLanguage::Polish, "pl"},
      {DeviceLanguage::Portuguese, "pt"},
      {DeviceLanguage::Romanian, "ro"},
      {DeviceLanguage::Russian, "ru"},
      {DeviceLanguage::SerboCroatian, "sr"},
      {DeviceLanguage::Slovak, "sk"},
      {DeviceLanguage::Slovenian, "sl"},
      {DeviceLanguage::Spanish, "es"},
      {DeviceLanguage::Swedish, "sv"},
      {DeviceLanguage::Thai, "th"},
      {DeviceLanguage::Turkish, "tr"},
      {DeviceLanguage::Ukrainian, "uk"},
      {DeviceLanguage::Vietnamese, "vi"},
      {DeviceLanguage::ChineseSimplified, "zh"},
      {DeviceLanguage::ChineseTraditional, "zh"},
      {DeviceLanguage::Hindi, "hi"}};
  return codes;
}

// Derived from the table above instead of being written out, so the two can't drift apart. Calling
// the function, not reading a global, makes sure that table is built before this one, whichever is
// asked for first.
const Engine::OrderedMap<std::string, DeviceLanguage>& LocalizationHelper::IsoCodeToSystemLanguage() {
  // Of several languages with one code, the first.
  static const auto languages = [] {
    Engine::OrderedMap<std::string, DeviceLanguage> found;
    for (const auto& [language, code] : SystemLanguageToIsoCode()) {
      // An entry that is already there stays as it is. "zh" comes by three times and is entered
      // once, for the language met first; plain assignment would leave it to the last.
      found.emplace(code, language);
    }
    return found;
  }();
  return languages;
}

// Each name is written in its own language and script, so it reads the same whatever language is
// in use. Unlike the table of codes, this one has an entry for Unknown, so that value has a name
// to show as well. The names are meant for display; nothing here leads from a name back to its
// language.
const Engine::OrderedMap<DeviceLanguage, std::string>& LocalizationHelper::NativeLanguageNames() {
  static const Engine::OrderedMap<DeviceLanguage, std::string> names{
      {DeviceLanguage::Afrikaans, "Afrikaans"},
      {DeviceLanguage::Arabic, "العربية"},
      {DeviceLanguage::Basque, "Euskara"},
      {DeviceLanguage::Belarusian, "Беларуская"},
      {DeviceLanguage::Bulgarian, "Български"},
      {DeviceLanguage::Catalan, "Català"},
      {DeviceLanguage::Chinese, "中文"},
      {DeviceLanguage::Czech, "Čeština"},
      {DeviceLanguage::Danish, "Dansk"},
      {DeviceLanguage::Dutch, "Nederlands"},
      {DeviceLanguage::English, "English"},
      {DeviceLanguage::Estonian, "Eesti"},
      {DeviceLanguage::Faroese, "Føroyskt"},
      {DeviceLanguage::Finnish, "Suomi"},
      {DeviceLanguage::French, "Français"},
      {DeviceLanguage::German, "Deutsch"},
      {DeviceLanguage::Greek, "Ελληνικά"},
      {DeviceLanguage::Hebrew, "עברית"},
      {DeviceLanguage::Hungarian, "Magyar"},
      {DeviceLanguage::Icelandic, "Íslenska"},
      {DeviceLanguage::Indonesian, "Bahasa Indonesia"},
      {DeviceLanguage::Italian, "Italiano"},
      {DeviceLanguage::Japanese, "日本語"},
      {DeviceLanguage::Korean, "한국어"},
      {DeviceLanguage::Latvian, "Latviešu"},
      {DeviceLanguage::Lithuanian, "Lietuvių"},
      {DeviceLanguage::Norwegian, "Norsk"},
      {DeviceLanguage::Polish, "Polski"},
      {DeviceLanguage::Portuguese, "Português"},
      {DeviceLanguage::Romanian, "Română"},
      {DeviceLanguage::Russian, "Русский"},
      {DeviceLanguage::SerboCroatian, "Српскохрватски"},
      {DeviceLanguage::Slovak, "Slovenčina"},
      {DeviceLanguage::Slovenian, "Slovenščina"},
      {DeviceLanguage::Spanish, "Español"},
      {DeviceLanguage::Swedish, "Svenska"},
      {DeviceLanguage::Thai, "ไทย"},
      {DeviceLanguage::Turkish, "Türkçe"},
      {DeviceLanguage::Ukrainian, "Українська"},
      {DeviceLanguage::Vietnamese, "Tiếng Việt"},
      {DeviceLanguage::ChineseSimplified, "简体中文"},
      {DeviceLanguage::ChineseTraditional, "繁體中文"},
      {DeviceLanguage::Hindi, "हिन्दी"},
      {DeviceLanguage::Unknown, "Unknown"}};
  return names;
}

}  // namespace Brisoka::Localization::Helpers
