/*
 * Builds a debug page over the notification service: its current facts, test messages and the
 * pending schedule. RebuildPage adds the controls group by group and then fills the two schedule
 * texts. AddSchedule has to run before RefreshNext or RefreshUpcoming, because they write through
 * the controls that it stores. Buttons and texts ask for the service when they run, so the page
 * keeps no notification state of its own.
 */
#include "services/notifications/LocalNotificationsDebugMenu.h"

#include "core/utilities/ColorUtilities.h"
#include "engine/base/EnumName.h"
#include "engine/ui/Layout.h"
#include "framework/Debug.h"
#include "framework/native/QzLocalNotificationsHelper.h"
#include "services/notifications/LocalNotifications.h"

namespace Quillon::Modules::LocalNotifications {

namespace {

LocalNotifications& Service() {
  return *LocalNotifications::Instance();
}

// Empty while the service has no platform yet. The switch has no default: a status outside the
// three reaches the error log and also gives an empty text.
std::string PermissionText() {
  using Colors = QuillonCore::Utilities::ColorUtilities;
  const auto* platform = Service().DevicePlatform();
  if (!platform) return {};
  const PermissionStatus status = platform->PermissionStatus();
  const std::string name = Engine::EnumName(status);
  switch (status) {
    case PermissionStatus::NotRequested:
      return Colors::ToYellow(name);
    case PermissionStatus::Allowed:
      return Colors::ToGreen(name);
    case PermissionStatus::Denied:
      return Colors::ToRed(name);
  }
  Debug::LogErrorFormat("Unknown permission status: {0}", {name});
  return {};
}

// "None" stands both for a missing platform and for a platform that reports no opener. The count
// comes from the saved data, not from the notification.
std::string OpenerText() {
  const auto* platform = Service().DevicePlatform();
  const auto opener = platform ? platform->GetLastReceivedNotification() : std::nullopt;
  if (!opener) return "None";
  return Engine::Text::Format("{0}\nRequestId: {1}\nCount: {2}", opener->Title, opener->Id,
                              Service().SavedData().CountOfOpenAppByNotification);
}

}  // namespace

void LocalNotificationsDebugMenu::RebuildPage() {
  // OnEnable rebuilds the page each time, so the former controls have to go before new ones are
  // added.
  ClearPage();
  AddFacts();
  AddTests();
  AddSchedule();
  RefreshBoth();
}

void LocalNotificationsDebugMenu::AddFacts() {
  AddButton("Clear Data", [] { Service().ClearData(); });
  AddText("Permission status:", PermissionText);
  AddText("Handled Manually", [] {
    const auto* platform = Service().DevicePlatform();
    return platform ? Engine::Text::Of(platform->IsHandledManually()) : std::string();
  });
  AddButton("Force Trigger Event", [] { Service().TriggerEvent(); });
  AddText("Permission declined once: ", [] {
    return Engine::Text::Of(QzLocalNotificationsHelper::ShouldShowRequestPermissionRationale());
  });
  AddText("Open from notification:", OpenerText);
}

void LocalNotificationsDebugMenu::AddTests() {
  // The inner lambda holds its seconds by value, because it runs long after this method has
  // returned: in(120) gives a callback that sends a test due in two minutes.
  const auto in = [](int seconds) { return [seconds] { Service().SendTestNotification(seconds); }; };
  AddDualButtons("Test in 1s", in(1), "Test in 5s", in(5));
  AddDualButtons("Test in 10s", in(10), "Test in 2m", in(120));
  AddButton("Test in 5m", in(300));
}

void LocalNotificationsDebugMenu::AddSchedule() {
  // Wraps a service method so that both texts are read again after it has run; the other order
  // would show the schedule as it was before the button was pressed.
  const auto thenRefresh = [this](void (LocalNotifications::*operation)()) {
    return Engine::Callback<>(this, [this, operation] {
      (Service().*operation)();
      RefreshBoth();
    });
  };
  AddDualButtons("Remove Pending", thenRefresh(&LocalNotifications::ClearScheduledNotifications),
                 "Dismiss Delivered", thenRefresh(&LocalNotifications::RemoveDeliveredNotifications));
  AddButton("Schedule notifications", thenRefresh(&LocalNotifications::ScheduleNotifications));
  AddDualButtons("Refresh Next", {this, &LocalNotificationsDebugMenu::RefreshNext}, "Refresh Upcoming",
                 {this, &LocalNotificationsDebugMenu::RefreshUpcoming});
  _upcomingNotifications = AddText("Upcoming:", "No notifications scheduled");
  _upcomingNotifications->LabelText->align = Engine::TextAlign::TopLeft;
  _upcomingNotifications->ValueText->align = Engine::TextAlign::TopRight;
  _nextNotification = AddText("Next:", "No notifications scheduled");
}

void LocalNotificationsDebugMenu::RefreshNext() {
  _nextNotification->ValueText->text = Service().GetNextNotification();
}

void LocalNotificationsDebugMenu::RefreshUpcoming() {
  _upcomingNotifications->ValueText->text = Service().GetScheduledString();
  // The new text may have more or fewer lines than the last one, so the layout is redone at once.
  Engine::RebuildLayoutNow(_upcomingNotifications->Need<Engine::Rectangle>());
}

void LocalNotificationsDebugMenu::RefreshBoth() {
  RefreshNext();
  RefreshUpcoming();
}

}  // namespace Quillon::Modules::LocalNotifications
