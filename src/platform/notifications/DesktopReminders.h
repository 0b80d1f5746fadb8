#pragma once

#include <optional>
#include <string>

#include "engine/values/DateTime.h"

namespace Platform {

// Has the player's desktop show reminders after the game was closed, too. Its service manager knows when the
// next one is due, and then starts this program with the option below for as long as the reminder is shown.
// The file is that of LocalNotificationService.
class DesktopReminders {
 public:
  static constexpr const char* Option = "--remind";  // followed by the file

  // Whether this desktop has a service manager and shows notifications.
  static bool ArePossible();
  // Takes back what was planned and what is shown. Failures are logged.
  static void Plan(const std::string& file, std::optional<Engine::DateTime> next);

  // Shows the latest reminder that is due. True when the player clicks on it: the game is to start then, and
  // finds the reminder under TappedFile.
  static bool Show(const std::string& file);
  static std::string TappedFile(const std::string& file) { return file + ".tapped"; }
};

}  // namespace Platform
