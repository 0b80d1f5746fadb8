#pragma once

#include <vector>

#include "presentation/settings/SettingsValueEntryAbstract.h"

namespace Presentation {

// One of several texts; its index is what is stored. The first takes the place of one that isn't there.
class SettingsStringListEntry final : public SettingsValueEntryAbstract<std::string> {
 public:
  std::vector<std::string> options;

  const std::vector<std::string>& GetOptions() const { return options; }
  int IndexOf(const std::string& option) const;  // -1 when it is none of them
  void SaveValueAbstract(std::string value) override;
  std::string LoadValue() override;
};
BOOST_DESCRIBE_STRUCT(SettingsStringListEntry, (SettingsEntryAbstract),
                      (defaultValue, shouldAskForUserConfirmation, questionFields, options))

}  // namespace Presentation
