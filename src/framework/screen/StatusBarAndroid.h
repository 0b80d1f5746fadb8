#pragma once

#include <atomic>
#include <functional>
#include <optional>

namespace Quillon {

// The system's status bar over the game. Changes are made on the system's own thread.
class StatusBarAndroid {
 public:
  // Sends what was set, if it differs from what is wanted so far:
  //   StatusBarAndroid::Applier().SetStatusBarVisibility(true).Apply();
  class Applier {
   public:
    Applier& SetStatusBarVisibility(bool visible);
    Applier& SetStatusBarTextColorBlack(bool black);  // Android 10 and older
    void Apply() const;

   private:
    std::optional<bool> _isStatusBarVisible, _isStatusBarTextColorBlack;
  };

  static void ApplyUIStates();
  static int GetSDKInt();
  static void RunOnAndroidUiThread(std::function<void()> action);

  // Bits of the view and of the window up to Android 10. Nothing is sent twice, unless the system has changed
  // them meanwhile.
  static void SetSystemUiVisibility(int value);
  static void SetFlags(int value);
  static std::atomic<int>& LastSetUiVisibilityValue();
  static std::atomic<int>& LastWindowSetFlags();

 private:
  static void SetSystemUiVisibilityInThread();
  static void SetFlagsInThread();
  static void SetStatusBarStatusNewApi();
  static void HideNavigationStatusNewApi();
};

}  // namespace Quillon
