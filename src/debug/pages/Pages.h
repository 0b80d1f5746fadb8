#pragma once

// Each makes the page of its name known to the menu.
namespace DebugMenu {

void AddMainPage();
void AddInfoPage();
void AddDebugDeviceDebugMenuPage();
void AddLocalizationControllerDebugMenu();
void AddPlayerPrefsDebugMenu();
void AddInstallationInfoDebugPage();
void AddStatusBarDebugPage();
void AddNativeUtilsDebugMenu();
void AddEventManagerDebugMenu();
void AddDeviceAppsDebugPage();
void AddNativePopupsDebugPage();
void AddSafeAreaPage();
void AddRemoteConfigDebugPage();
void AddInventoryDebugMenu();
void AddAnrWatchCatDebugPage();
void AddAiLoggerDebugPage();
void AddDebugConsoleDebugMenuPage();
void AddPerformanceDebugPage();
void AddLwkDebugMenuPage();

}  // namespace DebugMenu
