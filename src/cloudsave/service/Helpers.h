/*
 * Tells on which mobile platform the game runs, asking the device anew at each call.
 */
#pragma once

#include "engine/base/Device.h"

namespace Brisoka::CloudData {

struct Helpers {
  using Device = Engine::Device;

  static bool IsRunOnIos() { return Device::Current().platform == Device::Platform::Ios; }
  static bool IsRunOnAndroid() { return Device::Current().platform == Device::Platform::Android; }
};

}  // namespace Brisoka::CloudData
