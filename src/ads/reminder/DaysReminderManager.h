#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"

namespace Ads::Reminder {

// On which days the reminder is due. The gaps are the calendar days from one popup to the next, the first
// from the installation; there are no more popups than gaps.
class DaysReminderManager {
 public:
  DaysReminderManager(std::string storeKey, std::vector<int> daysReminder,
                      Engine::DateTime firstInstallationDateTime);

  bool IsNextScheduledReminderDay() const;
  bool IsReminderDay() const;  // also once today's popup was shown
  int PopupShownCount() const { return _popupShownCount; }

  void UpdateData();  // a popup was shown
  void UpdateDaysReminder(std::vector<int> daysReminder) { _daysReminder = std::move(daysReminder); }

 private:
  int ElapsedDays() const;

  std::string _storeKey;
  std::vector<int> _daysReminder;
  int _popupShownCount = 0;
  Engine::DateTime _lastPopupShownTime;  // local
};

}  // namespace Ads::Reminder
