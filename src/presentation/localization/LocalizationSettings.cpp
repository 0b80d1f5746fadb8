/*
 * Reads the text folders into one dictionary a language and hands the settings with these tables
 * to the controller. Loading goes in a fixed order: the record, its tables, then the controller,
 * which gets the settings before it is initialized. English is completed before the other
 * languages, as they borrow the texts they refer to but lack.
 */
#include "presentation/localization/LocalizationSettings.h"

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/base/Log.h"
#include "engine/storage/Assets.h"
#include "engine/storage/Files.h"
#include "engine/storage/Records.h"
#include "presentation/localization/LocalizationController.h"

namespace Brisoka::Localization::Core {

namespace fs = std::filesystem;

namespace {

// Directory iteration has no fixed order, so the set sorts the paths: files then merge in the same
// order each time, and the same one wins a repeated key. A folder that can't be opened gives an
// empty set, not an exception.
std::set<fs::path> Inside(const fs::path& folder) {
  std::error_code error;
  std::set<fs::path> paths;
  for (fs::directory_iterator it(folder, error), end; !error && it != end; it.increment(error)) {
    paths.insert(it->path());
  }
  return paths;
}

// One broken file costs its own texts only, and a text that is none costs itself.
void AddFile(LocalizationDictionary& dictionary, const fs::path& file) {
  // The folder is part of the name, as in "en/menu.json", so the log tells equal file names of two
  // languages apart.
  const std::string name = (file.parent_path().filename() / file.filename()).string();
  try {
    LocalizationDictionary::Texts texts;
    Engine::Json::Faults faults;
    const auto json = Engine::JsonValue::ReadFile(file.string());
    for (const auto& [key, text] : json.AsObject()) {
      Engine::Json::Within("." + key, [&] { texts[key] = text.AsText(); });
    }
    // An error while reading the file skips this step, so such a file adds nothing. Faults of
    // single texts are logged after the good ones are in.
    dictionary.AddJsonData(texts, name);
    for (const Engine::JsonError& fault : faults.found)
      Engine::Log::Error("texts/" + name + ": " + fault.what());
  } catch (const Engine::Error& error) {
    Engine::Log::Error("texts/" + name + ": " + error.what());
  }
}

}  // namespace

void LocalizationSettings::Load() {
  const auto settings = Engine::Records::GetOrDefault<LocalizationSettings>();
  settings->BuildDictionaries();
  Enable(settings);
}

void LocalizationSettings::BuildDictionaries() {
  Engine::OrderedMap<DeviceLanguage, std::shared_ptr<LocalizationDictionary>> dictionaries;
  for (const std::string& folder : jsonFolderPaths) {
    for (const fs::path& languageFolder : Inside(Engine::Assets::Path(folder))) {
      const std::string code = languageFolder.filename().string();
      const DeviceLanguage language = LocalizationController::GetLanguageFromISOLanguageCode(code);
      if (language == DeviceLanguage::Unknown) continue;

      auto& dictionary = dictionaries[language];
      // Several folder paths may hold the same language. Their files join one dictionary, and a
      // later path overrides the texts of an earlier one.
      if (!dictionary) dictionary = std::make_shared<LocalizationDictionary>();
      dictionary->name = Engine::EnumName(language);
      dictionary->language = language;
      for (const fs::path& file : Inside(languageFolder)) {
        if (file.extension() == ".json") AddFile(*dictionary, file);
      }
    }
  }

  // Without English texts this lookup leaves an empty pointer in the map; the loop below passes
  // over it because it skips English.
  englishLanguageDictionary = dictionaries[DeviceLanguage::English];
  if (!englishLanguageDictionary) {
    Engine::Log::Error("There are no English texts below " + Engine::Assets::Folder());
    // An empty table in place of none keeps the calls below and the fallback of
    // GetLanguageDictionary from meeting a null pointer.
    englishLanguageDictionary = std::make_shared<LocalizationDictionary>();
  }
  englishLanguageDictionary->FormatKeysReferencingAnotherKey(nullptr);
  // Building again must replace the old tables, not add to them.
  additionalLanguageDictionary.clear();
  for (const auto& [language, dictionary] : dictionaries) {
    if (language == DeviceLanguage::English) continue;
    dictionary->FormatKeysReferencingAnotherKey(englishLanguageDictionary.get());
    additionalLanguageDictionary.push_back(dictionary);
  }
}

void LocalizationSettings::Enable(std::shared_ptr<LocalizationSettings> settings) {
  LocalizationController::SetSettings(std::move(settings));
  LocalizationController::Initialize();
}

bool LocalizationSettings::IsLanguageSupported(DeviceLanguage language) const {
  if (language == DeviceLanguage::English) return true;
  // Takes precedence over supportAllLanguages, which is true by default: with both set, French is
  // refused.
  if (useOnlyEnglish) return false;
  return supportAllLanguages || std::find(supportedLanguages.begin(), supportedLanguages.end(), language) !=
                                    supportedLanguages.end();
}

// Goes by the loaded tables alone and doesn't ask IsLanguageSupported, so a language that isn't
// offered still gets its table if there is one.
std::shared_ptr<LocalizationDictionary> LocalizationSettings::GetLanguageDictionary(
    DeviceLanguage language) const {
  if (language == DeviceLanguage::English) return englishLanguageDictionary;
  for (const auto& dictionary : additionalLanguageDictionary) {
    if (dictionary && dictionary->language == language) return dictionary;
  }
  Engine::Log::Info("Localization Dictionary for " + Engine::EnumName(language) +
                    " not found! Using English.");
  return englishLanguageDictionary;
}

}  // namespace Brisoka::Localization::Core
