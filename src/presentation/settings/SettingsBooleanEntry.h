/*
 * Keeps a yes or no setting as a stored 1 or 0.
 */
#pragma once

#include "presentation/settings/SettingsValueEntryAbstract.h"

namespace Presentation {

class SettingsBooleanEntry final : public SettingsValueEntryAbstract<bool> {
 public:
  void SaveValueAbstract(bool value) override { Store(value); }
  // Any stored number but 1 reads as false.
  bool LoadValue() override { return Stored(defaultValue) == 1; }
};
// The value fields are listed here because the described base doesn't have them.
BOOST_DESCRIBE_STRUCT(SettingsBooleanEntry, (SettingsEntryAbstract),
                      (defaultValue, shouldAskForUserConfirmation, questionFields))

}  // namespace Presentation
