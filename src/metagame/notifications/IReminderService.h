#pragma once

#include <string>

#include "engine/base/Run.h"
#include "engine/objects/Ref.h"
#include "engine/values/TimeSpan.h"

namespace Metagame {

// What the meta-game needs of local notifications: a list of its own reminders, each at a specific time.
class IReminderService {
 public:
  // Absent until the service is ready.
  static Engine::Ref<IReminderService>& Current() {
    static Engine::RunLocal<Engine::Ref<IReminderService>> current;
    return *current;
  }

  virtual ~IReminderService() = default;
  // By the key of its text, which is read when the player leaves: they may have switched the language. It
  // replaces none.
  virtual void AddReminder(int id, const std::string& localizationKey, Engine::TimeSpan delay) = 0;
  virtual void RemoveReminders(int id) = 0;
  virtual void RemoveAllReminders() = 0;
};

}  // namespace Metagame
