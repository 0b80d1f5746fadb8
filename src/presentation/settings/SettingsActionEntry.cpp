/*
 * Runs the entry's action before its listeners hear of it.
 */
#include "presentation/settings/SettingsActionEntry.h"

#include "framework/Debug.h"

namespace Presentation {

void SettingsActionEntry::InvokeSetting(SettingsEntryAbstract* value) {
  // Without the catch, a failing Act would keep the listeners from being called.
  try {
    Act();
  } catch (const std::exception& error) {
    Quillon::Debug::LogException(error);
  }
  SettingsValueEntryAbstract::InvokeSetting(value);
}

}  // namespace Presentation
