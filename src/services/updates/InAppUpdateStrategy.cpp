/*
 * Spaces the reminders by a table of days and keeps its progress in Preferences: the last used
 * index, and by how many days the last reminder was late.
 */
#include "services/updates/InAppUpdateStrategy.h"

#include <cstdint>

#include "engine/storage/Preferences.h"

namespace Quillon::Modules::InAppUpdates {

using Engine::Preferences;

bool InAppUpdateStrategy::TryShowPopup(int timeDiffSinceLastCheck) {
  const int used = Preferences::GetInt(AlreadyUsedIndex);
  const int surplus = Preferences::GetInt(SurplusDaysAfterPopupShown);
  std::int64_t due = 0;
  for (int index = 0; index < std::ssize(_daysToShow); ++index) {
    due += _daysToShow[std::size_t(index)];
    // With {3, 7, 7} and a first call on day 4, entry 0 is due and the surplus becomes 1. Entry 1
    // is then due at 10 + 1, on day 11, which is 7 days after that reminder.
    if (index <= used || timeDiffSinceLastCheck < due + surplus) continue;
    Preferences::SetInt(SurplusDaysAfterPopupShown, int(timeDiffSinceLastCheck - due));
    Preferences::SetInt(AlreadyUsedIndex, used + 1);
    return true;
  }
  return false;
}

void InAppUpdateStrategy::SetupData() {
  // -1 lies before entry 0; a 0 would skip that entry.
  if (!Preferences::Has(AlreadyUsedIndex)) Preferences::SetInt(AlreadyUsedIndex, -1);
  if (!Preferences::Has(SurplusDaysAfterPopupShown)) Preferences::SetInt(SurplusDaysAfterPopupShown, 0);
}

void InAppUpdateStrategy::DeleteData() {
  Preferences::Delete(AlreadyUsedIndex);
  Preferences::Delete(SurplusDaysAfterPopupShown);
}

}  // namespace Quillon::Modules::InAppUpdates
