/*
 * Decides at start-up whether Android's status bar shows: the app's record must ask for it and a
 * top cutout must exist. Without a record the answer is no.
 */
#include "framework/screen/StatusBar.h"

#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "framework/AppDeclinationManager.h"
#include "framework/native/Native.h"
#include "framework/screen/StatusBarAndroid.h"

namespace Quillon {

void StatusBar::Initialize() {
  const auto* app = AppDeclinationManager::AppDeclination();
  const bool visible = app && app->ShowStatusBar && DoesTopCutoutExist();
  if (Native::IsAndroid()) StatusBarAndroid::Applier().SetStatusBarVisibility(visible).Apply();
}

bool StatusBar::DoesTopCutoutExist() {
  const float cutout = Engine::Device::Current().insets.top, height = Engine::Screen::Size().y;
  // On a height of 2000, a cutout of 100 counts, while 0 or 500 does not.
  return cutout > 0 && height - cutout > 0.8f * height;
}

}  // namespace Quillon
