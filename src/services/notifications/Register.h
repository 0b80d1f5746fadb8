#pragma once

namespace Services {

void RegisterNotifications();
void StartNotifications();  // the framework's module

}  // namespace Services
