#pragma once

#include <memory>
#include <string>

#include "presentation/localization/DeviceLanguage.h"
#include "presentation/localization/StringStringDictionary.h"

namespace Brisoka::Localization::Core {

// The texts of one language by their keys. A text may name another key between "@@" and "@@": it stands for
// that key's text.
class LocalizationDictionary {
 public:
  using Texts = Helpers::StringStringDictionary;

  std::string name;  // for people who read the log
  DeviceLanguage language = DeviceLanguage::English;
  Texts data;

  bool TryGetValue(const std::string& key, std::string& text) const;
  bool TryGetKey(const std::string& text, std::string& key) const;  // of the first equal text
  const Texts& GetData() const { return data; }
  int GetKeyCount() const { return static_cast<int>(data.size()); }
  void Clear() { data.clear(); }

  // --- building a table ---
  void AddJsonData(const Texts& texts, const std::string& jsonFileName);
  void FormatKeysReferencingAnotherKey(const LocalizationDictionary* englishDictionaryFallback);
  static Texts FindKeysReferencingAnotherKey(const Texts& texts);
  // Whether a pass over the pending texts has resolved any; those leave the list.
  bool TryFormatAllPendingKeys(Texts& pending, const LocalizationDictionary* fallback);
  std::string FormatValueReferencingOtherKey(const std::string& key, const std::string& value, bool& success,
                                             const LocalizationDictionary* fallback) const;
  // Logs the English keys that have no text here.
  void Validate(const LocalizationDictionary& englishDictionary) const;
};

}  // namespace Brisoka::Localization::Core
