#pragma once

#include <optional>
#include <string>

#include "platform/bridge/BridgeValue.h"

namespace Quillon {

// The way to the maker's own Android class. What can't change while the game runs is asked for once.
class NativeAndroid {
 public:
  static constexpr const char* JavaClassName = "com.quillon.NativeUtility";
  static constexpr int DefaultTabletFooterHeightInDp = 90, DefaultPhoneFooterHeightInDp = 50;

  static Platform::BridgeValue::Object CurrentActivity();

  static bool IsTablet();
  static bool IsPhone() { return !IsTablet(); }
  static int GetFooterAdDefaultHeightInDp();

  static std::string GetCountryCode();
  static float GetScreenWidthInDP();
  static float GetScreenHeightInDP();
  static int GetDeviceOsVersion();
  static int GetWindowFlags();  // of the activity's window
  static void OpenStore();
  static void OpenUrl(const std::string& url, const std::optional<std::string>& title);

  // Preferences files of earlier versions of the app.
  static void RemovePreferenceData(const std::string& prefs, const std::string& key);
  static bool HasPreferenceSavedDataForKey(const std::string& prefs, const std::string& key);
  static int GetPreferenceInt(const std::string& prefs, const std::string& key);
  static bool GetPreferenceBool(const std::string& prefs, const std::string& key);
  static std::string GetPreferenceString(const std::string& prefs, const std::string& key);
};

}  // namespace Quillon
