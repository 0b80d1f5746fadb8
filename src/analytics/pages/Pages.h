#pragma once

// Each makes one page of the debug menu known.
namespace Analytics {

void AddAnalyticsDebugMenu();
void AddVendorAnalyticsDebugPage();
void AddCustomEventLibDebugMenu();
void AddFirebaseInstallationsDebugPage();
void AddFirebaseCrashlyticsDebugPage();
void AddFirebaseAnalyticsDebugPage();
void AddAppsFlyerEventsDebugPage();

}  // namespace Analytics
