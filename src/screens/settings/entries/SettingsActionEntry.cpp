/*
 * Runs an entry's action and then the common invocation, which still happens when the action
 * throws a std::exception, because that is logged here.
 */
#include "screens/settings/entries/SettingsActionEntry.h"

#include "framework/Debug.h"

namespace Screens {

void SettingsActionEntry::InvokeSetting(SettingsEntryAbstract* value) {
  try {
    Act();
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
  SettingsValueEntryAbstract::InvokeSetting(value);
}

}  // namespace Screens
