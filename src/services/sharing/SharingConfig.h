#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Describe.h"

namespace Quillon::Modules::Sharing {

struct SharingCountryConfig {
  std::optional<std::string> SystemLangPattern;  // a part of the language's English name, or "Default"
  std::vector<std::string> SharingAppPriority;
};
BOOST_DESCRIBE_STRUCT(SharingCountryConfig, (), (SystemLangPattern, SharingAppPriority))

// The remote record. Its texts are keys, which stand for themselves when there is no such text.
struct SharingConfig {
  static constexpr const char* DefaultCountryConfigLangPattern = "Default";

  std::string AppLink, SharingPopupTitle, SharingSubject;
  std::vector<std::string> SharingMessages;
  std::vector<SharingCountryConfig> CountryConfigs;
  std::vector<std::string> SharingAppPriorityUS{"facebook", "whatsapp"};
  std::vector<std::string> SharingAppPriority{"whatsapp", "facebook"};

  const std::vector<std::string>& AppPriorityList() const;  // to share through, by the device's country
  std::vector<std::string> GetPriorityList(const std::string& languageName) const;  // for the share sheet
};
BOOST_DESCRIBE_STRUCT(SharingConfig, (),
                      (AppLink, SharingPopupTitle, SharingSubject, SharingMessages, CountryConfigs,
                       SharingAppPriorityUS, SharingAppPriority))

}  // namespace Quillon::Modules::Sharing
