#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "presentation/localization/LocalizationDictionary.h"

namespace Brisoka::Localization::Core {

// A designer record: which languages the game offers, and their tables.
class LocalizationSettings {
 public:
  bool useOnlyEnglish = false;
  bool supportAllLanguages = true;
  std::vector<DeviceLanguage> supportedLanguages;  // when not all are
  // Below assets/. Each holds a folder a language, named by its code, with JSON files of keys and texts.
  std::vector<std::string> jsonFolderPaths{"texts"};

  std::shared_ptr<LocalizationDictionary> englishLanguageDictionary;
  std::vector<std::shared_ptr<LocalizationDictionary>> additionalLanguageDictionary;

  // Start-up step, before the first scene: reads the record and its tables and hands them to the controller.
  static void Load();

  void BuildDictionaries();
  // Makes these the settings in use.
  static void Enable(std::shared_ptr<LocalizationSettings> settings);

  bool IsLanguageSupported(DeviceLanguage language) const;
  // English for a language without a table.
  std::shared_ptr<LocalizationDictionary> GetLanguageDictionary(DeviceLanguage language) const;
};
BOOST_DESCRIBE_STRUCT(LocalizationSettings, (),
                      (useOnlyEnglish, supportAllLanguages, supportedLanguages, jsonFolderPaths))

}  // namespace Brisoka::Localization::Core
