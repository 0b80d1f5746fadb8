/*
 * Adds the notification page to the debug menu, and starts the service with the handling mode,
 * title and message definitions that the app declares.
 */
#include "services/notifications/Register.h"

#include "debug/menu/DebugPages.h"
#include "framework/AppDeclinationManager.h"
#include "services/notifications/LocalNotifications.h"
#include "services/notifications/LocalNotificationsDebugMenu.h"

namespace Services {

namespace Notifications = Quillon::Modules::LocalNotifications;

void RegisterNotifications() {
  QuillonCore::DebugSystem::DebugPages::Add<Notifications::LocalNotificationsDebugMenu>();
}

// The app's declination has to be available by now, since the settings are read from it here.
void StartNotifications() {
  const auto& app = *Quillon::AppDeclinationManager::AppDeclination();
  Notifications::LocalNotifications::Instance()->Initialize(
      app.IsGameHandlingNotificationsManually, {app.NotificationTitle}, app.NotificationDefinitions);
}

}  // namespace Services
