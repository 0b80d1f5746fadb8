/*
 * Decides from a list of gaps, a count of shown popups and the day of the last one whether a
 * reminder is due. The count doubles as the index of the next gap, so UpdateData moves the
 * schedule on by raising it. Count and day are read from the cache at construction and written
 * back with each popup, so the schedule goes on across launches.
 */
#include "ads/reminder/DaysReminderManager.h"

#include <algorithm>
#include <utility>

#include "ads/AddCapped.h"
#include "core/corelib/UnixTimeHelper.h"
#include "engine/values/Period.h"
#include "framework/storage/DataCache.h"

namespace Ads::Reminder {

using Corvanto::Core::UnixTimeHelper;
using Engine::DateTime;

struct PopupTrackingInfo {
  int PopupShownCount = 0;
  std::uint32_t LastPopupShownTime = 0;  // seconds since 1970
};
BOOST_DESCRIBE_STRUCT(PopupTrackingInfo, (), (PopupShownCount, LastPopupShownTime))

DaysReminderManager::DaysReminderManager(std::string storeKey, std::vector<int> daysReminder,
                                         DateTime firstInstallationDateTime)
    : _storeKey(std::move(storeKey)),
      _daysReminder(std::move(daysReminder)),
      _lastPopupShownTime(firstInstallationDateTime.ToLocalTime()) {
  // Without a stored record the count stays 0 and the first gap runs from the installation. A
  // negative stored count is raised to 0, since it serves as an index.
  if (const auto stored = Quillon::DataCache::LoadData<PopupTrackingInfo>(_storeKey)) {
    _popupShownCount = std::max(0, stored->PopupShownCount);
    _lastPopupShownTime = UnixTimeHelper::ToDateTime(stored->LastPopupShownTime, Engine::DateTimeKind::Local);
  }
}

bool DaysReminderManager::IsNextScheduledReminderDay() const {
  // With gaps {1, 3} and two popups shown, index 2 is past the end and the schedule is finished.
  // An empty list never has a due day.
  if (!std::cmp_less(_popupShownCount, _daysReminder.size())) return false;
  const int pause = _daysReminder[_popupShownCount];
  return Engine::Period::Days(_lastPopupShownTime.Date(), pause).IsOver(DateTime::Today());
}

bool DaysReminderManager::IsReminderDay() const {
  // UpdateData has already moved on to the next gap, so the second half keeps the rest of the
  // popup's day a reminder day. The count must be at least 1, because before the first popup the
  // stored day is that of the installation.
  return IsNextScheduledReminderDay() || (_popupShownCount >= 1 && ElapsedDays() == 0);
}

void DaysReminderManager::UpdateData() {
  _popupShownCount = AddCapped(_popupShownCount, 1);
  _lastPopupShownTime = DateTime::Today();
  const auto seconds = static_cast<std::int64_t>(UnixTimeHelper::ToUnixTimestamp(_lastPopupShownTime));
  Quillon::DataCache::SaveData(
      _storeKey, PopupTrackingInfo{_popupShownCount, static_cast<std::uint32_t>(seconds)}, true);
}

int DaysReminderManager::ElapsedDays() const {
  return (DateTime::Today() - _lastPopupShownTime.Date()).Days();
}

}  // namespace Ads::Reminder
