#pragma once

#include "analytics/customevents/Data.h"
#include "analytics/customevents/Rules.h"

namespace Quillon::CustomEvents {

// Reads what the first rule engine left in two files and four preferences. The start-up does not run it.
class Converter {
 public:
  static constexpr int ObsoletFormatVersion = 0;

  static std::optional<int> GetVersion();  // none when nothing at all is stored
  static bool HasObsoleteData();
  static bool HasToBeConverted();
  // None when there is nothing to convert, or when it fails.
  static std::optional<Data> ConvertToTheLatestVersion();
  static std::optional<Data> ConvertFromObsoletDataToLatest();
  // Each old rule, and whether it has fired.
  static std::vector<std::pair<ComposedRule, bool>> ConvertConditions();
  static void ClearObsoletData();

  static std::string PathSerializationConditions();
  static std::string PathSerializationEvents();
  static Engine::DateTime ConvertDateTime(const std::string& key);  // UTC; now when the key is absent
};

}  // namespace Quillon::CustomEvents
