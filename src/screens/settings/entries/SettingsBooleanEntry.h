/*
 * Loads a yes-or-no setting by comparing the stored value with 1, so another number would read as
 * false.
 */
#pragma once

#include "screens/settings/entries/SettingsValueEntryAbstract.h"

namespace Screens {

class SettingsBooleanEntry final : public SettingsValueEntryAbstract<bool> {
 public:
  void SaveValueAbstract(bool value) override { Store(value); }
  bool LoadValue() override { return Stored(defaultValue) == 1; }
};
// The listed fields are inherited; naming them here lets reflection find them on this class.
BOOST_DESCRIBE_STRUCT(SettingsBooleanEntry, (SettingsEntryAbstract),
                      (defaultValue, shouldAskForUserConfirmation, questionFields))

}  // namespace Screens
