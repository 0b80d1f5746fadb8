#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Quillon::Modules::LocalNotifications {

// The permission, test notifications, and the schedule as the device has it.
class LocalNotificationsDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Local Notifications"; }
  void OnEnable() override { RebuildPage(); }

 private:
  void RebuildPage();
  void AddFacts();
  void AddTests();
  void AddSchedule();
  void RefreshNext();
  void RefreshUpcoming();
  void RefreshBoth();

  Engine::Ref<QuillonCore::DebugSystem::TextControl> _nextNotification, _upcomingNotifications;
};

}  // namespace Quillon::Modules::LocalNotifications
